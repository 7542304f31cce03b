import { StyleSheet, View } from 'react-native';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { useMediaWidth } from '@/components/hooks/useMediaWidth';
import { usePictureRatio } from '@/components/hooks/usePictureRatio';
import { getPictureAddress } from '@/platform/pictures';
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
  const ratio = usePictureRatio(uri, (error) => {
    props.onError?.({ error: getErrorMessage(error) });
    props.onLoadEnd?.();
  });

  const screenLimit = useMediaWidth();
  const limit = mediaMaxWidth > 0 ? mediaMaxWidth : screenLimit;
  const { width: ownWidth } = combineStyles(style) ?? {};
  const width = typeof ownWidth === 'number' && ownWidth > 0 ? Math.min(ownWidth, limit) : limit;

  if (uri && !ratio) {
    return <View style={[styles.waiting, style, { width }]}>{ratio === undefined && <TRLoader cover />}</View>;
  }
  const height = ratio ? { height: width * ratio } : undefined;
  return <PictureView {...props} source={source} resizeMode={resizeMode} style={[style, { width }, height]} />;
}

/** Room for the loader. */
const styles = StyleSheet.create({ waiting: { minHeight: 20 } });
