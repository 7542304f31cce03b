import { type ReactNode, type Ref, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRTouchableWithoutFeedback } from '@/components/basics/TRTouchableWithoutFeedback/TRTouchableWithoutFeedback';
import { useMediaWidth } from '@/components/hooks/useMediaWidth';
import { TRImage } from '@/components/media/TRImage/TRImage';
import { TRZoomView, type Zoom } from '@/components/media/TRZoomView/TRZoomView';
import { t } from '@/i18n/i18n';
import { getPressPlace } from '@/platform/pressPlace';
import type { Place } from '@/platform/pressPlace/types';
import { LeftToRight } from '@/platform/textFields';

interface HotSpotPictureProps {
  ref: Ref<Zoom>;
  uri: string;
  /** Height over width, 0 where it could not be had. */
  ratio: number;
  disabled: boolean;
  /** Hears where the picture was pressed, if the press has a place. */
  onPress: (place?: Place) => void;
  /** Lie over the picture, and stay where they are when it is enlarged. */
  children: ReactNode;
}

/** Of the box in which a picture can be asked for again. */
const USUAL_RATIO = 2 / 3;

export function HotSpotPicture({ ref, uri, ratio, disabled, onPress, children }: HotSpotPictureProps) {
  const width = useMediaWidth();
  /** As the picture itself tells it once it is drawn, 0 after a failure. */
  const [drawnRatio, setDrawnRatio] = useState<number>();
  const size = { width, height: width * (ratio || drawnRatio || USUAL_RATIO) };
  const isThere = Boolean(drawnRatio ?? ratio);
  const canBePressed = isThere && !disabled;

  return (
    <TRZoomView
      ref={ref}
      ignoresDoubleClick
      style={size}
      overlay={isThere && <LeftToRight style={styles.marks}>{children}</LeftToRight>}
    >
      <TRImage
        source={{ uri }}
        {...size}
        shouldDisplayLoader
        placeholderIconName="fa-solid fa-image"
        placeholderIconSize={width / 4}
        shouldDisplayPlaceholderOnError
        shouldDisplayTryAgain
        onLoad={({ source }) => setDrawnRatio(source.height / source.width)}
        onError={() => setDrawnRatio(0)}
        aria-label={canBePressed ? undefined : t('image')}
        testID="imagehotspot_question_image"
      />
      {/* One of the kit that dims would take presses beside the picture, too. */}
      <TRTouchableWithoutFeedback
        {...(canBePressed
          ? { role: 'button', 'aria-label': t('image'), onPress: (event) => onPress(getPressPlace(event, size)) }
          : { accessible: false, focusable: false })}
        testID="imagehotspot_question_item"
      >
        <View style={[StyleSheet.absoluteFill, !canBePressed && styles.passive]} />
      </TRTouchableWithoutFeedback>
    </TRZoomView>
  );
}

const styles = StyleSheet.create({
  marks: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' },
  passive: { pointerEvents: 'none' },
});
