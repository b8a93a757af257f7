import { expect, it } from "vitest";
import { latestChat, latestOf } from "./myMessage";

it.each([
  [{ content: "几点能到？", senderTypeDesc: "客户", senderName: "王女士" }, "客户：几点能到？"],
  [{ content: "", pics: ["door.jpg"], senderTypeDesc: "商家" }, "商家：[图片]"],
  [{ content: "在吗", senderName: "王女士" }, "王女士：在吗"],
  [{ content: "在吗" }, "在吗"],
  [{ senderTypeDesc: "客户", pics: {} }, "暂无"],
  [undefined, "暂无"],
])("tells what was written last about an order: %j", (latestUnreadMessage, message) => {
  expect(latestChat({ latestUnreadMessage })).toMatchObject({ count: 0, message });
});

it("knows a kind by the types of its messages, and keeps its latest message where none is sent", () => {
  const before = { message: "新派单", createTime: "2024-05-20 09:30:00" };
  expect({ ...before, ...latestOf({ typeArr: [0, "3"], count: 2 }) }).toEqual({
    ...before,
    code: { 0: "0", 3: "1" },
    count: 2,
  });
  expect(latestOf({ typeArr: {}, count: 0 }).code).toEqual({});
});
