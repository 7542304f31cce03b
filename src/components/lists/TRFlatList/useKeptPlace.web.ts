import { useEffect } from 'react';
import type { UseKeptPlace } from './types';

/** A row in view, and how far down it stands in the content. */
interface Anchor {
  key: string;
  top: number;
}

/** Browsers have their own ways to follow what comes above: some have none, the others fail at the top of a view. */
export const useKeptPlace: UseKeptPlace = (list, isKept) => {
  useEffect(() => {
    const scroller: unknown = list.current?.getNativeScrollRef();
    // Tests draw without a page, where nothing is an element.
    if (!isKept || !scroller || !(scroller instanceof HTMLElement)) return;
    scroller.style.setProperty('overflow-anchor', 'none');
    let anchor: Anchor | undefined;

    const findTop = (key: string): number | undefined => {
      const state = list.current?.getState();
      const row: unknown = state?.elementAtIndex(state.indexByKey(key) ?? -1);
      return row instanceof HTMLElement ? row.offsetTop : undefined;
    };
    /** The first row that begins in view: what the package says of it can be older than the last movement. */
    const chooseAnchor = () => {
      const { data = [], startBuffered = 0, endBuffered = 0 } = list.current?.getState() ?? {};
      anchor = undefined;
      for (const { key } of data.slice(Math.max(0, startBuffered), endBuffered + 1)) {
        const top = findTop(key);
        if (top === undefined) continue;
        anchor = { key, top };
        if (top >= scroller.scrollTop) return;
      }
    };
    // An observer is called before anything is painted.
    const observer = new MutationObserver(() => {
      const top = anchor && findTop(anchor.key);
      if (!anchor || top === undefined) return chooseAnchor();
      if (top !== anchor.top) scroller.scrollTop += top - anchor.top;
      anchor.top = top;
    });
    observer.observe(scroller, { subtree: true, childList: true, attributes: true, attributeFilter: ['style'] });
    scroller.addEventListener('scroll', chooseAnchor, { passive: true });
    return () => {
      observer.disconnect();
      scroller.removeEventListener('scroll', chooseAnchor);
    };
  }, [list, isKept]);
};
