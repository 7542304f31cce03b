import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import type { FocusEvent } from 'react-native';
import { focus } from '@/platform/focus';

/** In milliseconds. */
const INTERVAL = 8000;

/** Calls the latest `turn` again and again, each start from the beginning. */
function createPlay() {
  let turn = () => {};
  let timer: ReturnType<typeof setInterval>;
  const stop = () => clearInterval(timer);
  return {
    setTurn(latest: () => void): void {
      turn = latest;
    },
    stop,
    start(): void {
      stop();
      timer = setInterval(() => turn(), INTERVAL);
    },
  };
}

/** Plays while the screen has the focus, but not while a finger or the keyboard is in the view that takes the result. */
export function useAutoplay(turn: () => void) {
  const navigation = useNavigation();
  const [play] = useState(createPlay);

  useEffect(() => play.setTurn(turn), [play, turn]);

  // A hidden tab is not drawn again: only these events tell of it.
  useEffect(() => {
    if (navigation.isFocused()) play.start();
    const watches = [navigation.addListener('focus', play.start), navigation.addListener('blur', play.stop)];
    return () => {
      play.stop();
      for (const unsubscribe of watches) unsubscribe();
    };
  }, [navigation, play]);

  const goOn = () => {
    if (navigation.isFocused()) play.start();
  };
  return {
    onTouchStart: play.stop,
    onTouchEnd: goOn,
    onTouchCancel: goOn,
    onFocus: (event: FocusEvent) => {
      if (focus.isByKeyboard(event)) play.stop();
    },
    // Whoever looks at another tab finds the card that the keyboard has reached.
    onBlur: () => !focus.isKept() && goOn(),
  };
}
