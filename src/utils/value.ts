import { useSyncExternalStore } from 'react';

/** Returns the end of the subscription. */
type Subscribe = (listener: () => void) => () => void;

/** What views can follow, and only its owner can change. */
export interface Followed<Content> {
  get: () => Content;
  subscribe: Subscribe;
}

/** A value outside of any component, followed by those that draw it. */
export interface Value<Content> extends Followed<Content> {
  set: (content: Content) => void;
}

export function createValue<Content>(content: Content): Value<Content> {
  const listeners = new Set<() => void>();
  let current = content;
  return {
    get: () => current,
    set(changed) {
      if (Object.is(changed, current)) return;
      current = changed;
      for (const listener of [...listeners]) listener();
    },
    subscribe(listener) {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
  };
}

/** One subscription to several things. */
export const joinSubscriptions =
  (...subscriptions: Subscribe[]): Subscribe =>
  (listener) => {
    const ends = subscriptions.map((subscribe) => subscribe(listener));
    return () => {
      for (const end of ends) end();
    };
  };

export const useValue = <Content>({ subscribe, get }: Followed<Content>): Content =>
  useSyncExternalStore(subscribe, get, get);
