import { useSyncExternalStore } from 'react';
import { Dimensions } from 'react-native';
import { type Orientation, ScreenOrientation } from './ScreenOrientation';

function subscribe(listener: () => void): () => void {
  const watch = Dimensions.addEventListener('change', listener);
  return () => watch.remove();
}

/** Draws its component again when the window turns. */
export const useScreenOrientation = (): Orientation =>
  useSyncExternalStore(subscribe, ScreenOrientation.getScreenOrientation);

/** Whether the window is at least as wide as it is high. */
export const useIsLandscape = (): boolean => useScreenOrientation() === ScreenOrientation.LANDSCAPE;
