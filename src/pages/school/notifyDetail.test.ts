import { expect, it, vi } from "vitest";
import { findNotice, isOnlyPictures } from "./notifyDetail";

const { $apis, isSaas } = vi.hoisted(() => ({
  $apis: { getNotifyDetail: vi.fn(), getNotifyDetailFromSaasApi: vi.fn() },
  isSaas: vi.fn(),
}));
vi.mock("@/apis", () => ({ $apis }));
vi.mock("@/common/utils", () => ({ isSaas }));

it.each([
  ["has it", { here: "text", isMain: false }, "text"],
  ["does not have it", { isMain: false }, "text of the main host"],
  ["does not have it and is itself the main host", { isMain: true }, undefined],
])(
  "finds a notice if the installation's own host %s",
  async (_, { here, isMain }: { here?: string; isMain: boolean }, text) => {
    $apis.getNotifyDetail.mockImplementation(async () => here ?? Promise.reject({ success: false }));
    $apis.getNotifyDetailFromSaasApi.mockResolvedValue("text of the main host");
    isSaas.mockReturnValue(isMain);
    expect(await findNotice("26").catch(() => undefined)).toBe(text);
  },
);

it.each([
  ['<p><img src="a.png">&nbsp;</p>\n<P> <IMG src="b.png">&NBSP;</P>', true],
  ['<p><img src="a.png">。</p>', false],
  ["<p>&nbsp;</p>", false],
  ["", false],
  [undefined, false],
])("recognises whether %j contains only pictures", (content, isSo) =>
  expect(isOnlyPictures(content)).toBe(isSo),
);
