import { keepListening } from "./world/phones";
import { createWorld, type World } from "./world/world";

/** The worlds by their id, which is the value of the cookie `world`. Every browser test sets its own. */
export class Worlds {
  readonly #byId = new Map<string, World>();

  named(id: string): World {
    return this.#byId.get(id) ?? this.#keep(createWorld(id));
  }

  /** Resets a world. Phones that listen for notices stay connected. */
  renew(old: World): World {
    const fresh = createWorld(old.id);
    keepListening(old, fresh);
    return this.#keep(fresh);
  }

  #keep(world: World): World {
    this.#byId.set(world.id, world);
    return world;
  }
}
