import { memo } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { TRBackButton } from '@/components/buttons/TRBackButton/TRBackButton';
import { TRImage } from '@/components/media/TRImage/TRImage';
import { device } from '@/platform/device';
import { defaultColors } from '@/theme/colors';
import type { IconName } from '@/theme/icons/names';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';
import { doNothing } from '@/utils/doNothing';

/** The side of the picture's square. */
export const IMAGE_SIZE = 36;

interface TRItemHeading3Props {
  /** The address of a picture. */
  imageSource?: string;
  title: string;
  titleNumberOfLines?: number;
  /** Without a picture and without an icon there is nothing before the title. */
  placeholderIconName?: IconName | '';
  subtitle?: string;
  /** Called by a press on the picture or the title. With null neither can be pressed. */
  onPress?: (() => void) | null;
  containerStyle?: StyleProp<ViewStyle>;
}

const { medium } = defaultColors.grey;

/** A way back, a small picture and a title. */
export const TRItemHeading3 = memo(function TRItemHeading3({
  imageSource = '',
  title,
  titleNumberOfLines = 3,
  placeholderIconName = 'fa-solid fa-graduation-cap',
  subtitle = '',
  onPress = doNothing,
  containerStyle,
}: TRItemHeading3Props) {
  const touchable = { role: 'button', disabled: !onPress, onPress: () => onPress?.() } as const;
  return (
    <View style={[styles.row, containerStyle]}>
      <View style={styles.start}>
        <TRBackButton style={styles.back} />
        {(imageSource || placeholderIconName) !== '' && (
          <TRTouchableOpacity {...touchable} aria-label={title} style={styles.picture} testID="item-heading-picture">
            <TRImage
              source={{ uri: imageSource }}
              width={IMAGE_SIZE}
              height={IMAGE_SIZE}
              borderRadius={Spacing.BORDER_RADIUS}
              placeholderIconName={placeholderIconName || undefined}
              shouldDisplayPlaceholderOnError
            />
          </TRTouchableOpacity>
        )}
      </View>
      <View style={styles.texts}>
        <View role="heading">
          <TRTouchableOpacity {...touchable} testID="item-heading-title">
            <TRStyledText type="bold" numberOfLines={titleNumberOfLines}>
              {title}
            </TRStyledText>
          </TRTouchableOpacity>
        </View>
        {subtitle !== '' && (
          <View style={styles.subtitle}>
            <TRIcon name="fa-solid fa-cloud-arrow-down" size={17} color={medium} />
            <TRStyledText type="s" color={medium} style={styles.shrinking}>
              {subtitle}
            </TRStyledText>
          </View>
        )}
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  start: { flexDirection: 'row', alignItems: 'center', height: IMAGE_SIZE },
  back: { marginStart: 0, marginEnd: Metrics.HORIZONTAL_PADDING },
  picture: { marginEnd: 16 },
  texts: { flex: 1, justifyContent: device.isTablet() ? 'center' : 'flex-start' },
  subtitle: { flexDirection: 'row', alignItems: 'center', gap: 8, marginTop: 8 },
  shrinking: { flexShrink: 1 },
});
