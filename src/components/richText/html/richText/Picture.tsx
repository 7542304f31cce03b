import { useContext, useState } from 'react';
import { View } from 'react-native';
import { TRTouchableWithoutFeedback } from '@/components/basics/TRTouchableWithoutFeedback/TRTouchableWithoutFeedback';
import { TRImage } from '@/components/media/TRImage/TRImage';
import { t } from '@/i18n/i18n';
import { NavigationService } from '@/utils/navigation/NavigationService';
import type { TagProps } from '../types';
import { OptionsContext } from './options';

/** Also while the real one is unknown. */
const DEFAULT_HEIGHT = 100;

const isShare = (size: unknown): boolean => typeof size === 'string' && size.endsWith('%');

/** Shares count from a width that nobody here knows. */
function withoutShares({ width, maxWidth, height, ...style }: TagProps['style']) {
  return {
    ...style,
    ...(!isShare(width) && { width }),
    ...(!isShare(maxWidth) && { maxWidth }),
    height: !height || isShare(height) ? DEFAULT_HEIGHT : height,
  };
}

export function Picture({ node, style }: TagProps) {
  const { width, isQuizStep, shouldAdjustImages, shouldNavigateToImageOnPress } = useContext(OptionsContext);
  /** Lists, tables and captions leave less than the text has. */
  const [room, setRoom] = useState(width);
  const { src: uri = '', alt } = node.attribs;
  const source = { uri };
  const box = withoutShares(style);

  const picture = (
    <View onLayout={({ nativeEvent }) => setRoom(nativeEvent.layout.width)}>
      {shouldAdjustImages ? (
        <TRImage
          source={source}
          style={box}
          shouldDisplayLoader
          shouldAdjustImages
          // Without a limit of the text the screen sets one.
          mediaMaxWidth={isQuizStep ? 0 : Math.min(width, room)}
          aria-label={alt}
        />
      ) : (
        <TRImage source={source} style={[{ width, maxWidth: '100%' }, box]} resizeMode="contain" aria-label={alt} />
      )}
    </View>
  );
  if (!shouldNavigateToImageOnPress) return picture;
  return (
    <TRTouchableWithoutFeedback
      onPress={() => NavigationService.navigate('Image', { source })}
      role="button"
      aria-label={alt || t('image')}
      testID="html-image-button"
    >
      {picture}
    </TRTouchableWithoutFeedback>
  );
}
