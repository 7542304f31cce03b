import { useEffectEvent, useLayoutEffect } from 'react';
import { BackHandler } from 'react-native';
import { createWishes, useWish } from '@/components/hooks/latestWish';
import { fullscreen } from '@/platform/fullscreen';
import { EVENTS, EventBus } from '@/services/EventBus';

/** The notice about the network covers no film that fills the screen. */
const hiddenNotice = createWishes<boolean>((isHidden = false) => EventBus.emit(EVENTS.REMOVE_NO_CONNECTION, isHidden));

/** What belongs to a film that fills the screen: all of the system's screen, and the ways back. */
export function useFullscreen(isFullscreen: boolean, exit: () => void): void {
  useWish(hiddenNotice, isFullscreen);
  const leave = useEffectEvent(exit);

  useLayoutEffect(() => {
    if (!isFullscreen) return;
    // Registered when the full screen begins, it comes before the page's own.
    const back = BackHandler.addEventListener('hardwareBackPress', () => {
      leave();
      return true;
    });
    const stopWatching = fullscreen.onLeft(() => leave());
    void fullscreen.enter();
    return () => {
      back.remove();
      stopWatching();
      fullscreen.leave();
    };
  }, [isFullscreen]);
}
