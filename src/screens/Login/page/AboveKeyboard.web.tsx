import { useLayoutEffect, useSyncExternalStore } from 'react';
import { View } from 'react-native';
import { useKeyboard } from '@/platform/keyboard';
import type { AboveKeyboard as Contract } from './types';

function subscribe(listener: () => void): () => void {
  globalThis.visualViewport?.addEventListener('scroll', listener);
  return () => globalThis.visualViewport?.removeEventListener('scroll', listener);
}

/** How far the browser has moved the page up, to show the field in which somebody types. */
const getWay = (): number => globalThis.visualViewport?.offsetTop ?? 0;

export const AboveKeyboard: Contract = ({ style, ...props }) => {
  const { isKeyboardOpened, keyboardSpace } = useKeyboard();
  const way = useSyncExternalStore(subscribe, getWay, getWay);

  // The browser has looked for the field before there was less room.
  useLayoutEffect(() => {
    if (isKeyboardOpened) document.activeElement?.scrollIntoView({ block: 'nearest' });
  }, [isKeyboardOpened]);

  const place = { paddingBottom: keyboardSpace, transform: [{ translateY: way }] };
  return <View {...props} style={[style, isKeyboardOpened && place]} />;
};
