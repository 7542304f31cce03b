import type { SystemHistory } from './types';

// Each step has an entry of its own, made when the step is taken: browsers skip entries that were made without a touch.

/** Milliseconds within which a step that was taken back has left the app. */
const PATIENCE = 500;

const getPosition = (): number => Number(globalThis.history?.state?.step ?? 0);

let steps = 0;
let goBack = () => {};
let position = getPosition();
/** The farthest entry that the browser holds. */
let end = position;
let isMoving = false;

/** Escape stands for the back button. */
function pressBack(): void {
  const press = new KeyboardEvent('keydown', { key: 'Escape', cancelable: true });
  if (document.dispatchEvent(press)) goBack();
}

/** Makes the browser stand where the app does. */
function settle(): void {
  if (isMoving || position === steps) return;
  if (position === end && steps > end) {
    position += 1;
    end = position;
    history.pushState({ ...history.state, step: position }, '');
    settle();
  } else {
    isMoving = true;
    history.go(Math.min(steps, end) - position);
  }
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
  // A window that must not close keeps its entry.
  setTimeout(settle, PATIENCE);
}

globalThis.addEventListener?.('popstate', onMove);

export const systemHistory: SystemHistory = {
  follow: (count, takeBack) => {
    steps = count;
    goBack = takeBack;
    settle();
  },
};
