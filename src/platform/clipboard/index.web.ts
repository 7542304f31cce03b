import type { CopyText } from './types';

/** In most browsers a finger counts once it has lifted, and a long press comes before. */
const untilLifted = (): Promise<unknown> =>
  new Promise((resolve) => {
    for (const type of ['touchend', 'touchcancel']) {
      document.addEventListener(type, resolve, { capture: true, once: true });
    }
  });

export const copyText: CopyText = async (text) => {
  if (!navigator.userActivation.isActive) await untilLifted();
  await navigator.clipboard.writeText(text);
};
