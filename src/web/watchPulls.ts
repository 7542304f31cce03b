type Point = Pick<Touch, 'clientX' | 'clientY'>;

interface PullHandlers {
  /** Is told the way in points at every move. */
  onPull: (way: number) => void;
  onLetGo: () => void;
}

/** Points that a mouse moves during a press without meaning it. */
const TREMBLE = 5;

export type PulledEdge = 'top' | 'end';

/** Points that are left to scroll there. A sharp screen leaves a part of one. */
const REST: Record<PulledEdge, (scroller: Element) => number> = {
  top: ({ scrollTop }) => scrollTop,
  end: ({ scrollTop, scrollHeight, clientHeight }) => scrollHeight - clientHeight - scrollTop - 1,
};

/** The view itself, and whatever scrolls inside of it where the pull begins. */
function isAtEdge(edge: PulledEdge, scroller: Element, event: Event): boolean {
  const path = event.composedPath();
  return path
    .slice(0, path.indexOf(scroller) + 1)
    .every((element) => element instanceof Element && REST[edge](element) <= 0);
}

const isMeantOtherwise = ({ button, target }: MouseEvent): boolean =>
  button !== 0 || (target instanceof Element && target.matches('input, textarea'));

/** A mouse that is let go still presses what lies under it. On a busy page the next press can come before any timer. */
function ignoreClick(): void {
  const ignoring = new AbortController();
  const options = { capture: true, signal: ignoring.signal };
  window.addEventListener('click', (event) => event.stopPropagation(), options);
  window.addEventListener('mousedown', () => ignoring.abort(), options);
  setTimeout(() => ignoring.abort());
}

/** Follows finger and mouse that pull the view away from an edge that it stands at. The result ends that. */
export function watchPulls(
  scroller: HTMLElement,
  { onPull, onLetGo }: PullHandlers,
  edge: PulledEdge = 'top',
): () => void {
  const direction = edge === 'top' ? 1 : -1;
  const watch = new AbortController();
  const { signal } = watch;
  let start: Point | undefined;
  let isPulling = false;

  const begin = (event: Event, point?: Point) => {
    start = isAtEdge(edge, scroller, event) ? point : undefined;
  };

  const move = (event: Event, point?: Point, tolerance = 0) => {
    if (!start || !point) return;
    const [x, y] = [point.clientX - start.clientX, direction * (point.clientY - start.clientY)];
    if (!isPulling && Math.hypot(x, y) <= tolerance) return;
    if (!isPulling && y <= Math.abs(x)) {
      start = undefined;
      return;
    }
    if (!isPulling) {
      isPulling = true;
      scroller.style.webkitUserSelect = 'none';
      // The mouse has begun to select before it was clear what is meant.
      getSelection()?.removeAllRanges();
      // Whatever shows that it is pressed lets go when the views around it scroll.
      scroller.parentElement?.dispatchEvent(new Event('scroll'));
    }
    // Otherwise the browser would scroll, or load the page anew.
    if (event.cancelable) event.preventDefault();
    onPull(Math.max(y, 0));
  };

  const end = () => {
    start = undefined;
    if (!isPulling) return;
    isPulling = false;
    scroller.style.webkitUserSelect = '';
    ignoreClick();
    onLetGo();
  };

  scroller.addEventListener('touchstart', (event) => begin(event, event.touches[0]), { signal, passive: true });
  scroller.addEventListener('touchmove', (event) => move(event, event.touches[0]), { signal, passive: false });
  for (const name of ['touchend', 'touchcancel'] as const) scroller.addEventListener(name, end, { signal });

  scroller.addEventListener('mousedown', (event) => !isMeantOtherwise(event) && begin(event, event), { signal });
  window.addEventListener('mousemove', (event) => move(event, event, TREMBLE), { signal });
  window.addEventListener('mouseup', end, { signal });
  // A picture or a link would be dragged instead.
  scroller.addEventListener('dragstart', (event) => start && event.preventDefault(), { signal });

  return () => watch.abort();
}
