import { flushPromises, mount } from "@vue/test-utils";
import { nextTick, ref, shallowReactive, watch, type Ref } from "vue";
import { expect, it, vi } from "vitest";
import { usePaging } from "@/common/loading";
import { pageKey } from "@/kit/pages/hooks";
import ListEnd from "./ListEnd.vue";
import PagedList from "./PagedList.vue";

/** Every element counts as visible, as on an endless screen. */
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

const networkFailure = { isNetworkFailure: true };

/** Opens a list. Each answer is a page of up to two rows, or a failure. */
async function open(...answers: ((string | null)[] | typeof networkFailure)[]) {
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

it("loads pages until one is not full, counting empty rows, and loads a failed page again", async () => {
  const { asked, atFirst, text, retry } = await open(["a", "b"], ["c", null], networkFailure, ["e"]);
  expect(atFirst).toContain("加载中");
  expect(text).toBe("abc 加载失败，点击重试");
  expect(asked).toEqual([1, 2, 3]);
  expect(await retry()).toBe("abce没有更多了~");
  expect(asked).toEqual([1, 2, 3, 3]);
});

it("renders a complete list in portions until its end", async () => {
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

it("offers to reload an outdated list once the page's notice, which does so too, is closed", async () => {
  const outdated = shallowReactive(new Map([[() => {}, "网络异常，请检查网络后重试"]]));
  const end = mount(ListEnd, {
    props: { status: "outdated" },
    global: { provide: { [pageKey as symbol]: { outdated } } },
  });
  expect(end.text()).toBe("");
  outdated.clear();
  await nextTick();
  expect(end.text()).toBe("加载失败，点击重试");
});

it("shows why the list is empty: a failure, or no records", async () => {
  const { text, retry } = await open(networkFailure, []);
  expect(text).toBe("网络异常，请检查网络后重试重新加载");
  expect(await retry()).toBe("暂无罚款");
});
