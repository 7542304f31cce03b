import { NavigationContext } from '@react-navigation/native';
import { createContext, useContext, useEffect, useEffectEvent, useMemo, useRef } from 'react';
import { AppState } from 'react-native';
import { type Followed, useValue } from '@/utils/value';

/** True around what stands still for a moment, because a question lies over it. */
export const Interruption = createContext(false);

/** A call or another app lies over it. */
const isAppCovered = (): boolean => AppState.currentState === 'inactive' || AppState.currentState === 'background';

const appInFront: Followed<boolean> = {
  get: () => !isAppCovered(),
  subscribe: (listener) => {
    const watch = AppState.addEventListener('change', listener);
    return () => watch.remove();
  },
};

export const useIsAppInFront = (): boolean => useValue(appInFront);

/** For those that have to know it in a hidden tab, too: that is not drawn anew. */
export function useSight(): Followed<boolean> {
  // Sheets and dialogs stand outside of the navigator, and are always in focus.
  const navigation = useContext(NavigationContext);
  const isInterrupted = useContext(Interruption);
  return useMemo(
    () => ({
      get: () => !isInterrupted && appInFront.get() && (navigation?.isFocused() ?? true),
      subscribe: (listener) => {
        const ends = [
          appInFront.subscribe(listener),
          navigation?.addListener('focus', listener),
          navigation?.addListener('blur', listener),
        ];
        return () => {
          for (const end of ends) end?.();
        };
      },
    }),
    [navigation, isInterrupted],
  );
}

/** Whether somebody can see the page: no other one covers it, and the app is in front. */
export const useIsInSight = (): boolean => useValue(useSight());

/** Tells when something goes out of sight, and when it is back. */
export function useSightChange(isInSight: boolean, tell: (isInSight: boolean) => void): void {
  const wasInSight = useRef(isInSight);
  const follow = useEffectEvent(() => {
    if (isInSight !== wasInSight.current) tell(isInSight);
    wasInSight.current = isInSight;
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: Told of each change.
  useEffect(() => follow(), [isInSight]);
}
