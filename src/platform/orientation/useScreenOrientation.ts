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
