import { Image } from 'expo-image';
import { useEffectEvent, useLayoutEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { getPictureAddress } from '.';
import { CONTENT_FITS } from './contentFits';
import type { PictureView as Contract, PictureSource } from './types';

const LARGEST_SCALE = 3;

/** A packaged picture lies there in three sizes, a drawing in one. The bundler tells the smallest one's address. */
function findAddress(source: PictureSource): string {
  const packaged = typeof source === 'object' && !getPictureAddress(source) && source.uri;
  if (!packaged) return getPictureAddress(source);
  const scale = Math.min(Math.ceil(globalThis.devicePixelRatio), LARGEST_SCALE);
  return scale > 1 ? packaged.replace(/\.(?!svg$)\w+$/, `@${scale}x$&`) : packaged;
}

export const PictureView: Contract = ({
  source,
  resizeMode = 'cover',
  style,
  testID,
  onLayout,
  onLoadStart,
  'aria-label': label = '',
  ...props
}) => {
  const uri = findAddress(source);

  // The package never tells it here. A kept picture is loaded so soon that a later effect would come after its end.
  const start = useEffectEvent(() => onLoadStart?.());
  // Effects start again when a page comes back into view, and its pictures are there by then.
  const started = useRef('');
  useLayoutEffect(() => {
    if (uri && uri !== started.current) start();
    started.current = uri;
  }, [uri]);

  // The package gives the whole style to its box and again to the picture inside: margins and opacity count twice.
  return (
    <View style={[styles.frame, style]} testID={testID} onLayout={onLayout}>
      <Image
        draggable={false}
        {...props}
        // Each address has a view of its own, or one that is shown again never tells that it is loaded.
        key={uri}
        source={{ uri }}
        contentFit={CONTENT_FITS[resizeMode]}
        accessibilityLabel={label}
        style={StyleSheet.absoluteFill}
      />
    </View>
  );
};

const styles = StyleSheet.create({ frame: { overflow: 'hidden' } });
