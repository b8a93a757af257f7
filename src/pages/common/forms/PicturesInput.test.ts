import { mount } from "@vue/test-utils";
import { beforeEach, expect, test, vi } from "vitest";
import CImage from "../media/CImage.vue";
import PicturesInput from "./PicturesInput.vue";

const deletePicture = vi.hoisted(() => vi.fn());
vi.mock("./form", () => ({ useRemovedPictures: () => deletePicture }));
vi.mock("./formCheck", () => ({ blockSubmitWhile: () => {} }));
vi.mock("./fieldAria", () => ({ useFieldAria: () => ({}) }));
vi.mock("../media/CImage.vue", () => ({
  default: { emits: ["onChooseImage", "onRemoveImage"], render: () => null },
}));

beforeEach(() => deletePicture.mockClear());

test.each([
  ["every removed picture", true, ["sent", "new"]],
  ["only pictures that were added here", "added", ["new"]],
  ["nothing", false, []],
] as const)("deletes %s from the storage", async (_, deletes, deleted) => {
  const field = mount(PicturesInput, {
    props: {
      deletes,
      modelValue: ["sent"],
      "onUpdate:modelValue": (modelValue: string[]) => field.setProps({ modelValue }),
    },
  });
  const grid = field.getComponent(CImage);
  grid.vm.$emit("onChooseImage", ["new"]);
  grid.vm.$emit("onRemoveImage", "sent", 0);
  grid.vm.$emit("onRemoveImage", "new", 0);
  expect(deletePicture.mock.calls.map(([address]) => address)).toEqual(deleted);
});
