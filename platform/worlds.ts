import { keepListening } from "./world/phones";
import { createWorld, type World } from "./world/world";

/** Every browser test plays in a world of its own, named by its cookie. */
export class Worlds {
  readonly #byId = new Map<string, World>();

  named(id: string): World {
    return this.#byId.get(id) ?? this.#keep(createWorld(id));
  }

  /** Starts a world over; phones that listen stay connected. */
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
