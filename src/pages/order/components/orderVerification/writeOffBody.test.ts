import { expect, test, vi } from "vitest";
import type { WriteOffInfo } from "@/apis/catalogue";
import { emptyForm, emptyWork, NO_CODE, type CompletionForm } from "./form";
import { writeOffBody } from "./writeOffBody";

vi.mock("@/apis", () => ({ $apis: {} }));

const at = (key: string) => `https://store.com/${key}?sign=1`;
const nowhere = { place: { longitude: "", latitude: "" }, measureInfo: "" };
const givenFor = { answers: "[]", visit: "today" };

test.each<[string, WriteOffInfo, Partial<CompletionForm>, typeof nowhere, object]>([
  [
    "only the answers if nothing else was asked for",
    {},
    {},
    nowhere,
    { orderNo: "N1", servicePics: "{}", location: "", finishSelfCheck: "{}" },
  ],
  [
    "everything that was entered, without what only the phone needs to know",
    {
      customerSignatureFlag: 1,
      customerSignSheetFlag: 1,
      partsMallHint: 1,
      extraRenderConf: { "ruzuva-sns": { k: { show: [], submit: [] } } },
    },
    {
      signed: { key: "new.png", url: at("new.png"), givenFor },
      selfChecked: ["clean"],
      signSheet: { isFinished: 1, signature: "new.png", sheetPic: at("s.jpg"), givenFor },
      envImage: "e.png",
      serials: { k: { replaceSn: "S1", photo: [at("sn.jpg")] } },
      usedParts: {
        rows: [{ id: "1", images: [at("p.jpg")], partsInfo: ["面板", "X&1#"], count: 2 }],
        reason: "坏&旧#1",
      },
    },
    { place: { longitude: "120.100000", latitude: "30.200000" }, measureInfo: '{"w":1}' },
    {
      orderNo: "N1",
      servicePics: "{}",
      customerSignature: "new.png",
      location: '{"longitude":"120.100000","latitude":"30.200000"}',
      finishSelfCheck: '{"clean":1}',
      extraRenderConf: '{"ruzuva-sns":{"k":{"replaceSn":"S1","snImg":"sn.jpg"}}}',
      customerSignSheet: '{"isFinished":1,"signature":"new.png","sheetPic":"s.jpg","envImage":"e.png"}',
      useParts: '{"reason":"坏&旧#1","parts":[{"name":"X&1#","type":"面板","count":2,"pic":"p.jpg"}]}',
      groundWallMeasureInfo: '{"w":1}',
    },
  ],
])("sends %s", (_, info, entered, surroundings, body) => {
  const form = { ...emptyForm(), works: { [NO_CODE]: emptyWork() }, ...entered };
  expect(writeOffBody({ orderNo: "N1", orderType: "1", info, form }, surroundings)).toEqual(body);
});
