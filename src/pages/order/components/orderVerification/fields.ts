import type { CompletionField, WriteOffInfo } from "@/apis/catalogue";

export type Control = "pictures" | "video" | "choice" | "day" | "text";

/** A question of the completion form and the control that shows it. */
export interface Field extends CompletionField {
  control: Control;
  isRequired: boolean;
}

const CONTROLS: Record<string, Control> = { video: "video", radio: "choice", date: "day" };

/** Returns whether a question asks for pictures or a video. */
export const isMedia = ({ control }: Field) => control === "pictures" || control === "video";

const requiredFirst = (fields: Field[]) => [
  ...fields.filter(({ isRequired }) => isRequired),
  ...fields.filter(({ isRequired }) => !isRequired),
];

/** Returns the questions in the order of the screen, in which missing answers are also reported. */
export function fieldsOf({ installFields }: Pick<WriteOffInfo, "installFields">): Field[] {
  const { pic, video, ...others } = (Array.isArray(installFields) ? undefined : installFields) ?? {};
  // `null` means that the servers have no form for this order.
  if (pic === null) return [];

  const group = (fields: Record<string, CompletionField> | null | undefined, control?: Control) =>
    Object.values(fields ?? {}).map((field) => ({
      ...field,
      control: control ?? CONTROLS[field.type] ?? "text",
      // If a video is asked for, it is always required.
      isRequired: Number(field.required) === 1 || control === "video",
    }));

  return [
    ...requiredFirst(group(pic, "pictures")),
    ...group(video, "video"),
    ...Object.values(others).flatMap((fields) => requiredFirst(group(fields))),
  ];
}
