import type { KeyboardEvent, MouseEvent, TouchEvent } from 'react';
import { TouchableHighlight, TouchableOpacity, TouchableWithoutFeedback } from 'react-native';
import { isSafari } from '@/platform/device/isSafari';
import { Metrics } from '@/theme/Metrics';
import type { Touchables } from './types';

type Position = Pick<Touch, 'clientX' | 'clientY'>;

const CONTROLS = 'a, button, input, select, textarea, [tabindex="0"]:not([data-scrolls])';
const AREA = 'press-area';
const SWITCHED_BY_SPACE = ['checkbox', 'radio', 'switch', 'tab'].map((role) => `div[role="${role}"]`).join();

/** Neighbours stand closer together than their areas are wide. Then a press belongs to the one that is seen there. */
function findNeighbour(area: Element, { clientX, clientY }: Position): HTMLElement | undefined {
  const seen = document.elementsFromPoint(clientX, clientY).find((element) => !element.classList.contains(AREA));
  const control = seen?.closest<HTMLElement>(CONTROLS);
  return control && !control.contains(area) ? control : undefined;
}

function passTouchOn(event: TouchEvent): void {
  const touches = [...event.nativeEvent.changedTouches];
  const neighbour = touches[0] && findNeighbour(event.currentTarget, touches[0]);
  if (!neighbour) return;
  event.stopPropagation();
  neighbour.dispatchEvent(new globalThis.TouchEvent(event.type, { bubbles: true, touches, changedTouches: touches }));
}

function passPressOn(event: MouseEvent): void {
  const neighbour = findNeighbour(event.currentTarget, event);
  if (!neighbour) return;
  event.stopPropagation();
  // Otherwise the focus comes here.
  event.preventDefault();
  neighbour.focus({ preventScroll: true });
  neighbour.dispatchEvent(new globalThis.MouseEvent(event.type, event.nativeEvent));
}

/** Milliseconds after the release in which a browser may still make a click of a touch. */
const CLICK_DELAY = 300;

function refuse(event: Event): void {
  event.preventDefault();
  event.stopPropagation();
}

/** The click would also reach what the long press has opened under the finger. */
function ignoreClick(): void {
  const end = () => document.removeEventListener('click', refuse, { capture: true });
  document.addEventListener('click', refuse, { capture: true });
  document.addEventListener('pointerup', () => setTimeout(end, CLICK_DELAY), { capture: true, once: true });
  // The next press has a click of its own.
  for (const type of ['pointerdown', 'keydown']) document.addEventListener(type, end, { capture: true, once: true });
}

const HELD: object = { dataSet: { held: true } };

// Unless something around it forbids to select, as a list does that is pulled.
const READABLE: object = {
  cursor: 'auto',
  userSelect: 'auto',
  // Safari's own name. There, a finger that rests would select as well.
  ...(globalThis.navigator?.maxTouchPoints === 0 && { WebkitUserSelect: 'inherit' }),
};

/** Whatever calls a menu elsewhere. */
const isMenuKey = ({ key, shiftKey }: KeyboardEvent): boolean => key === 'ContextMenu' || (key === 'F10' && shiftKey);

/** On the touchable itself, and not on what lies inside. */
const isOwnEnter = ({ key, target, currentTarget }: KeyboardEvent): boolean =>
  key === 'Enter' && target === currentTarget;

/** The toolkit has its own listener for keys that go down, and takes no other beside it. */
const takeKeys = (onPress: () => void, isArea: boolean): object => ({
  onKeyDownCapture: (event: KeyboardEvent) => {
    if (!isMenuKey(event) && !(isArea && isOwnEnter(event))) return;
    event.preventDefault();
    // The toolkit would take an Enter key that stays down for a second long press.
    event.stopPropagation();
    if (!event.repeat) onPress();
  },
});

export const touchables: Touchables = {
  // Browsers tell every element of a press, whoever handles the gestures around it.
  gestures: {
    Opacity: TouchableOpacity,
    Highlight: TouchableHighlight,
    WithoutFeedback: (props) => <TouchableWithoutFeedback {...props} />,
  },
  takeLongPress: (onLongPress, isArea) => ({
    ...HELD,
    ...takeKeys(onLongPress, isArea),
    onLongPress: (event) => {
      ignoreClick();
      onLongPress(event);
    },
  }),
  areaStyle: READABLE,
  tellChosen: (isChosen) => ({ 'aria-pressed': isChosen }),
  // A line around the frame, half of it outside. Unlike a larger box it gives a list nothing more to scroll.
  pressArea: (
    <svg
      aria-hidden="true"
      style={{ position: 'absolute', inset: 0, width: '100%', height: '100%', overflow: 'visible' }}
      onTouchStart={passTouchOn}
      onMouseDown={passPressOn}
      onClick={passPressOn}
    >
      <rect
        className={AREA}
        width="100%"
        height="100%"
        fill="none"
        stroke="transparent"
        strokeWidth={2 * Metrics.HIT_SLOP.top}
      />
    </svg>
  ),
};

const isHeld = (event: Event): boolean =>
  event.composedPath().some((place) => place instanceof HTMLElement && place.dataset.held);

let isMouseDown = false;
globalThis.document?.addEventListener(
  'pointerdown',
  ({ pointerType }) => {
    isMouseDown = pointerType === 'mouse';
  },
  { capture: true },
);

// Some texts within can be selected, and end the press that way. A finger that rests on them holds what lies around.
globalThis.document?.addEventListener('selectstart', (event) => {
  if (!isMouseDown && isHeld(event)) event.preventDefault();
});
globalThis.document?.addEventListener('contextmenu', (event) => {
  // Not every browser tells it of this event.
  const isByMouse = 'pointerType' in event ? event.pointerType === 'mouse' : isMouseDown;
  if (!isByMouse && isHeld(event)) event.preventDefault();
});

// Safari lets a drag begin on what cannot be selected, and marks the texts that it passes. To other browsers, the
// fields within cannot be selected either.
globalThis.document?.addEventListener('selectstart', (event) => {
  const { target } = event;
  const element = target instanceof Element ? target : target instanceof Node && target.parentElement;
  if (isSafari() && element && getComputedStyle(element).webkitUserSelect === 'none') event.preventDefault();
});

const DIRECTIONS = new Map([
  ['ArrowLeft', -1],
  ['ArrowRight', 1],
]);

// A page's own tabs open at once. The app's lead to other pages, and wait for a press.
globalThis.document?.addEventListener('keydown', (event) => {
  const { key, target, altKey, ctrlKey, metaKey } = event;
  const direction = DIRECTIONS.get(key);
  if (!direction || altKey || ctrlKey || metaKey) return;
  if (!(target instanceof HTMLElement) || !target.matches('[role="tab"]')) return;
  const tabs = [...(target.closest('[role="tablist"]')?.querySelectorAll<HTMLElement>('[role="tab"]') ?? [])];
  const step = getComputedStyle(target).direction === 'rtl' ? -direction : direction;
  const next = tabs.at((tabs.indexOf(target) + step) % tabs.length);
  event.preventDefault();
  next?.focus();
  if (next?.closest('[role="main"]')) next.click();
});

// The toolkit leaves the Enter key on links to the browser, which knows only those with an address.
globalThis.document?.addEventListener(
  'keydown',
  (event) => {
    const { key, target, repeat } = event;
    if (key === 'Enter' && !repeat && target instanceof HTMLElement && target.matches('[role="link"]:not(a)'))
      target.click();
  },
  { capture: true },
);

// The toolkit answers the space key only on buttons.
globalThis.document?.addEventListener('keydown', (event) => {
  const { key, target, repeat } = event;
  if (key !== ' ' || !(target instanceof HTMLElement) || !target.matches(SWITCHED_BY_SPACE)) return;
  event.preventDefault();
  if (!repeat) target.click();
});
