import type { Page } from "@playwright/test";
import {
  accounts,
  bar,
  button,
  expect,
  goTo,
  currentPage,
  processed,
  restart,
  tapUntil,
  test,
  type ReadPlatform,
} from "./app";

interface Paper {
  mobile: string;
  answers: Record<string, string>;
  score: number;
  isRunning: boolean;
}

/** Returns the newest paper of this engineer. */
const paperOf = async (readPlatform: ReadPlatform, mobile: string) =>
  (await readPlatform<Paper[]>("examPapers")).filter((paper) => paper.mobile === mobile).at(-1);

const option = (page: Page, key: string) =>
  currentPage(page)
    .getByRole("button", { name: new RegExp(`^${key}`) })
    .last();

async function choose(page: Page, keys: string) {
  for (const key of keys) {
    await option(page, key).tap();
    await expect(option(page, key)).toHaveAttribute("aria-pressed", "true");
  }
}

test("lets a new engineer read the courses, pass the exam and take a first order", async ({
  page,
  open,
  signIn,
  otherSide,
}) => {
  test.slow();
  const mobile = accounts.withoutProfile;
  const profile = {
    address: "浙江省杭州市西湖区文三路 1 号",
    serviceCategoryList: ["1", "2"],
    serviceRadius: "50",
  };
  await otherSide("changeEngineer", { mobile, profile, info: { idAuth: "1", isCareFreeService: 1 } });
  await signIn(mobile);
  await open("pages/tabBar/home/home");
  await button(page, "去学习").tap();

  await tapUntil(page, "开始考试", page.getByText("请学完上述课程，再进行考试"));
  const courses = currentPage(page).getByRole("button", { name: /去学习$/ });
  for (let left = 5; left > 0; left -= 1) {
    await expect(courses).toHaveCount(left);
    const isFilm = (await courses.first().textContent())?.includes("如何预约");
    await goTo(page, courses.first(), "课程内容");
    const read = page.waitForRequest(/courseRead/);
    if (isFilm) await button(currentPage(page), "播放视频").tap();
    await processed(read);
    await page.goBack();
  }

  await goTo(page, button(currentPage(page), "开始考试"), "考试入口");
  await goTo(page, button(currentPage(page), "开始考试"), "考试过程");
  const right = ["B", "ABC", "B", "ACD", "B", "B", "C", "A", "B"];
  for (const keys of right) {
    await choose(page, keys);
    await button(page, "下一题").tap();
  }
  // A wrong answer: the exam is passed with nine right answers out of ten.
  await choose(page, "B");
  await button(page, "交卷").tap();
  await expect(page.getByText("恭喜您，通过考试")).toBeVisible();
  await button(currentPage(page), "返回").last().tap();

  const terms = currentPage(page).getByRole("dialog").getByRole("button", { name: "查看" });
  await terms.tap();
  await page.frameLocator("iframe").getByRole("button", { name: "我已阅读" }).tap();
  await expect(page.locator("iframe")).toHaveCount(0);
  await open("pages/order/task", { type: "grab" });
  await currentPage(page).locator("article").first().getByRole("heading").tap();
  await tapUntil(
    page,
    currentPage(page).getByRole("button", { name: /立即抢单/ }),
    page.getByText("一口价抢单成功"),
  );
});

test("does not start an exam when it is opened by a link", async ({ page, open, signIn, readPlatform }) => {
  await signIn();
  await open("pages/school/examCourse", { examType: "2" });
  await expect(bar(page).last()).toHaveText("考试入口");
  expect(await paperOf(readPlatform, accounts.complete)).toMatchObject({ isRunning: false });
});

test("submits the paper of an exam with the last answer when the time is over", async ({
  page,
  open,
  signIn,
  otherSide,
  readPlatform,
  sentTo,
}) => {
  await signIn();
  await open("pages/school/testCenterNew");
  const paper = currentPage(page).locator("article", { hasText: "一分钟快测" });
  await goTo(page, button(paper, "重新考试"), "试卷详情");
  await goTo(page, button(page, "去考试"), "考试入口");
  await goTo(page, button(currentPage(page), "开始考试"), "考试过程");
  const submitted = sentTo("submitPaper");
  await otherSide("trouble", { operation: "submitQuestion", held: true, times: 1 });
  await choose(page, "B");
  await otherSide("turnClock", { minutes: 1 });
  // The phone learns the time from the answer to this request.
  await button(page, "下一题").tap();
  await choose(page, "A");
  await expect(page.getByText("试卷将在3s后自动提交")).toBeVisible();
  await page.waitForTimeout(3500);
  expect(submitted).toEqual([]);
  await otherSide("callOffTrouble");
  await expect(page.getByText("很遗憾，没有通过")).toBeVisible();
  expect(await paperOf(readPlatform, accounts.complete)).toMatchObject({
    answers: { 4103: "B" },
    isRunning: false,
  });

  // Going back skips the result, the entrance and the paper's own page.
  await button(currentPage(page), "返回").last().tap();
  await expect(bar(page).last()).toHaveText("考试中心");
});

test("does not submit a paper because the phone's clock was set forward", async ({
  page,
  open,
  signIn,
  sentTo,
}) => {
  await page.clock.install();
  await signIn();
  await open("pages/school/testCenter");
  const exam = currentPage(page).locator("article", { hasText: "服务规范考试" });
  await goTo(page, button(exam, "开始考试"), "考试入口");
  await goTo(page, button(currentPage(page), "开始考试"), "考试过程");
  const timeLeft = await page.getByRole("timer").textContent();
  const submitted = sentTo("submitPaper");
  const asked = processed(page.waitForRequest(/getPaperRecordDetail/));
  await page.clock.setSystemTime(Date.now() + 86_400_000);
  await asked;
  await expect(page.getByRole("timer")).toHaveText(new RegExp(`^${timeLeft?.slice(0, 2)}`));
  await choose(page, "B");
  expect(submitted).toEqual([]);
});

test("submits an exam with unanswered questions only after asking the engineer", async ({
  page,
  open,
  signIn,
  otherSide,
  readPlatform,
}) => {
  await signIn();
  await open("pages/school/testCenter");
  const exam = currentPage(page).locator("article", { hasText: "服务规范考试" });
  await goTo(page, button(exam, "开始考试"), "考试入口");
  await goTo(page, button(currentPage(page), "开始考试"), "考试过程");
  await choose(page, "B");

  const question = currentPage(page).getByRole("dialog", { name: "您还有题目未做完,确定交卷吗？" });
  await button(page, "答题卡").tap();
  await button(currentPage(page), "交卷").last().tap();
  await button(question, "取消交卷").tap();
  await expect(question).toBeHidden();
  expect(await paperOf(readPlatform, accounts.complete)).toMatchObject({ isRunning: true });

  await otherSide("trouble", { operation: "submitPaper", held: true });
  await button(page, "答题卡").tap();
  await button(currentPage(page), "交卷").last().tap();
  await button(question, "确定交卷").tap();
  await expect(page.getByText("阅卷中,请耐心等待~")).toBeVisible();
  await otherSide("callOffTrouble");
  await expect(page.getByText("很遗憾，没有通过")).toBeVisible();
  expect(await paperOf(readPlatform, accounts.complete)).toMatchObject({
    answers: { 4101: "B" },
    isRunning: false,
  });
});

test("keeps the answers of an exam over a network failure and an app restart, and sends them all before submitting the paper", async ({
  page,
  open,
  signIn,
  otherSide,
  readPlatform,
}) => {
  await signIn();
  await open("pages/school/testCenter");
  const exam = currentPage(page).locator("article", { hasText: "服务规范考试" });
  await goTo(page, button(exam, "开始考试"), "考试入口");
  await goTo(page, button(currentPage(page), "开始考试"), "考试过程");
  await choose(page, "B");
  await expect
    .poll(async () => (await paperOf(readPlatform, accounts.complete))?.answers)
    .toEqual({ 4101: "B" });

  await otherSide("trouble", { operation: "submitQuestion", noAnswer: true });
  await button(page, "下一题").tap();
  await choose(page, "ACD");
  await expect(page.getByText("1 题答案还没有送达，交卷前会再次发送")).toBeVisible();

  const next = await restart(page, "/tvd/appnew/pages/tabBar/home/home");
  await expect(next.getByRole("dialog", { name: "考试进行中" })).toContainText("上门服务规范");
  await button(next, "继续考试").tap();
  await button(next, "下一题").tap();
  await expect(option(next, "D")).toHaveAttribute("aria-pressed", "true");

  for (const key of ["B", "B", "C"]) {
    await button(next, "下一题").tap();
    await choose(next, key);
  }
  await button(next, "交卷").tap();
  await button(next, "稍后再交").tap();
  expect((await paperOf(readPlatform, accounts.complete))?.isRunning).toBe(true);

  await button(next, "交卷").tap();
  await expect(button(next, "仍要交卷")).toBeVisible();

  // With the network back, the app submits the paper by itself. The servers receive it, but their answer is
  // lost.
  const api = next.request;
  await api.post("/other-side/api/trouble", {
    data: { operation: "submitPaper", answerLost: true, times: 1 },
  });
  await api.post("/other-side/api/callOffTrouble", { data: { operation: "submitQuestion" } });
  await expect(next.getByText("恭喜您，通过考试")).toBeVisible();
  const answers = { 4101: "B", 4102: "ACD", 4103: "B", 701: "B", 801: "C" };
  expect(await paperOf(readPlatform, accounts.complete)).toMatchObject({ answers, score: 100 });
});

test("shows the result of an exam that was submitted right before the app was closed", async ({
  page,
  open,
  signIn,
  otherSide,
  readPlatform,
}) => {
  await signIn();
  await open("pages/school/testCenter");
  const exam = currentPage(page).locator("article", { hasText: "服务规范考试" });
  await goTo(page, button(exam, "开始考试"), "考试入口");
  await goTo(page, button(currentPage(page), "开始考试"), "考试过程");
  await choose(page, "B");
  await otherSide("trouble", { operation: "submitPaper", answerLost: true, times: 1 });
  await otherSide("trouble", { operation: "getPaperRecordDetail", status: 502, times: 1 });
  await button(page, "答题卡").tap();
  await button(currentPage(page), "交卷").last().tap();
  await button(page, "确定交卷").tap();
  await expect(page.getByText("暂时无法确认是否提交成功")).toBeVisible();

  const next = await restart(page, "/tvd/appnew/pages/tabBar/home/home");
  await button(next.getByRole("dialog", { name: "考试已交卷" }), "查看成绩").tap();
  await expect(next.getByText("很遗憾，没有通过")).toBeVisible();
  const papers = (await readPlatform<Paper[]>("examPapers")).filter(
    ({ mobile }) => mobile === accounts.complete,
  );
  expect(papers.filter(({ isRunning }) => isRunning)).toEqual([]);
});
