import { RESTING_TIME } from './restingTime';
import type { DraggableProps } from './types';

type Point = Pick<Touch, 'clientX' | 'clientY'>;

/** Points that finger or mouse move without meaning it. */
const TREMBLE = 8;

/** Follows finger and mouse that drag the view up or down. The result ends that. */
export function watchDrags(
  view: HTMLElement,
  getProps: () => Pick<DraggableProps, 'isEnabled' | 'onLift' | 'onMove' | 'onDrop'>,
): () => void {
  const watch = new AbortController();
  const { signal } = watch;
  let start: Point | undefined;
  let isLifted = false;
  let way = 0;
  let resting: ReturnType<typeof setTimeout>;

  const lift = () => {
    isLifted = true;
    // Whatever shows that it is pressed lets go when the views around it scroll.
    view.parentElement?.dispatchEvent(new Event('scroll'));
    getProps().onLift();
  };
  const begin = (point?: Point) => {
    if (start || !getProps().isEnabled) return;
    start = point;
    way = 0;
    resting = setTimeout(lift, RESTING_TIME);
  };
  const end = (event?: Event) => {
    clearTimeout(resting);
    start = undefined;
    if (!isLifted) return;
    isLifted = false;
    // Otherwise a finger would press what it has dragged.
    if (event?.cancelable) event.preventDefault();
    getProps().onDrop(way);
  };
  const move = (event: Event, point?: Point) => {
    if (!start || !point) return;
    const [x, y] = [point.clientX - start.clientX, point.clientY - start.clientY];
    if (!isLifted && Math.hypot(x, y) <= TREMBLE) return;
    if (!isLifted && event.type === 'touchmove') {
      end();
      return;
    }
    if (!isLifted) {
      clearTimeout(resting);
      lift();
    }
    // Otherwise the page would scroll.
    if (event.cancelable) event.preventDefault();
    way = y;
    getProps().onMove(way);
  };

  view.addEventListener('touchstart', ({ touches }) => begin(touches[0]), { signal, passive: true });
  view.addEventListener('touchmove', (event) => move(event, event.touches[0]), { signal, passive: false });
  for (const name of ['touchend', 'touchcancel'] as const) view.addEventListener(name, end, { signal });

  view.addEventListener('mousedown', (event) => event.button === 0 && begin(event), { signal });
  window.addEventListener('mousemove', (event) => move(event, event), { signal });
  window.addEventListener('mouseup', end, { signal });
  // A picture or a link would be dragged instead, and a finger that rests would open their menu.
  for (const name of ['dragstart', 'contextmenu'] as const) {
    view.addEventListener(name, (event) => start && event.preventDefault(), { signal });
  }

  return () => {
    clearTimeout(resting);
    watch.abort();
  };
}
