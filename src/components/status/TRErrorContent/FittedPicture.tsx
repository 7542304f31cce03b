import { type ComponentType, Suspense } from 'react';
import { StyleSheet, View } from 'react-native';
import type { PictureProps } from '@/illustrations/Picture';
import { device } from '@/platform/device';

interface FittedPictureProps {
  Image: ComponentType<PictureProps>;
  width: number;
  height: number;
}

/** A picture that keeps its proportions, and gives way where texts and buttons need the room. */
export function FittedPicture({ Image, width, height }: FittedPictureProps) {
  const limits = device.isTablet() ? undefined : { maxWidth: width, maxHeight: height };
  return (
    <Suspense fallback={<View style={[styles.picture, { width, height }]} />}>
      <Image width={width} height={height} resizeMode="contain" style={[styles.picture, limits]} />
    </Suspense>
  );
}

const styles = StyleSheet.create({
  picture: { flexShrink: 1, minHeight: 0 },
});
