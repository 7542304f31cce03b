import { useLayoutEffect, useSyncExternalStore } from 'react';
import { View } from 'react-native';
import { useKeyboard } from '@/platform/keyboard';
import type { AboveKeyboard as Contract } from './types';

function subscribe(listener: () => void): () => void {
  globalThis.visualViewport?.addEventListener('scroll', listener);
  return () => globalThis.visualViewport?.removeEventListener('scroll', listener);
}

/** The field in which somebody types and, as far as there is room, the button that ends its form. */
function showField(): void {
  const field = document.activeElement;
  for (const element of [field?.closest('form')?.lastElementChild, field])
    element?.scrollIntoView({ block: 'nearest' });
}

/** How far the browser has moved the page up, to show the field in which somebody types. */
function getWay(): number {
  const { offsetTop = 0, scale = 1 } = globalThis.visualViewport ?? {};
  // Whoever has enlarged the page moves it by hand.
  return scale === 1 ? offsetTop : 0;
}

export const AboveKeyboard: Contract = ({ style, ...props }) => {
  const { isKeyboardOpened, keyboardSpace } = useKeyboard();
  // Whoever asks has the browser lay out the page.
  const way = useSyncExternalStore(subscribe, () => (isKeyboardOpened ? getWay() : 0));

  // The browser has looked for the field before there was less room.
  useLayoutEffect(() => {
    if (isKeyboardOpened) showField();
  }, [isKeyboardOpened]);

  const place = { paddingBottom: keyboardSpace, transform: [{ translateY: way }] };
  return <View {...props} style={[style, isKeyboardOpened && place]} />;
};
