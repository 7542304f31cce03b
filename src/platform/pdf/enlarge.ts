import { clamp } from '@/utils/numbers';

/** As on devices. */
const MAX_SCALE = 3;
/** Two fingers on a touchpad arrive as a wheel with the control key, in small steps. */
const TOUCHPAD_STRENGTH = 0.01;

interface Point {
  clientX: number;
  clientY: number;
}

/** Two fingers, the wheel with the control key and a double click set how many times as wide the content is. */
export function watchEnlarging(frame: HTMLElement, content: HTMLElement, signal: AbortSignal): void {
  let scale = 1;
  let distance = 0;

  /** What lies at the focus stays there. */
  const enlarge = (wanted: number, { clientX, clientY }: Point): void => {
    scale = clamp(wanted, 1, MAX_SCALE);
    const before = content.getBoundingClientRect();
    content.style.setProperty('--scale', String(scale));
    const after = content.getBoundingClientRect();
    const growth = after.width / before.width;
    frame.scrollBy(
      after.left - clientX + (clientX - before.left) * growth,
      after.top - clientY + (clientY - before.top) * growth,
    );
  };

  const pinch = (event: TouchEvent): void => {
    const [first, second] = event.touches;
    if (!first || !second) return;
    // Otherwise the browser would scroll.
    if (event.cancelable) event.preventDefault();
    const former = distance;
    distance = Math.hypot(first.clientX - second.clientX, first.clientY - second.clientY);
    if (event.type === 'touchstart' || !former) return;
    const middle = { clientX: (first.clientX + second.clientX) / 2, clientY: (first.clientY + second.clientY) / 2 };
    enlarge((scale * distance) / former, middle);
  };

  const options = { signal, passive: false };
  frame.addEventListener('touchstart', pinch, options);
  frame.addEventListener('touchmove', pinch, options);
  frame.addEventListener(
    'wheel',
    (event) => {
      if (!event.ctrlKey) return;
      event.preventDefault();
      enlarge(scale * Math.exp(-event.deltaY * TOUCHPAD_STRENGTH), event);
    },
    options,
  );
  frame.addEventListener('dblclick', (event) => enlarge(scale > 1 ? 1 : MAX_SCALE, event), options);
}
