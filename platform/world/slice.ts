/**
 * Returns a function that gives each world, engineer or order its own state for one topic, such as `const fines =
 * slice((engineer: Engineer) => [...])`. The state is created by `begin` at the first call and can be changed in place.
 */
export function slice<Owner extends object, State extends object>(begin: (owner: Owner) => State) {
  const states = new WeakMap<Owner, State>();
  return (owner: Owner): State => {
    const known = states.get(owner);
    if (known) return known;
    // Copy the first records: if they are a constant, all worlds would share them.
    const state = structuredClone(begin(owner));
    states.set(owner, state);
    return state;
  };
}
