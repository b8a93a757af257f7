import type { CompletionField, WriteOffInfo } from "@/apis/catalogue";

export type Control = "pictures" | "video" | "choice" | "day" | "text";

/** A question of the completion form, as it is drawn. */
export interface Field extends CompletionField {
  control: Control;
  isRequired: boolean;
}

const CONTROLS: Record<string, Control> = { video: "video", radio: "choice", date: "day" };

/** What asks for pictures, and for a video's cover. */
export const isMedia = ({ control }: Field) => control === "pictures" || control === "video";

const requiredFirst = (fields: Field[]) => [
  ...fields.filter(({ isRequired }) => isRequired),
  ...fields.filter(({ isRequired }) => !isRequired),
];

/** In the order of the screen, which is also the order in which missing answers are told. */
export function fieldsOf({ installFields }: Pick<WriteOffInfo, "installFields">): Field[] {
  const { pic, video, ...others } = (Array.isArray(installFields) ? undefined : installFields) ?? {};
  // The servers have no form for this order.
  if (pic === null) return [];

  const group = (fields: Record<string, CompletionField> | null | undefined, control?: Control) =>
    Object.values(fields ?? {}).map((field) => ({
      ...field,
      control: control ?? CONTROLS[field.type] ?? "text",
      // A video that is asked for is always needed.
      isRequired: Number(field.required) === 1 || control === "video",
    }));

  return [
    ...requiredFirst(group(pic, "pictures")),
    ...group(video, "video"),
    ...Object.values(others).flatMap((fields) => requiredFirst(group(fields))),
  ];
}
