import { flushPromises, mount } from "@vue/test-utils";
import { nextTick, ref, watch, type Ref } from "vue";
import { expect, it, vi } from "vitest";
import { usePaging } from "@/common/loading";
import PagedList from "./PagedList.vue";

/** On a screen without end, whatever stands there is in sight. */
vi.mock("../inSight", () => ({
  useIsInSight(element: Ref<Element | null>) {
    const isInSight = ref(false);
    watch(element, async () => {
      isInSight.value = false;
      await nextTick();
      isInSight.value = Boolean(element.value);
    });
    return isInSight;
  },
}));

const lost = { isNetworkFailure: true };

/** Each answer is a page of up to two rows, or a failure. */
async function open(...answers: ((string | null)[] | typeof lost)[]) {
  const asked: number[] = [];
  const list = usePaging(
    async (page) => {
      asked.push(page);
      const answer = answers.shift();
      if (!Array.isArray(answer)) throw answer;
      return answer;
    },
    { size: 2 },
  );
  const view = mount(PagedList, {
    props: { list, empty: "暂无罚款" },
    slots: { default: ({ row }: { row: unknown }) => `${row}` },
    global: { mocks: { $mAssetsPath: {} } },
  });
  const atFirst = view.html();
  await list.reload();
  await flushPromises();
  const retry = async () => {
    await view.get("button").trigger("click");
    await flushPromises();
    return view.text();
  };
  return { asked, atFirst, text: view.text(), retry };
}

it("asks for pages while they come full, holes and all, and again for the one that got lost", async () => {
  const { asked, atFirst, text, retry } = await open(["a", "b"], ["c", null], lost, ["e"]);
  expect(atFirst).toContain("加载中");
  expect(text).toBe("abc 加载失败，点击重试");
  expect(asked).toEqual([1, 2, 3]);
  expect(await retry()).toBe("abce没有更多了~");
  expect(asked).toEqual([1, 2, 3, 3]);
});

it("draws a list that arrives whole in portions, and to its end", async () => {
  const rows = Array.from({ length: 45 }, (_, index) => index);
  const view = mount(PagedList, {
    props: { list: { rows, status: "end" as const, more: vi.fn(), reload: vi.fn() } },
    slots: { default: ({ row }: { row: unknown }) => `${row}` },
  });
  expect(view.findAll("li")).toHaveLength(20);
  expect(view.text()).not.toContain("没有更多了");
  await vi.waitFor(() => expect(view.findAll("li")).toHaveLength(45));
  expect(view.text()).toContain("没有更多了");
});

it("says why there is nothing", async () => {
  const { text, retry } = await open(lost, []);
  expect(text).toBe("网络异常，请检查网络后重试重新加载");
  expect(await retry()).toBe("暂无罚款");
});
