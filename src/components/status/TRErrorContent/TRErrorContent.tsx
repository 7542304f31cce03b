import { type ComponentType, lazy, memo } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRButton } from '@/components/buttons/TRButton/TRButton';
import type { PictureProps } from '@/illustrations/Picture';
import { device } from '@/platform/device';
import { Spacing } from '@/theme/Spacing';
import { FittedPicture } from './FittedPicture';
import { orNoPicture } from './orNoPicture';

interface TRErrorContentProps {
  Image?: ComponentType<PictureProps>;
  title?: string;
  subtitle?: string;
  hasButton?: boolean;
  buttonText?: string;
  buttonOnPress?: () => void;
  imageWidth?: number;
  imageHeight?: number;
}

const isTablet = device.isTablet();

const DefaultPicture = lazy(() =>
  orNoPicture(import('@/illustrations/ErrorContentIllustration').then((file) => file.ErrorContentIllustration)),
);

/** An empty state with a picture. */
export const TRErrorContent = memo(function TRErrorContent({
  Image = DefaultPicture,
  title,
  subtitle = '',
  hasButton = true,
  buttonText = '',
  buttonOnPress,
  imageWidth,
  imageHeight,
}: TRErrorContentProps) {
  const { width } = useWindowDimensions();

  return (
    <View style={styles.block}>
      <FittedPicture
        Image={Image}
        width={imageWidth || (isTablet ? 375 : width - 2 * Spacing.BIGGER_PADDING)}
        height={imageHeight || (isTablet ? 192 : 160)}
      />
      <TRStyledText type="mSemiBold" align="center" style={styles.title}>
        {title}
      </TRStyledText>
      {subtitle !== '' && <TRStyledText align="center">{subtitle}</TRStyledText>}
      {hasButton && buttonText !== '' && (
        <TRButton text={buttonText} onPress={buttonOnPress} style={styles.button} testID="error-content-button" />
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  block: { flex: 1, alignItems: 'center', justifyContent: 'center', paddingHorizontal: Spacing.NORMAL_PADDING },
  title: {
    marginTop: Spacing.BIGGER_PADDING,
    marginBottom: isTablet ? Spacing.NORMAL_PADDING : Spacing.SMALLER_PADDING,
  },
  button: { marginTop: Spacing.VERTICAL_PADDING },
});
