import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRTouchableWithoutFeedback } from '@/components/basics/TRTouchableWithoutFeedback/TRTouchableWithoutFeedback';
import { useScreenDimensions } from '@/components/hooks/useScreenDimensions';
import { TRImage } from '@/components/media/TRImage/TRImage';
import { ZoomablePicture } from '@/components/media/ZoomablePicture/ZoomablePicture';
import { CloseCross } from '@/components/overlays/Dialog/CloseCross';
import { Layer } from '@/components/overlays/Layers/Layer';
import { t } from '@/i18n/i18n';
import { defaultColors } from '@/theme/colors';
import { Spacing } from '@/theme/Spacing';
import type { AdditionalOptions } from './types';

interface PinchableImageProps {
  imageUrl?: string;
  /** What the picture shows, for screen readers. */
  label?: string;
  /** Begins with the picture on the whole screen. */
  isPinched?: boolean;
  additionalOptions: AdditionalOptions;
}

function getSize(options: AdditionalOptions, screenWidth: number) {
  const { isDnD, isFullWidth, isPropositionLayout, hasImageInHtml, hasTextInHtml } = options;
  if (isDnD) return { width: hasTextInHtml ? 60 : screenWidth / 2 - 80, height: 60 };
  const isAlone = hasImageInHtml && !hasTextInHtml && isPropositionLayout;
  return { width: isFullWidth || isAlone ? screenWidth - 95 : 120, height: 120 };
}

/** A picture that opens on the whole screen. */
export function PinchableImage({ imageUrl = '', label, isPinched = false, additionalOptions }: PinchableImageProps) {
  const [isOpen, setOpen] = useState(isPinched);
  const { screenWidth } = useScreenDimensions();
  const { textAlign = 'center' } = additionalOptions;
  const isSmall = additionalOptions.isDnD && additionalOptions.hasTextInHtml;
  const source = { uri: imageUrl };
  const name = label || t('image');
  const close = () => setOpen(false);
  return (
    <>
      <TRTouchableWithoutFeedback
        role="button"
        aria-label={name}
        onPress={() => setOpen(!isOpen)}
        testID="pinchable-image"
      >
        <View style={[styles.frame, textAlign === 'center' && styles.centred, getSize(additionalOptions, screenWidth)]}>
          <TRImage
            source={source}
            width="100%"
            height="100%"
            resizeMode="contain"
            placeholderIconName="fa-solid fa-image"
            placeholderIconSize={24}
            shouldDisplayPlaceholderOnError
          />
          <View style={[styles.badge, isSmall && styles.smallBadge]}>
            <TRIcon
              name="fa-solid fa-arrow-up-right-and-arrow-down-left-from-center"
              size={isSmall ? 14 : 20}
              color={defaultColors.foundations.white}
            />
          </View>
        </View>
      </TRTouchableWithoutFeedback>
      {isOpen && (
        <Layer name="dialogs" onBack={close} label={name}>
          <SafeAreaView style={styles.viewer}>
            <View style={styles.bar}>
              <CloseCross size={20} onPress={close} testID="pinchable-image-close" />
            </View>
            <ZoomablePicture source={source} label={name} />
          </SafeAreaView>
        </Layer>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  frame: {
    maxWidth: '100%',
    flexShrink: 1,
    marginHorizontal: Spacing.SMALLER_PADDING,
    marginVertical: 5,
    borderRadius: 5,
    overflow: 'hidden',
    backgroundColor: defaultColors.domoscio.surface.disabledGrey,
  },
  // What stands beside it takes the room first.
  centred: { marginHorizontal: 'auto' },
  badge: {
    position: 'absolute',
    top: 10,
    end: 5,
    alignItems: 'center',
    justifyContent: 'center',
    width: 40,
    height: 40,
    borderRadius: 5,
    backgroundColor: 'rgba(16,63,75,0.3)',
  },
  smallBadge: { width: 30, height: 30 },
  viewer: { flex: 1, backgroundColor: defaultColors.foundations.white },
  bar: { alignItems: 'flex-end', padding: Spacing.NORMAL_PADDING },
});
