import type { Focus } from './types';

const inert: object = { inert: true };

/** The last element that lost the focus. */
let left: EventTarget | null = null;
globalThis.document?.addEventListener('focusout', ({ target }) => {
  left = target;
});

export const focus: Focus = {
  enter: ({ current }) => {
    const entered: unknown = current;
    const active = document.activeElement;
    // A field that took the focus by itself keeps it.
    const hasFocus = entered instanceof HTMLElement && entered.contains(active);
    const former = hasFocus ? left : active;
    if (entered instanceof HTMLElement && !hasFocus) {
      entered.tabIndex = -1;
      entered.style.outline = 'none';
      entered.focus({ preventScroll: true });
    }
    return () => {
      // Only what is covered no longer can take it.
      if (former instanceof HTMLElement) queueMicrotask(() => former.focus({ preventScroll: true }));
    };
  },
  staysWithin: ({ nativeEvent }, { current }) => {
    const event: unknown = nativeEvent;
    const view: unknown = current;
    const entered = event instanceof FocusEvent && event.relatedTarget;
    return view instanceof HTMLElement && entered instanceof Node && view.contains(entered);
  },
  coveredProps: inert,
};
