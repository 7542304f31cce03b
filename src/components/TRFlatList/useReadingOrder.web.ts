import { useEffect } from 'react';
import type { UseReadingOrder } from './types';

/** Milliseconds without a change, after which the user no longer scrolls. */
const REST = 100;

const isBefore = (a: Element, b: Element): boolean =>
  Boolean(a.compareDocumentPosition(b) & Node.DOCUMENT_POSITION_FOLLOWING);

/** Moves only rows that are out of place, and never the one with the focus, which would lose it. */
function sortRows(rows: Element[]): void {
  const fixed = Math.max(
    0,
    rows.findIndex((row) => row.contains(document.activeElement)),
  );
  rows.slice(fixed).reduce((last, row) => {
    if (!isBefore(last, row)) last.after(row);
    return row;
  });
  rows.slice(0, fixed + 1).reduceRight((next, row) => {
    if (!isBefore(row, next)) next.before(row);
    return row;
  });
}

/** The package leaves rows in the order in which it drew them, and browsers lead keyboard and screen reader by it. */
export const useReadingOrder: UseReadingOrder = (list) => {
  useEffect(() => {
    const scroller: unknown = list.current?.getNativeScrollRef();
    // Tests draw without a page, where nothing is an element.
    if (!scroller || !(scroller instanceof Element)) return;

    const sort = () => {
      const state = list.current?.getState();
      if (!state) return;
      const { startBuffered, endBuffered, elementAtIndex } = state;
      const rows = Array.from({ length: endBuffered - startBuffered + 1 }, (_, index): unknown =>
        elementAtIndex(startBuffered + index),
      ).filter((row) => row instanceof Element);
      if (rows.length > 0) sortRows(rows);
    };

    let timer: ReturnType<typeof setTimeout> | undefined;
    const observer = new MutationObserver(() => {
      clearTimeout(timer);
      timer = setTimeout(sort, REST);
    });
    observer.observe(scroller, { childList: true, subtree: true });
    return () => {
      observer.disconnect();
      clearTimeout(timer);
    };
  }, [list]);
};
