import type { BackHandlerStatic } from 'react-native';

type Listener = Parameters<BackHandlerStatic['addEventListener']>[1];

/** The latest comes first, as on devices. */
let listeners: Listener[] = [];

function onKeyDown(event: KeyboardEvent): void {
  // Whoever composes a word ends that with Escape. In Safari it is over by then, and only the key's number tells.
  if (event.key !== 'Escape' || event.isComposing || event.keyCode === 229) return;
  if (listeners.some((listener) => listener(event))) event.preventDefault();
}

// On the way down: the toolkit's text fields let no key come up.
globalThis.document?.addEventListener('keydown', onKeyDown, { capture: true });

/** In a browser Escape stands for the back button. */
const BackHandler: BackHandlerStatic = {
  exitApp: () => undefined,
  addEventListener: (_, listener) => {
    listeners = [listener, ...listeners];
    return {
      remove: () => {
        listeners = listeners.filter((other) => other !== listener);
      },
    };
  },
};

export default BackHandler;
