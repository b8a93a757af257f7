import { expect, test, vi } from "vitest";
import { messages } from "@/kit";
import { useReceiverRecognition } from "./addressResolution";

/** Answers the requests for a text: with the text itself as the name that was found. */
const answers = vi.hoisted(() => new Map<string, () => void>());
vi.mock("@/apis", () => ({
  $apis: {
    addressResolutionApi: ({ address }: { address: string }) =>
      new Promise((resolve) =>
        answers.set(address, () => resolve({ data: { result: { name: address, phone: "139" } } })),
      ),
  },
}));

const empty = { name: "", mobile: "", city: "", address: "" };
const ofB = { ...empty, name: "B", mobile: "139" };

type Page = { pasted: string; receiver: typeof empty; recognise(): unknown };

test.each<[string, meanwhile: (page: Page) => void, answered: string[], typeof empty]>([
  ["the text", () => {}, ["B"], ofB],
  ["a later text, whose answer comes first", pasteB, ["B", "A"], ofB],
  ["a later text, whose answer comes last", pasteB, ["A", "B"], ofB],
  ["the text, but keeps a name typed meanwhile", typeName, ["B"], { ...ofB, name: "李明" }],
  ["nothing if the text was cleared", (page) => (page.pasted = ""), ["B"], empty],
])("fills in the receiver of %s", async (_case, meanwhile, answered, receiver) => {
  const page: Page = { pasted: answered.length > 1 ? "A" : "B", receiver: { ...empty }, recognise: () => {} };
  page.recognise = useReceiverRecognition(
    () => page.pasted,
    () => page.receiver,
  );
  page.recognise();
  meanwhile(page);
  for (const text of answered) {
    answers.get(text)?.();
    await new Promise((resolve) => setTimeout(resolve));
  }
  expect(page.receiver).toEqual(receiver);
});

test.each([
  ["A1", "内容已修改，请重新识别"],
  ["", ""],
])("asks for another tap if the text was changed to '%s' while it was read", async (pasted, message) => {
  const page = { pasted: "A", receiver: { ...empty } };
  const recognise = useReceiverRecognition(
    () => page.pasted,
    () => page.receiver,
  );
  messages.toast = "";
  const reading = recognise();
  page.pasted = pasted;
  answers.get("A")?.();
  await reading;
  // `toast` waits until the current code has run.
  await new Promise((resolve) => setTimeout(resolve));
  expect([messages.toast, page.receiver]).toEqual([message, empty]);
});

function pasteB(page: Page) {
  page.pasted = "B";
  page.recognise();
}

function typeName({ receiver }: Page) {
  receiver.name = "李明";
}
