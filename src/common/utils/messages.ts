import { phone, showToast } from "@/kit";

/** Shows after everything that the current turn does, so a mask that closes now does not take it away. */
export function toast(msg: string, icon = "none", duration = 3000, mask = false): void {
  setTimeout(() => showToast(msg, { icon, duration, mask }));
}

export async function setCopyData(content: string, showMsg = true): Promise<void> {
  try {
    await phone.clipboard.write(content);
    if (showMsg) toast("复制成功");
  } catch {
    toast("复制失败");
  }
}
