import { useEffect, useRef } from 'react';
import { View } from 'react-native';
import type { GrowingPartProps } from './types';

function holdBelow(part: HTMLElement, scroller: HTMLElement): () => void {
  // As they were when somebody last scrolled.
  let height = 0;
  let place = 0;
  const note = () => {
    height = part.offsetHeight;
    place = scroller.scrollTop;
  };
  const follow = () => {
    const isPassed = place > part.offsetTop + height;
    // A page that lies under another one has no size.
    if (!isPassed || !part.offsetParent || part.offsetHeight === height) return;
    const { scrollTop, clientHeight, scrollHeight } = scroller;
    // Elsewhere, the browser has followed by itself, or somebody has left. But it also cuts a place short at the end.
    const isHere = scrollTop === place || scrollTop + clientHeight >= scrollHeight - 1;
    if (isHere) scroller.scrollTop = place + part.offsetHeight - height;
    note();
  };
  // It is called before anybody can have scrolled on, the other one also when the page comes back into view.
  const changes = new MutationObserver(follow);
  const sizes = new ResizeObserver(follow);
  changes.observe(part, { subtree: true, childList: true, attributes: true });
  sizes.observe(part);
  scroller.addEventListener('scroll', note, { passive: true });
  return () => {
    changes.disconnect();
    sizes.disconnect();
    scroller.removeEventListener('scroll', note);
  };
}

/**
 * Whoever has scrolled past it stays with what they see. Browsers hold on to a row in view for that, if at all, but not to
 * one that was moved since it was laid out, and the list moves them all.
 */
export function GrowingPart({ listRef, children }: GrowingPartProps) {
  const view = useRef<View>(null);
  useEffect(() => {
    const part: unknown = view.current;
    const scroller: unknown = listRef.current?.getNativeScrollRef();
    if (part instanceof HTMLElement && scroller instanceof HTMLElement) return holdBelow(part, scroller);
  }, [listRef]);
  return <View ref={view}>{children}</View>;
}
