import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { BoostBackgroundIllustration } from '@/illustrations/BoostBackgroundIllustration';
import { device } from '@/platform/device';

interface BackgroundPicturesProps {
  /** Points below the upper edge, above the lower one, and past the side where reading ends. */
  top: number;
  bottom: number;
  beyond: number;
}

const isTablet = device.isTablet();
const UPPER = isTablet ? { width: 140, height: 210 } : { width: 125, height: 130 };
const LOWER = isTablet ? { width: 300, height: 370 } : { width: 215, height: 225 };

/** Two marks of the boost, partly past the edges. Their parent's content lies over them. */
export const BackgroundPictures = ({ top, bottom, beyond }: BackgroundPicturesProps) => (
  <View aria-hidden style={styles.ground}>
    <View style={[styles.picture, { top, start: -30 }]}>
      <BoostBackgroundIllustration {...UPPER} />
    </View>
    <View style={[styles.picture, { bottom, end: -beyond }]}>
      <BoostBackgroundIllustration {...LOWER} />
    </View>
  </View>
);

/** Where the choice of time has its lower one. */
export function useLowerPlace(): number {
  const { width, height } = useWindowDimensions();
  return isTablet && height > width ? height / 3 - 50 : 30;
}

const styles = StyleSheet.create({
  ground: { ...StyleSheet.absoluteFill, overflow: 'hidden', pointerEvents: 'none' },
  picture: { position: 'absolute' },
});
