import { phone, showToast } from "@/kit";

/** Shows after everything that the current turn does, so a mask that closes now does not take it away. */
export function toast(msg: string, icon = "none", duration = 3000, mask = false): void {
  setTimeout(() => showToast(msg, { icon, duration, mask }));
}

/** Resolves with whether it has been copied; that it has not is said in any case. */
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
