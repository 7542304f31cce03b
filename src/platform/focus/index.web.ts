import { findReached } from './findReached';
import type { Focus } from './types';

const inert: object = { inert: true };

/** The page's own styles draw it. */
const ringed: object = { dataSet: { ringed: true } };

/** What is only hidden can still be scrolled, to where nobody gets it back from. */
const clipped: object = { overflow: 'clip' };

/** The last element that lost the focus. */
let left: EventTarget | null = null;
/** With its whole page, as when somebody looks at another tab. */
let isPageLeft = false;
globalThis.document?.addEventListener(
  'focusout',
  ({ target }) => {
    left = target;
    isPageLeft = document.activeElement === target;
  },
  // Views ask as soon as they hear of it.
  { capture: true },
);

const FIELDS = 'input, textarea, select, [contenteditable="true"]';
const CONTROL = 'a, button:enabled, [tabindex="0"]:not([data-scrolls])';
const OUT_OF_REACH = '[inert], [aria-hidden="true"]';

const isInReach = (element: Element): boolean => !element.closest(OUT_OF_REACH) && element.getClientRects().length > 0;

/** Windows have headings of their own. */
const findPageHeading = (): HTMLElement | undefined =>
  [...document.querySelectorAll<HTMLElement>('[role="heading"]')].find(
    (heading) => !heading.closest('[role="dialog"]') && isInReach(heading),
  );

/** Gives the focus to something that is no control. */
function take(element: HTMLElement): void {
  element.tabIndex = -1;
  element.style.outline = 'none';
  element.focus({ preventScroll: true });
}

/** What led to another page, on the pages that are covered since. */
let waysOut: HTMLElement[] = [];

/** Whoever comes back to a page goes on where they left it. */
function findWayOut(former: EventTarget | null): HTMLElement | undefined {
  const found = waysOut.findLast(isInReach);
  waysOut = waysOut.filter((control) => control.isConnected && !isInReach(control));
  // A tab leads to its page as to a new one.
  if (!(former instanceof HTMLElement) || former.matches('[role="tab"]')) return undefined;
  // A field would open the keyboard.
  if (!found && former.matches(CONTROL) && !former.matches(FIELDS)) waysOut.push(former);
  return found;
}

let stopWaiting = () => {};

function enterPage(): void {
  const former = document.activeElement === document.body ? left : document.activeElement;
  stopWaiting();
  const waiting = new AbortController();
  stopWaiting = () => waiting.abort();

  const tryToEnter = () => {
    const { activeElement } = document;
    const hasField = activeElement?.matches(FIELDS) && isInReach(activeElement);
    const heading = hasField ? undefined : findPageHeading();
    if (!hasField && !heading) return;
    stopWaiting();
    if (!heading) return;
    const wayOut = findWayOut(former);
    if (wayOut) wayOut.focus({ preventScroll: true });
    else take(heading);
  };
  const observer = new MutationObserver(tryToEnter);
  observer.observe(document, { subtree: true, childList: true, attributeFilter: ['inert', 'aria-hidden'] });
  waiting.signal.addEventListener('abort', () => observer.disconnect());
  // Whoever goes on meanwhile is not called back.
  for (const type of ['keydown', 'pointerdown']) {
    document.addEventListener(type, stopWaiting, { capture: true, signal: waiting.signal });
  }
  tryToEnter();
}

export const focus: Focus = {
  enter: ({ current }) => {
    const entered: unknown = current;
    const active = document.activeElement;
    // A field that took the focus by itself keeps it.
    const hasFocus = entered instanceof HTMLElement && entered.contains(active);
    const former = hasFocus ? left : active;
    if (entered instanceof HTMLElement && !hasFocus) take(entered);
    // Only what is covered no longer can take it.
    return () =>
      queueMicrotask(() => {
        const { activeElement } = document;
        const isWithin = entered instanceof Node && entered.contains(activeElement);
        const isElsewhere = activeElement !== document.body && !isWithin;
        if (former instanceof HTMLElement && !isElsewhere) former.focus({ preventScroll: true });
        // What had it may have gone meanwhile. What is covered loses it in a moment.
        const holder = document.activeElement ?? document.body;
        if (holder === document.body || !isInReach(holder)) enterPage();
      });
  },
  enterPage,
  moveTo: ({ current }) => {
    const view: unknown = current;
    if (!(view instanceof HTMLElement)) return;
    const control = view.matches(CONTROL) ? view : view.querySelector<HTMLElement>(CONTROL);
    control?.focus({ preventScroll: true });
  },
  staysWithin: ({ nativeEvent }, { current }) => {
    const event: unknown = nativeEvent;
    const view: unknown = current;
    const entered = event instanceof FocusEvent && event.relatedTarget;
    return view instanceof HTMLElement && entered instanceof Node && view.contains(entered);
  },
  // What had it may have gone since.
  isKept: () => isPageLeft && document.activeElement === left,
  isByKeyboard: ({ nativeEvent }) => findReached(nativeEvent) !== undefined,
  ringProps: ringed,
  coveredProps: inert,
  steadyFrame: clipped,
};
