import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { useMediaWidth } from '@/components/hooks/useMediaWidth';
import { getImageSourceSize, getPictureAddress } from '@/platform/pictures';
import { logSizeError } from '@/platform/pictures/logSizeError';
import { PictureView } from '@/platform/pictures/PictureView';
import type { PictureSource, PictureViewProps } from '@/platform/pictures/types';
import { getErrorMessage } from '@/utils/errors';
import { combineStyles } from '@/utils/styles';

interface TRImprovedImageProps extends Omit<PictureViewProps, 'source'> {
  source?: PictureSource;
  /** Wider than this the picture never gets. By default the screen decides. */
  mediaMaxWidth?: number;
}

const NO_PICTURE = { uri: '' };

/** A picture whose height follows from its own proportions. */
export function TRImprovedImage({
  source = NO_PICTURE,
  mediaMaxWidth = 0,
  resizeMode = 'contain',
  style,
  ...props
}: TRImprovedImageProps) {
  const uri = getPictureAddress(source);
  /** Height over width, 0 where it cannot be had. */
  const [measured, setMeasured] = useState({ uri: '', ratio: 0 });

  const fail = useEffectEvent((error: unknown) => {
    logSizeError(error);
    props.onError?.({ error: getErrorMessage(error) });
    props.onLoadEnd?.();
  });
  useEffect(() => {
    if (!uri) return;
    let isCurrent = true;
    const measure = (ratio: number) => isCurrent && setMeasured({ uri, ratio });
    getImageSourceSize(
      uri,
      (width, height) => measure(height / width),
      (error) => {
        if (!isCurrent) return;
        measure(0);
        fail(error);
      },
    );
    return () => {
      isCurrent = false;
    };
  }, [uri]);

  const screenLimit = useMediaWidth();
  const limit = mediaMaxWidth > 0 ? mediaMaxWidth : screenLimit;
  const { width: ownWidth } = combineStyles(style) ?? {};
  const width = typeof ownWidth === 'number' && ownWidth > 0 ? Math.min(ownWidth, limit) : limit;

  if (uri && !measured.ratio) {
    return <View style={[styles.waiting, style, { width }]}>{measured.uri !== uri && <TRLoader cover />}</View>;
  }
  const height = uri ? { height: width * measured.ratio } : undefined;
  return <PictureView {...props} source={source} resizeMode={resizeMode} style={[style, { width }, height]} />;
}

/** Room for the loader. */
const styles = StyleSheet.create({ waiting: { minHeight: 20 } });
