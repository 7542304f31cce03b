/** Of a browser's focus event: what a key has led to, and no press. */
export function findReached(event: unknown): Element | undefined {
  const target = event instanceof FocusEvent && event.target;
  return target instanceof Element && target.matches(':focus-visible') ? target : undefined;
}
