import type { SystemHistory } from './types';

// Each step that can be taken back has an entry in the browser's history, made when the step is taken: browsers skip
// entries that were made without a touch.

/** Milliseconds after which what is still there does not want to be taken back. */
const PATIENCE = 500;

const getPosition = (): number => Number(globalThis.history?.state?.step ?? 0);

let steps: number | undefined;
let goBack = () => {};
let position = getPosition();
/** The farthest entry that is known. */
let end = position;
/** Whether the browser is on its way to an entry that it was sent to. */
let isMoving = false;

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
async function move(by: number): Promise<void> {
  const { navigation } = globalThis;
  if (!navigation) {
    history.go(by);
    return;
  }
  const entry = navigation.entries()[(navigation.currentEntry?.index ?? 0) + by];
  try {
    const { committed, finished } = navigation.traverseTo(entry?.key ?? '');
    await Promise.all([committed, finished]);
  } catch (error) {
    // Otherwise the user has moved meanwhile, which the page hears of.
    if (!(error instanceof DOMException) || error.name !== 'InvalidStateError') return;
    isMoving = false;
    position += by;
    end = position;
    history.replaceState({ ...history.state, step: position }, '');
    settle();
  }
}

/** Makes the browser stand where the app does. */
function settle(): void {
  if (steps === undefined || isMoving) return;
  for (; position === end && steps > end; position = end) {
    end += 1;
    history.pushState({ ...history.state, step: end }, '');
  }
  if (position === steps) return;
  isMoving = true;
  void move(Math.min(steps, end) - position);
}

function onMove(): void {
  const former = position;
  position = getPosition();
  if (isMoving) {
    isMoving = false;
    settle();
    return;
  }
  for (let step = former; step > position; step--) pressBack();
  setTimeout(settle, PATIENCE);
}

globalThis.addEventListener?.('popstate', onMove);

export const systemHistory: SystemHistory = {
  follow: (count, takeBack) => {
    goBack = takeBack;
    if (count === steps) return;
    steps = count;
    settle();
  },
};
