import { useEffect } from 'react';
import { showWhole } from '@/components/lists/showWhole';
import { isRTLMode } from '@/i18n/direction';
import type { UseReadingOrder } from './types';

/** Milliseconds without a change, after which the user no longer scrolls. */
const REST = 100;

const isBefore = (a: Element, b: Element): boolean =>
  Boolean(a.compareDocumentPosition(b) & Node.DOCUMENT_POSITION_FOLLOWING);

/** As one reads them. */
function findRows({ children }: Element): Element[] {
  const direction = isRTLMode() ? -1 : 1;
  return [...children]
    .map((row) => ({ row, place: row.getBoundingClientRect() }))
    .sort((a, b) => a.place.top - b.place.top || direction * (a.place.left - b.place.left))
    .map(({ row }) => row);
}

/** Moves only rows that are out of place, and never the one with the focus, which would lose it in some browsers. */
function sortRows(box: Element): void {
  // What scrolls inside of a row keeps its place, and a film plays on, where the browser knows how.
  const move = (row: Element, next: Element | null) => (box.moveBefore ?? box.insertBefore).call(box, row, next);
  const rows = findRows(box);
  const fixed = Math.max(
    0,
    rows.findIndex((row) => row.contains(document.activeElement)),
  );
  rows.slice(fixed).reduce((last, row) => {
    if (!isBefore(last, row)) move(row, last.nextElementSibling);
    return row;
  });
  rows.slice(0, fixed + 1).reduceRight((next, row) => {
    if (!isBefore(row, next)) move(row, next);
    return row;
  });
}

/** The package leaves rows in the order in which it drew them, and browsers lead keyboard and screen reader by it. */
export const useReadingOrder: UseReadingOrder = (list, lines) => {
  useEffect(() => {
    const scroller: unknown = list.current?.getNativeScrollRef();
    // Tests draw without a page, where nothing is an element.
    if (!lines.length || !scroller || !(scroller instanceof HTMLElement)) return;

    const sort = () => {
      const state = list.current?.getState();
      const row: unknown = state?.elementAtIndex(state.start);
      if (row instanceof Element && row.parentElement) sortRows(row.parentElement);
    };
    let timer: ReturnType<typeof setTimeout>;
    const sortAtRest = () => {
      clearTimeout(timer);
      timer = setTimeout(sort, REST);
    };
    // The key can be faster than that.
    const sortForKey = ({ key }: KeyboardEvent) => key === 'Tab' && sort();

    sortAtRest();
    const observer = new MutationObserver(sortAtRest);
    observer.observe(scroller, { childList: true, subtree: true });
    const watch = new AbortController();
    const { signal } = watch;
    document.addEventListener('keydown', sortForKey, { capture: true, signal });
    scroller.addEventListener('focusin', showWhole, { signal });
    return () => {
      clearTimeout(timer);
      observer.disconnect();
      watch.abort();
    };
  }, [list, lines]);
};
