import { expect, test } from "vitest";
import type { HallOrderAnswer } from "@/apis/catalogue/hall";
import type { HallOrderDetail } from "@/apis/records/order";
import type { EngineerLimits } from "@/apis/records/user";
import { findClosedGate, type Applicant } from "./acceptGates";

interface Case {
  applicant?: Partial<Omit<Applicant, "answer">>;
  answer?: Partial<HallOrderAnswer>;
  order?: HallOrderDetail;
  limits?: EngineerLimits;
  confirmations?: number;
  /** The engineer's record as the servers have it now; by default as the app knows it. */
  user?: Applicant["user"];
}

/** Checks an engineer against all gates. Returns the gate that stops them and what the servers were asked. */
async function apply({ applicant, answer, order = {}, limits = {}, confirmations = 0, user }: Case) {
  const asked: string[] = [];
  const answered = <Answer>(question: string, value: Answer) => {
    asked.push(question);
    return Promise.resolve(value);
  };
  const gate = await findClosedGate(
    {
      hasReadPartsHint: false,
      hasPassedFaceCheck: false,
      ...applicant,
      answer: { orderDetail: order, ...answer },
    },
    {
      user: () => answered("user", user ?? applicant?.user),
      limits: () => answered("limits", limits),
      confirmations: () => answered("confirmations", confirmations),
    },
  );
  return [gate, ...asked];
}

const running = { days: 1, time: 3600 };
const over = { days: 1, time: 0 };

/** Every gate is closed; each of the following cases opens one more. */
const allClosed: Case = {
  applicant: { user: { idAuth: "0" } },
  answer: { needTakeAcceptOrderExam: 1 },
  order: { needUpgradeDepositLevel: 1, jzPartsBuyHint: 1 },
  limits: { accept: running, topRiskCityCanApply: 0, needAlipayEbppVerify: 1 },
  confirmations: 2,
};
const checked = { ...allClosed, applicant: { user: { idAuth: 0 } } };
const examined = { ...checked, answer: {} };
const deposited = { ...examined, order: { jzPartsBuyHint: 1 } };
const withParts = { ...deposited, applicant: { hasReadPartsHint: true } };
const unlimited = { ...withParts, limits: { accept: over, topRiskCityCanApply: 0, needAlipayEbppVerify: 1 } };
const fromSafeCity = { ...withParts, limits: { topRiskCityCanApply: 1, needAlipayEbppVerify: 1 } };
const known = { ...withParts, applicant: { hasReadPartsHint: true, hasPassedFaceCheck: true } };

test.each<[Case, ...(string | undefined)[]]>([
  [allClosed, "identity", "user"],
  [{ ...allClosed, user: { idAuth: "1" } }, "exam", "user"],
  [checked, "exam"],
  [examined, "depositLevel"],
  [deposited, "partsHint"],
  [withParts, "limits", "limits"],
  [{ limits: { grab: running } }, "limits", "limits"],
  [{ limits: { topCityAccept: running } }, "limits", "limits"],
  [unlimited, "topRiskCity", "limits"],
  [fromSafeCity, "faceCheck", "limits"],
  [known, "confirmations", "confirmations"],
  [{ ...known, confirmations: 0 }, undefined, "confirmations"],
  [{}, undefined, "limits", "confirmations"],
])("stops an engineer with %o at: %s", async (applicant, ...outcome) => {
  expect(await apply(applicant)).toEqual(outcome);
});

test.each(["limits", "confirmations"])(
  "keeps the engineer from taking an order if its %s are unknown",
  async (unknown) => {
    const applicant = { hasReadPartsHint: false, hasPassedFaceCheck: false, answer: { orderDetail: {} } };
    const questions = { user: async () => ({}), limits: async () => ({}), confirmations: async () => 0 };
    const failing = { ...questions, [unknown]: () => Promise.reject(new Error("502")) };
    await expect(findClosedGate(applicant, failing)).rejects.toThrow("502");
  },
);
