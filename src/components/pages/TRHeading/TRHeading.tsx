import { memo } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { TRDivider } from '@/components/basics/TRDivider/TRDivider';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRImage } from '@/components/media/TRImage/TRImage';
import { device } from '@/platform/device';
import type { PictureSource } from '@/platform/pictures/types';
import { defaultColors } from '@/theme/colors';
import { FontType, type FontTypeName } from '@/theme/typography';

interface TRHeadingProps {
  image?: PictureSource;
  /** The side of its square. */
  imageSize?: number;
  imageStyle?: StyleProp<ViewStyle>;
  title?: string;
  /** Tablets take only the weight of it. */
  fontTypeTitle?: FontTypeName;
  subtitle?: string;
  subtitleContainerStyle?: StyleProp<ViewStyle>;
  testID?: string;
}

const isTablet = device.isTablet();
const { medium } = defaultColors.grey;

/** Opens a page: a large picture, a title, and a subtitle between two short lines. */
export const TRHeading = memo(function TRHeading({
  image,
  imageSize = isTablet ? 104 : 90,
  imageStyle,
  title = '',
  fontTypeTitle = isTablet ? FontType.XXL_Bold_24px : FontType.H1_Bold_20px,
  subtitle = '',
  subtitleContainerStyle,
  testID = '',
}: TRHeadingProps) {
  return (
    <View style={styles.box}>
      {image && <TRImage source={image} width={imageSize} height={imageSize} style={[styles.picture, imageStyle]} />}
      {title !== '' && (
        <TRStyledText
          role="heading"
          fontType={fontTypeTitle}
          color={defaultColors.default.blue.secondary900}
          align="center"
          style={[styles.title, isTablet && styles.large]}
          testID={`${testID}-title`}
        >
          {title}
        </TRStyledText>
      )}
      {subtitle !== '' && (
        <View style={subtitleContainerStyle}>
          <TRDivider maxWidth text={subtitle} color={medium} borderColor={medium} style={styles.subtitle} />
        </View>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  box: { alignSelf: 'stretch' },
  picture: { alignSelf: 'center', marginBottom: 40 },
  title: { marginBottom: 16 },
  large: { fontSize: 28, lineHeight: 36.4 },
  subtitle: { justifyContent: 'center' },
});
