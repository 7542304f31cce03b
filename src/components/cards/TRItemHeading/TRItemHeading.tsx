import { memo } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRImage } from '@/components/media/TRImage/TRImage';
import type { PictureSource } from '@/platform/pictures/types';
import { defaultColors } from '@/theme/colors';
import type { IconName } from '@/theme/icons/names';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';

interface TRItemHeadingProps {
  /** May tell the side of the picture's square. */
  imageSource?: PictureSource & { imageSize?: number };
  title: string;
  subtitle: string;
  /** Follows the subtitle without a space, in the colour of mentions. */
  subtitleByParams?: string;
  /** Shown while the picture has no address. */
  iconName?: IconName;
  /** 0 shows the whole title. */
  titleNumberOfLines?: number;
  /** Denser. */
  isThreadHeader?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  testID?: string;
}

/** A picture beside a title and a subtitle. */
export const TRItemHeading = memo(function TRItemHeading({
  imageSource,
  title,
  subtitle,
  subtitleByParams,
  iconName = 'fa-solid fa-graduation-cap',
  titleNumberOfLines = 2,
  isThreadHeader = false,
  containerStyle,
  testID,
}: TRItemHeadingProps) {
  const imageSize = imageSource?.imageSize ?? 48;
  return (
    <View style={[styles.row, containerStyle]}>
      {imageSource && (
        <TRImage
          source={imageSource}
          width={imageSize}
          height={imageSize}
          borderRadius={Spacing.BORDER_RADIUS}
          placeholderIconName={iconName}
        />
      )}
      <View style={[styles.texts, isThreadHeader && styles.dense]}>
        <TRStyledText
          role="heading"
          type="title3"
          numberOfLines={titleNumberOfLines}
          testID={testID && `${testID}-title`}
        >
          {title}
        </TRStyledText>
        <TRStyledText type={isThreadHeader ? 'biggerSubtitle' : 'subtitle'} numberOfLines={2} fits>
          {subtitle}
          {subtitleByParams && (
            <TRStyledText type="biggerSubtitle" color={defaultColors.foundations.miscellaneous.clickableMention}>
              {subtitleByParams}
            </TRStyledText>
          )}
        </TRStyledText>
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  texts: { flex: 1, marginStart: Metrics.GRIDx3 },
  dense: { marginStart: Metrics.GRIDx1 },
});
