import { getters } from "./getters";
import { mutations } from "./mutations";
import { state, type State } from "./state";

/** What `dispatch` can do. The actions send and open pages, so they lie above the store and add themselves here. */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type
export interface Actions {}

let given: Actions | undefined;

/** Called once, before the app starts. */
export const setActions = (actions: Actions) => void (given = actions);

type Mutations = typeof mutations;

/** A name written in the code is checked together with its argument; web pages bring both at run time. */
type Argument<Operations, Name extends string> = Name extends keyof Operations
  ? Operations[Name] extends (...argument: infer Given) => unknown
    ? Given
    : never
  : string extends Name
    ? [argument?: unknown]
    : never;

type Answer<Name extends string> = Name extends keyof Actions ? Awaited<ReturnType<Actions[Name]>> : unknown;

type Operation = (...argument: unknown[]) => unknown;

function find(operations: object, name: string): Operation | undefined {
  return Object.hasOwn(operations, name) ? (operations as Record<string, Operation>)[name] : undefined;
}

/** What all pages share. Read `state` and `getters`; change it through `commit` and `dispatch` only. */
export const $store = {
  state: state as Readonly<State>,
  getters,
  /** An unknown name changes nothing. */
  commit<Name extends string>(name: Name, ...argument: Argument<Mutations, Name>): void {
    find(mutations, name)?.(...argument);
  },
  async dispatch<Name extends string>(
    name: Name,
    ...argument: Argument<Actions, Name>
  ): Promise<Answer<Name>> {
    if (!given) throw new Error(`${name} was dispatched before the store had its actions`);
    return (await find(given, name)?.(...argument)) as Answer<Name>;
  },
};
