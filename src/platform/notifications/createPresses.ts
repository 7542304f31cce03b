import { createValue, type Value } from '@/utils/value';
import type { Press } from './types';

/** Whoever listens hears of presses at once. One that nobody hears waits. */
export function createPresses(
  waiting: Pick<Value<Press | undefined>, 'get' | 'set'> = createValue<Press | undefined>(undefined),
) {
  const listeners = new Set<(press: Press) => void>();

  return {
    add(press: Press): void {
      if (listeners.size === 0) waiting.set(press);
      for (const listener of [...listeners]) listener(press);
    },
    subscribe(listener: (press: Press) => void): () => void {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
    take(): Press | undefined {
      const press = waiting.get();
      waiting.set(undefined);
      return press;
    },
  };
}
