/** What the back office wants an engineer to confirm on a screen of the app, until he has answered it. */
import type { ConfirmMask } from "@/apis/catalogue/guides-and-checks";
import type { Engineer } from "./engineers";
import type { World } from "./world";

export interface Confirmation {
  id: number;
  engineerId: number;
  /** The key that the screen asks with. */
  screen: string;
  title: string;
  content: string;
  sureName: string;
  cancelName: string;
}

export const ANSWER_PATH = "/tvd/appdata/answerFrontConfigMask";

export function askToConfirm(
  world: World,
  engineer: Engineer,
  what: Omit<Confirmation, "id" | "engineerId">,
) {
  const id = 1 + Math.max(0, ...world.confirmations.map((one) => one.id));
  world.confirmations.push({ ...what, id, engineerId: engineer.id });
}

export const confirmationsFor = (world: World, engineer: Engineer, screen: string): ConfirmMask[] =>
  world.confirmations
    .filter((one) => one.engineerId === engineer.id && one.screen === screen)
    .map(({ id, title, content, sureName, cancelName }) => ({
      title,
      content,
      sureName,
      cancelName,
      sureApi: ANSWER_PATH,
      sureParams: { id },
      cancelApi: ANSWER_PATH,
      cancelParams: { id },
    }));

export function takeAnswer(world: World, engineer: Engineer, id: number) {
  world.confirmations = world.confirmations.filter((one) => one.id !== id || one.engineerId !== engineer.id);
}
