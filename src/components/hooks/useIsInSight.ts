import { useIsFocused } from '@react-navigation/native';
import { useSyncExternalStore } from 'react';
import { AppState } from 'react-native';

function subscribe(listener: () => void): () => void {
  const watch = AppState.addEventListener('change', listener);
  return () => watch.remove();
}

/** A call or another app lies over it. */
const isAppCovered = (): boolean => AppState.currentState === 'inactive' || AppState.currentState === 'background';

/** Whether somebody can see the page: no other one covers it, and the app is in front. */
export function useIsInSight(): boolean {
  const isCovered = useSyncExternalStore(subscribe, isAppCovered);
  return useIsFocused() && !isCovered;
}
