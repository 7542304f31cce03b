import { use } from 'react';
import { c as createMemory } from 'react/compiler-runtime';
import { TextsLanguage } from './TextsLanguage';

declare module 'react/compiler-runtime' {
  function c(size: number): unknown[];
}

/** What stands in a place that nothing was kept in yet. */
const NOTHING = Symbol.for('react.memo_cache_sentinel');

/**
 * The compiler keeps what `t` has answered, as if it could never change. The bundler gives this to our components in
 * the place of the compiler's own part: what they keep counts for one language, and they are drawn anew in another.
 */
export function c(size: number): unknown[] {
  const memory = createMemory(size + 1);
  const language = use(TextsLanguage);
  if (memory[size] !== language) {
    memory.fill(NOTHING);
    memory[size] = language;
  }
  return memory;
}
