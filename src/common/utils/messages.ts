import { phone, showToast } from "@/kit";

/**
 * Shows a message after the current code has run. Otherwise a loading mask that this code opens would hide the message.
 */
export function toast(msg: string, icon = "none", duration = 3000, mask = false): void {
  setTimeout(() => showToast(msg, { icon, duration, mask }));
}

/** Copies a text. Resolves with whether that worked; a failure is shown in any case. */
export async function setCopyData(content: string, showMsg = true): Promise<boolean> {
  try {
    await phone.clipboard.write(content);
    if (showMsg) toast("复制成功");
    return true;
  } catch {
    toast("复制失败");
    return false;
  }
}
