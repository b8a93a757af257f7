import { getters } from "./getters";
import { mutations } from "./mutations";
import { state, type State } from "./state";

/**
 * The actions that `dispatch` can run. They use requests and pages, which use the store themselves, so the store
 * cannot import them: `src/store/actions.ts` adds them here.
 */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type
export interface Actions {}

let registered: Actions | undefined;

/** Sets the actions that `dispatch` runs. Call it once, before the app starts. */
export const setActions = (actions: Actions) => void (registered = actions);

type Mutations = typeof mutations;

/** The arguments of a mutation or action, checked if its name is written in the code. Web pages pass any name. */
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

/** The state that all pages share. Read `state` and `getters`; change it only through `commit` and `dispatch`. */
export const $store = {
  state: state as Readonly<State>,
  getters,
  /** Runs a mutation by its name. Does nothing if the name is unknown. */
  commit<Name extends string>(name: Name, ...argument: Argument<Mutations, Name>): void {
    find(mutations, name)?.(...argument);
  },
  async dispatch<Name extends string>(
    name: Name,
    ...argument: Argument<Actions, Name>
  ): Promise<Answer<Name>> {
    if (!registered) throw new Error(`${name} was dispatched before the store had its actions`);
    return (await find(registered, name)?.(...argument)) as Answer<Name>;
  },
};
