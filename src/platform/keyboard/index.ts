import { useEffect, useState } from 'react';
import { keyboard } from './system';

/** Follows the keyboard on the screen. Once it has closed, `keyboardSpace` still tells the height that it had. */
export function useKeyboard() {
  const [isKeyboardOpened, setOpened] = useState(false);
  const [keyboardSpace, setSpace] = useState(0);

  useEffect(
    () =>
      keyboard.watch((space) => {
        setOpened(space !== undefined);
        if (space !== undefined) setSpace(space);
      }),
    [],
  );

  return { isKeyboardOpened, keyboardSpace, closeKeyboard: keyboard.close };
}
