import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { TRButton } from '@/components/buttons/TRButton/TRButton';
import { TRImprovedImage } from '@/components/media/TRImprovedImage/TRImprovedImage';
import { t } from '@/i18n/i18n';
import { getPictureAddress } from '@/platform/pictures';
import { PictureView } from '@/platform/pictures/PictureView';
import type { PictureViewProps } from '@/platform/pictures/types';
import { defaultColors } from '@/theme/colors';
import { type BoxProps, takeBox } from './boxStyle';
import { PictureWithLoader } from './PictureWithLoader';
import { Placeholder, type PlaceholderProps } from './Placeholder';
import { type Shown, useShown } from './useShown';

export interface TRImageProps extends BoxProps, PlaceholderProps, PictureViewProps {
  /** Covers the picture with a loader until it is there, and lets it be pressed. */
  shouldDisplayLoader?: boolean;
  /** Needs `shouldDisplayLoader`. */
  onPress?: () => void;
  /** Needs `shouldDisplayLoader`. The height then follows from the picture's own proportions. */
  shouldAdjustImages?: boolean;
  /** Of an adjusted picture. */
  mediaMaxWidth?: number;
  shouldDisplayPlaceholderOnError?: boolean;
  /** Offers a button on that placeholder. */
  shouldDisplayTryAgain?: boolean;
}

const MAX_RETRIES = 3;

/**
 * Every picture from a server or a download. Rows that lists use again for other records give it a `recyclingKey`:
 * without one, a downloaded picture is taken for the copy of the remote one before it.
 */
export function TRImage(props: TRImageProps) {
  const [shown, change] = useShown(props);
  return <Drawing shown={shown} change={change} />;
}

interface DrawingProps {
  shown: Shown<TRImageProps>;
  change: (change: 'failed' | 'retried') => void;
}

const Drawing = memo(function Drawing({ shown, change }: DrawingProps) {
  const { box, others } = takeBox(shown.props);
  const {
    placeholderIconName,
    placeholderIconSize,
    placeholderBackgroundColor = defaultColors.grey.light,
    shouldDisplayLoader = false,
    onPress,
    shouldAdjustImages = false,
    mediaMaxWidth,
    shouldDisplayPlaceholderOnError = false,
    shouldDisplayTryAgain = false,
    style,
    onError,
    ...picture
  } = others;

  if (placeholderIconName && !getPictureAddress(picture.source)) {
    return (
      <Placeholder
        picture={picture}
        box={box}
        style={[{ backgroundColor: placeholderBackgroundColor }, style]}
        iconName={placeholderIconName}
        iconSize={placeholderIconSize}
      />
    );
  }

  if (shown.hasFailed && shouldDisplayPlaceholderOnError) {
    return (
      <Placeholder
        picture={picture}
        box={box}
        style={[style, styles.broken]}
        iconName={placeholderIconName ?? 'fa-solid fa-graduation-cap'}
        iconSize={placeholderIconSize}
      >
        {shouldDisplayTryAgain && shown.retries < MAX_RETRIES && (
          <TRButton text={t('try_again')} testID="image-reload-button" onPress={() => change('retried')} />
        )}
      </Placeholder>
    );
  }

  const view: PictureViewProps = {
    ...picture,
    style: [box, style],
    onError: (event) => {
      change('failed');
      onError?.(event);
    },
  };
  if (!shouldDisplayLoader) return <PictureView key={shown.viewKey} {...view} />;
  if (shouldAdjustImages) return <TRImprovedImage key={shown.viewKey} {...view} mediaMaxWidth={mediaMaxWidth} />;
  return <PictureWithLoader key={shown.viewKey} {...view} onPress={onPress} />;
});

const styles = StyleSheet.create({ broken: { gap: 12, backgroundColor: defaultColors.placeholder.placeholder } });
