import { expect, it } from "vitest";
import { latestChat, latestOf } from "./myMessage";

it.each([
  [{ content: "几点能到？", senderTypeDesc: "客户", senderName: "王女士" }, "客户：几点能到？"],
  [{ content: "", pics: ["door.jpg"], senderTypeDesc: "商家" }, "商家：[图片]"],
  [{ content: "在吗", senderName: "王女士" }, "王女士：在吗"],
  [{ content: "在吗" }, "在吗"],
  [{ senderTypeDesc: "客户", pics: {} }, "暂无"],
  [undefined, "暂无"],
])("shows the last chat message about an order: %j", (latestUnreadMessage, message) => {
  expect(latestChat({ latestUnreadMessage })).toMatchObject({ count: 0, message });
});

it("reads the message types of a kind, and keeps its latest message if the servers send none", () => {
  const before = { message: "新派单", createTime: "2024-05-20 09:30:00" };
  expect({ ...before, ...latestOf({ typeArr: [0, "3"], count: 2 }) }).toEqual({
    ...before,
    code: { 0: "0", 3: "1" },
    count: 2,
  });
  expect(latestOf({ typeArr: {}, count: 0 }).code).toEqual({});
});
