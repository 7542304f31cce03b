import { isSafari } from '@/platform/device/isSafari';
import { getNavigation } from './getNavigation';
import type { SystemHistory } from './types';

// Each step that can be taken back has an entry in the browser's history, made when the step is taken: browsers skip
// entries that were made without a touch. A press of Back that comes while the page itself moves in that history can get
// lost. So entries whose step the app has taken back stay for now: the next steps use them again.

/** Milliseconds after which what is still there does not want to be taken back. */
const PATIENCE = 500;

/** Milliseconds after the last step when nobody is likely to press Back, so that needless entries can be left. */
const REST = 2000;

const getPosition = (): number => Number(globalThis.history?.state?.step ?? 0);

let steps: number | undefined;
let goBack = () => {};
let position = getPosition();
/** The farthest entry that is known. */
let end = position;
/** The entry that the browser was sent to and has yet to reach. */
let target: number | undefined;
/** Whether somebody has touched the page since the browser moved. */
let isTouched = false;
/** Whether the next touch will add the entries that are missing. */
let isWaiting = false;
let timer: ReturnType<typeof setTimeout> | undefined;

/** Escape stands for the back button. Alerts and windows keep it to themselves. */
function pressBack(): void {
  const press = new KeyboardEvent('keydown', { key: 'Escape', cancelable: true });
  let isLeft = false;
  const notice = () => {
    isLeft = !press.defaultPrevented;
  };
  document.addEventListener('keydown', notice, { capture: true });
  document.dispatchEvent(press);
  document.removeEventListener('keydown', notice, { capture: true });
  if (isLeft) goBack();
}

/**
 * By its number, "the entry before" can be a page before the app: a reload right after a step makes browsers forget the
 * step's entry. By its key such an entry is refused, and the one that is there takes its place.
 */
async function move(to: number): Promise<void> {
  const navigation = getNavigation();
  target = to;
  if (!navigation) {
    history.go(to - position);
    return;
  }
  const entry = navigation.entries()[(navigation.currentEntry?.index ?? 0) + to - position];
  try {
    const { committed, finished } = navigation.traverseTo(entry?.key ?? '');
    await Promise.all([committed, finished]);
  } catch (error) {
    // Otherwise the user has moved meanwhile, which the page hears of.
    if (!(error instanceof DOMException) || error.name !== 'InvalidStateError') return;
    end = to;
    history.replaceState({ ...history.state, step: to }, '');
  }
  // Browsers tell the page of its own move only after this.
  if (target === to) arrive();
}

function arrive(): void {
  position = getPosition();
  target = undefined;
  settle();
}

/** Makes the browser stand where the app does. */
function settle(): void {
  clearTimeout(timer);
  if (steps === undefined || target !== undefined || steps === position) return;
  if (steps < position || (position < end && !isTouched)) {
    void move(Math.min(steps, end));
    return;
  }
  // Safari's Back leaves an entry that was made without a touch together with the one before it, where that is not the
  // tab's first.
  isWaiting = isSafari() && !navigator.userActivation.isActive && history.length > 1;
  if (isWaiting) return;
  for (; position < steps; end = position) {
    position += 1;
    history.pushState({ ...history.state, step: position }, '');
  }
}

function settleSoon(): void {
  clearTimeout(timer);
  // By then any move is over.
  timer = setTimeout(arrive, (steps ?? 0) > position ? PATIENCE : REST);
}

function onMove({ state }: PopStateEvent): void {
  // After a page change inside a frame, Safari can go on giving the state of the entry that was left. Where there is
  // `navigation`, the difference means that the app has taken a step before it heard of its own move.
  if (!getNavigation() && state?.step !== history.state?.step) history.replaceState(state, '');
  // The word of an own move that is over, while the next one goes on.
  if (getNavigation() && target !== undefined && getPosition() === position) return;
  const former = Math.min(position, target ?? position);
  position = getPosition();
  target = undefined;
  isTouched = false;
  const presses = former - position;
  // The entries that are left lead nowhere.
  if (presses > 0 && steps === 0) history.go(-position - 1);
  else for (let press = 0; press < presses; press++) pressBack();
  settleSoon();
}

globalThis.addEventListener?.('popstate', onMove);
// Another page or a reload is on its way, perhaps for seconds: a move of this one would call it off.
globalThis.addEventListener?.('beforeunload', () => clearTimeout(timer));

function onTouch({ isTrusted }: Event): void {
  isTouched ||= isTrusted;
  if (isWaiting) settle();
}

// Screen readers may press without a pointer.
for (const type of ['pointerdown', 'keydown', 'click'])
  globalThis.addEventListener?.(type, onTouch, { capture: true, passive: true });

export const systemHistory: SystemHistory = {
  follow: (count, takeBack) => {
    goBack = takeBack;
    if (count === steps) return;
    steps = count;
    if (count > position && (isTouched || position === end)) settle();
    else settleSoon();
  },
};
