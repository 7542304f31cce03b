import type { AskBeforeClosing } from './types';

const refuse = (event: Event): void => event.preventDefault();

/** The browser has a question of its own for it. */
export const askBeforeClosing: AskBeforeClosing = (isNeeded) => {
  if (isNeeded) globalThis.addEventListener?.('beforeunload', refuse);
  else globalThis.removeEventListener?.('beforeunload', refuse);
};
