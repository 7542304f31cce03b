import { useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';

/**
 * Does the work when its reason has stood for so many milliseconds. Another reason begins the pause anew, and so does the
 * return of a learner who was elsewhere when it ended.
 */
export function usePause(reason: string | boolean, pause: number, work: () => void): void {
  const navigation = useNavigation();

  const end = useEffectEvent(() => {
    if (navigation.isFocused()) work();
  });
  useEffect(() => {
    if (!reason) return;
    let timer: ReturnType<typeof setTimeout>;
    const begin = () => {
      clearTimeout(timer);
      timer = setTimeout(() => end(), pause);
    };
    begin();
    // A hidden tab is not drawn again: only this event tells that somebody is back.
    const unsubscribe = navigation.addListener('focus', begin);
    return () => {
      clearTimeout(timer);
      unsubscribe();
    };
  }, [reason, pause, navigation]);
}
