import { focus } from '@/platform/focus';
import { findReached } from '@/platform/focus/findReached';

/**
 * For the focus in a list of a browser. Browsers are content with a strip of what the keyboard has reached, and a list that
 * draws its rows late has not drawn the next one then. Whoever has only looked at another tab finds the list as it was.
 */
export function showWhole(event: unknown): void {
  if (!focus.isKept()) findReached(event)?.scrollIntoView({ block: 'nearest', inline: 'nearest' });
}
