import { findReached } from '@/platform/focus/findReached';

/**
 * For the focus in a list of a browser. Browsers are content with a strip of what the keyboard has reached, and a list that
 * draws its rows late has not drawn the next one then.
 */
export const showWhole = (event: unknown): void =>
  findReached(event)?.scrollIntoView({ block: 'nearest', inline: 'nearest' });
