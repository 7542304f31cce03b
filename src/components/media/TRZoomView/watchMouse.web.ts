import type { Point } from './place';
import type { WatchMouse } from './types';

/** How much one step of the wheel's way enlarges. Two fingers on a touchpad arrive as a wheel with smaller steps. */
const WHEEL_STRENGTH = 0.002;
const TOUCHPAD_STRENGTH = 0.01;

export const watchMouse: WatchMouse = (frame, { onWheel, onDoubleClick, isClick }) => {
  const element: unknown = frame;
  if (!(element instanceof HTMLElement)) return () => undefined;

  const toFocus = ({ clientX, clientY }: MouseEvent): Point => {
    const { left, top, width, height } = element.getBoundingClientRect();
    return { x: (clientX - left) / width - 0.5, y: (clientY - top) / height - 0.5 };
  };
  const end = new AbortController();
  const { signal } = end;
  element.addEventListener(
    'wheel',
    (event) => {
      const strength = event.ctrlKey ? TOUCHPAD_STRENGTH : WHEEL_STRENGTH;
      if (onWheel(Math.exp(-event.deltaY * strength), toFocus(event))) event.preventDefault();
    },
    // The toolkit's own listeners cannot keep the browser from zooming the whole page.
    { signal, passive: false },
  );
  element.addEventListener('dblclick', (event) => onDoubleClick(toFocus(event)), { signal });
  element.addEventListener(
    'click',
    (event) => {
      // A key makes one without a pointer.
      if (event.detail > 0 && !isClick()) event.stopPropagation();
    },
    { signal, capture: true },
  );
  return () => end.abort();
};
