import { useSyncExternalStore } from 'react';
import { Dimensions } from 'react-native';
import { useIsLandscape } from '@/platform/orientation/useScreenOrientation';
import { screen } from '@/platform/screen';
import { Metrics } from '@/theme/Metrics';

function subscribe(listener: () => void): () => void {
  const watch = Dimensions.addEventListener('change', listener);
  return () => watch.remove();
}

const getWidth = () => screen.getSize().width;
const getHeight = () => screen.getSize().height;

/** The size of the whole screen; `withoutStatusBar` leaves out the bar that stands at the side in landscape. */
export function useScreenDimensions(withoutStatusBar = false) {
  const isLandscape = useIsLandscape();
  const width = useSyncExternalStore(subscribe, getWidth);
  const screenHeight = useSyncExternalStore(subscribe, getHeight);

  const statusBar = withoutStatusBar && isLandscape ? Metrics.getStatusBarHeight() : 0;
  return { screenWidth: width - statusBar, screenHeight };
}
