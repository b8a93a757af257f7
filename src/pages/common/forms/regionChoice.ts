import { computed, ref } from "vue";
import { $apis } from "@/apis";
import type { Region } from "@/apis/catalogue/places";
import { listOf } from "@/apis/serverList";
import { showFailure } from "@/common/showFailure";

/** A chosen region; both texts are empty if none is chosen. */
export interface Selection {
  name: string;
  code: string;
}

/** Several chosen regions, in the order of choice. */
export interface MultiSelection {
  name: string[];
  code: string[];
}

export const noRegion = (): Selection => ({ name: "", code: "" });

export const selectionOf = ({ id, fullname }: Region): Selection => ({ name: fullname, code: String(id) });

export const regionNamed = (name: string, regions: Region[]): Selection => {
  const found = regions.find(({ fullname }) => fullname === name);
  return { name, code: found ? String(found.id) : "" };
};

/**
 * Returns whether a region is a town or street, recognised by its longer code. In cities without districts, these
 * come directly below the city.
 */
export const isStreet = ({ code }: Selection) => code.length === 9;

/**
 * Holds the lists of regions to choose from, by level. A list belongs to the region above it: `load` ignores an answer
 * if another region has been chosen since.
 */
export function useRegionLists() {
  const lists = ref<Record<string, Region[]>>({});
  /** The code that each level was last loaded for. */
  const codes: Record<string, string> = {};
  /** Loads the last list again; undefined unless loading it failed. */
  const retry = ref<() => unknown>();

  function empty(level: string) {
    delete lists.value[level];
    delete codes[level];
  }

  /** Loads the regions below a code (the provinces for an empty one) and passes them to `use`. */
  async function load(level: string, code: string, use?: (regions: Region[]) => unknown) {
    codes[level] = code;
    retry.value = undefined;
    const isAskedFor = () => codes[level] === code;
    try {
      const { data } = await $apis.getDistrictInfo({ districtId: code });
      if (!isAskedFor()) return;
      lists.value[level] = listOf(data.result);
      await use?.(lists.value[level]);
    } catch (failure) {
      if (!isAskedFor()) return;
      retry.value = () => load(level, code, use);
      showFailure(failure);
    }
  }

  return { lists, retry, load, empty };
}

const withOne = (list: string[], value: string) => (list.includes(value) ? list : [...list, value]);
const without = (list: string[], value: string) => list.filter((other) => other !== value);

/** Lets the engineer choose several of the listed regions. `hint` is shown while none is chosen. */
export function useRegionChoice(listed: () => Region[], hint: string) {
  const chosen = ref<MultiSelection>({ name: [], code: [] });
  const isAllSelect = ref(false);
  const areas = computed(() => chosen.value.name.join("、") || hint);

  const change = (edit: typeof withOne, { id, fullname }: Region) => {
    const { name, code } = chosen.value;
    chosen.value = { name: edit(name, fullname), code: edit(code, String(id)) };
  };
  const isChosen = ({ id, fullname }: Region) =>
    chosen.value.code.includes(String(id)) || chosen.value.name.includes(fullname);
  const toggle = (region: Region) => change(isChosen(region) ? without : withOne, region);
  const clear = () => (chosen.value = { name: [], code: [] });
  const chooseAll = () => listed().forEach((region) => change(withOne, region));

  /** Switches between all regions and none, whatever single regions were chosen since. */
  function allSelect() {
    isAllSelect.value = !isAllSelect.value;
    if (isAllSelect.value) chooseAll();
    else clear();
  }

  /** Chooses the regions with these names; an empty list means all. */
  function chooseNamed(names: string[]) {
    clear();
    if (!names.length) return chooseAll();
    const codes = names.map((name) => regionNamed(name, listed()).code);
    chosen.value = { name: [...names], code: codes.filter(Boolean) };
  }

  return { chosen, isAllSelect, areas, isChosen, toggle, clear, allSelect, chooseNamed };
}
