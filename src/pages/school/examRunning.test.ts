import { expect, test, vi } from "vitest";

const fake = vi.hoisted(() => ({ submitPaperApi: vi.fn(), getPaperRecordDetailApi: vi.fn() }));
vi.mock("@/apis", () => ({ $apis: fake }));

import { findRunningExam, forgetExam, storeExam } from "./examRunning";
import { examService } from "./examService";
import { formatDate } from "@/common/utils";

test("finds a running exam, but waits for the answer while its paper is being handed in", async () => {
  const exam = { examType: "4" };
  const paper = { paperId: 106, typeValue: "上门服务规范", duration: 20, questions: [] };
  storeExam(exam, { ...paper, createTime: formatDate("YYYY-mm-dd HH:MM:SS") } as never);
  fake.getPaperRecordDetailApi.mockRejectedValue({ success: false, msg: "试卷还没有提交" });
  expect(await findRunningExam()).toMatchObject({ exam: { paperId: "106" }, isOver: false });

  let answer = () => {};
  fake.submitPaperApi.mockReturnValue(new Promise<void>((resolve) => (answer = resolve)));
  void examService(exam)
    .handIn({ paperId: "106" })
    .then(() => forgetExam(exam));
  const found = findRunningExam();
  expect(fake.getPaperRecordDetailApi).toHaveBeenCalledOnce();
  answer();
  expect(await found).toBeUndefined();
});
