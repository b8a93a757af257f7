/**
 * What one topic knows of a world, an engineer or an order: `const fines = slice((engineer: Engineer) => [...])`.
 * It begins with its first records when it is first asked for, is changed in place, and goes with its owner.
 */
export function slice<Owner extends object, State extends object>(begin: (owner: Owner) => State) {
  const states = new WeakMap<Owner, State>();
  return (owner: Owner): State => {
    const known = states.get(owner);
    if (known) return known;
    // Copied: first records that stand in a table would be the same ones in every world.
    const state = structuredClone(begin(owner));
    states.set(owner, state);
    return state;
  };
}
