/**
 * For the focus in a list of a browser. Browsers are content with a strip of what the keyboard has reached, and a list that
 * draws its rows late has not drawn the next one then.
 */
export function showWhole(event: unknown): void {
  if (!(event instanceof FocusEvent)) return;
  const { target } = event;
  if (!(target instanceof Element) || !target.matches(':focus-visible')) return;
  target.scrollIntoView({ block: 'nearest', inline: 'nearest' });
}
