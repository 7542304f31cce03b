import type { Keyboard } from './types';

const FIELDS = 'input, textarea, [contenteditable]';

/** Bars of the browser take less. */
const LOWEST_KEYBOARD = 100;

/** A keyboard covers the page without making it smaller: only the part that one sees shrinks. */
function getKeyboardSpace({ height, scale }: VisualViewport): number | undefined {
  const space = document.documentElement.clientHeight - height * scale;
  return document.activeElement?.matches(FIELDS) && space >= LOWEST_KEYBOARD ? space : undefined;
}

export const keyboard: Keyboard = {
  watch: (listener) => {
    const viewport = globalThis.visualViewport;
    if (!viewport) return () => undefined;
    const report = () => listener(getKeyboardSpace(viewport));
    viewport.addEventListener('resize', report);
    return () => viewport.removeEventListener('resize', report);
  },
  close: () => {
    const { activeElement } = document;
    // A button that is pressed has no keyboard, and keeps the focus.
    if (activeElement instanceof HTMLElement && activeElement.matches(FIELDS)) activeElement.blur();
  },
};
