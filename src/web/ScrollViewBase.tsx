import { type Ref, useCallback, useEffect, useRef } from 'react';
import type { ScrollViewProps } from 'react-native';
import ScrollViewBase from 'react-native-web/dist/exports/ScrollView/ScrollViewBase';

/** A browser sends one event a frame, so this lets each of them through. */
const EVERY_EVENT = 1;

const REACHED = 'a, button, input, textarea, select, iframe, [contenteditable="true"], [tabindex="0"]';

/**
 * Keys scroll a view from what they reach in there. Where that is nothing but texts they have to reach the view itself,
 * and not every browser sees to it. The mark tells others that it is no control.
 */
function letKeysScroll(view: HTMLElement): () => void {
  const follow = () => {
    const isCut = view.scrollHeight > view.clientHeight || view.scrollWidth > view.clientWidth;
    const isReached = isCut && !view.querySelector(REACHED);
    if (isReached === view.hasAttribute('data-scrolls')) return;
    view.toggleAttribute('data-scrolls', isReached);
    if (isReached) {
      view.tabIndex = 0;
      // What can be reached may come later, without a change of size.
      arrivals.observe(view, { childList: true, subtree: true });
    } else {
      view.removeAttribute('tabindex');
      arrivals.disconnect();
    }
  };
  const arrivals = new MutationObserver(follow);
  const observer = new ResizeObserver(follow);
  for (const element of [view, ...view.children]) observer.observe(element);
  return () => {
    observer.disconnect();
    arrivals.disconnect();
  };
}

/**
 * The view that scrolls inside of the toolkit's scroll view. Without a throttle it would tell of the first and the last
 * movement only, and lists would learn too late what to draw.
 */
export default function EagerScrollViewBase({ ref, ...props }: ScrollViewProps & { ref?: Ref<HTMLElement | null> }) {
  const view = useRef<HTMLElement>(null);
  const hold = useCallback(
    (element: HTMLElement | null) => {
      view.current = element;
      if (typeof ref === 'function') ref(element);
      else if (ref) ref.current = element;
    },
    [ref],
  );
  useEffect(() => (view.current ? letKeysScroll(view.current) : undefined), []);
  return <ScrollViewBase {...props} ref={hold} scrollEventThrottle={props.scrollEventThrottle || EVERY_EVENT} />;
}
