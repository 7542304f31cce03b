import { useSyncExternalStore } from 'react';

/** A value outside of any component, followed by those that draw it. */
export interface Value<Content> {
  get: () => Content;
  set: (content: Content) => void;
  subscribe: (listener: () => void) => () => void;
}

export function createValue<Content>(content: Content): Value<Content> {
  const listeners = new Set<() => void>();
  let current = content;
  return {
    get: () => current,
    set(changed) {
      current = changed;
      for (const listener of [...listeners]) listener();
    },
    subscribe(listener) {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
  };
}

export const useValue = <Content>({ subscribe, get }: Value<Content>): Content =>
  useSyncExternalStore(subscribe, get, get);
