type Listener = (...args: unknown[]) => void;

/** What all that Expo shares with the system's side can do. */
export class EventEmitter {
  #listeners = new Map<string, Set<Listener>>();

  addListener(event: string, listener: Listener) {
    const listeners = this.#listeners.get(event) ?? new Set();
    this.#listeners.set(event, listeners.add(listener));
    return { remove: () => void listeners.delete(listener) };
  }

  emit(event: string, ...args: unknown[]): void {
    for (const listener of this.#listeners.get(event) ?? []) listener(...args);
  }
}

export class SharedObject extends EventEmitter {
  release() {}
}
