import type { Focus } from './types';

const inert: object = { inert: true };

export const focus: Focus = {
  enter: ({ current }) => {
    const former = document.activeElement;
    const entered: unknown = current;
    // A field that took the focus by itself keeps it.
    if (entered instanceof HTMLElement && !entered.contains(former)) {
      entered.tabIndex = -1;
      entered.focus({ preventScroll: true });
    }
    return () => {
      if (former instanceof HTMLElement) former.focus({ preventScroll: true });
    };
  },
  coveredProps: inert,
};
