import { memo, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { TRStyledText, type TRStyledTextProps } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { TRButton } from '@/components/buttons/TRButton/TRButton';
import { cardButtonStyles } from '@/components/cards/TRCard/cardButtonStyles';
import { TRImage } from '@/components/media/TRImage/TRImage';
import { isRTLMode } from '@/i18n/direction';
import type { PackagedPicture } from '@/platform/pictures/types';
import { defaultColors } from '@/theme/colors';
import { Spacing } from '@/theme/Spacing';

interface TRCardImageProps {
  title?: string;
  subtitle?: string;
  /** The address of a picture, or one of the app's own. */
  image?: string | PackagedPicture;
  /** Takes the picture's place. */
  imageComponent?: ReactNode;
  imageWidth?: number;
  imageHeight?: number;
  onPress?: () => void;
  /** With it only the button can be pressed, not the whole card. */
  buttonTitle?: string;
  /** A small label in the upper corner where reading starts. */
  bannerTitle?: string;
  titleProps?: Partial<TRStyledTextProps>;
  subtitleProps?: Partial<TRStyledTextProps>;
  cardStyleContainer?: StyleProp<ViewStyle>;
  titleStyleContainer?: StyleProp<ViewStyle>;
  imageStyleContainer?: StyleProp<ViewStyle>;
  imageStyle?: StyleProp<ViewStyle>;
  testID?: string;
}

/** A text with a picture after it. */
export const TRCardImage = memo(function TRCardImage({
  title = '',
  subtitle = '',
  image = '',
  imageComponent,
  imageWidth = 95,
  imageHeight = 90,
  onPress,
  buttonTitle = '',
  bannerTitle = '',
  titleProps,
  subtitleProps,
  cardStyleContainer,
  titleStyleContainer,
  imageStyleContainer,
  imageStyle,
  testID = 'CardImage',
}: TRCardImageProps) {
  const press = () => onPress?.();
  const style = [cardButtonStyles.card, styles.card, cardStyleContainer];

  const content = (
    <>
      <View style={[styles.texts, titleStyleContainer]}>
        <TRStyledText type="title5" {...titleProps} style={[styles.title, titleProps?.style]}>
          {title}
        </TRStyledText>
        <TRStyledText type="s" {...subtitleProps}>
          {subtitle}
        </TRStyledText>
        {buttonTitle !== '' && (
          <TRButton
            text={buttonTitle}
            onPress={press}
            buttonTextProps={{ type: 'sBold' }}
            style={styles.button}
            testID={`${testID}-button`}
          />
        )}
      </View>
      <View
        style={[
          styles.picture,
          { width: imageWidth },
          isRTLMode() && styles.mirrored,
          buttonTitle !== '' && styles.centred,
          imageStyleContainer,
        ]}
      >
        {imageComponent ?? (
          <TRImage
            source={typeof image === 'string' ? { uri: image } : image}
            width={imageWidth}
            height={imageHeight}
            style={imageStyle}
          />
        )}
      </View>
      {bannerTitle !== '' && (
        <View style={styles.banner}>
          <TRStyledText type="xxsSemiBold" color={defaultColors.foundations.white}>
            {bannerTitle}
          </TRStyledText>
        </View>
      )}
    </>
  );

  if (buttonTitle) {
    return (
      <View style={style} testID={testID}>
        {content}
      </View>
    );
  }
  return (
    <TRTouchableOpacity role="button" onPress={press} style={style} testID={testID}>
      {content}
    </TRTouchableOpacity>
  );
});

const styles = StyleSheet.create({
  card: { flexDirection: 'row', overflow: 'hidden' },
  // The pictures have some room of their own beside them.
  texts: { flex: 1, justifyContent: 'center', padding: Spacing.PADDING, paddingEnd: Spacing.SMALLER_PADDING },
  title: { marginBottom: 4 },
  button: { alignSelf: 'flex-start', marginTop: 16 },
  picture: { alignItems: 'flex-end', justifyContent: 'flex-end' },
  centred: { justifyContent: 'center' },
  // The pictures are drawn for the right edge of the card, and are cut off there.
  mirrored: { alignItems: 'flex-start', transform: [{ scaleX: -1 }] },
  banner: {
    position: 'absolute',
    top: 0,
    start: 0,
    paddingHorizontal: 8,
    paddingVertical: 4,
    borderTopStartRadius: Spacing.BORDER_RADIUS,
    borderBottomEndRadius: Spacing.BORDER_RADIUS,
    backgroundColor: defaultColors.default.blue.secondary900,
  },
});
