import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { defaultColors } from '@/theme/colors';
import type { TextStyleName } from '@/theme/textStyles';

interface TRNotificationNumberProps {
  number?: number;
  /** The highest count that is shown as it is. */
  maxNumber?: number;
  /** Writes "+9" for "9+". */
  isPlusIsFirst?: boolean;
  /** Of the circle. */
  size?: number;
  backgroundColor?: string;
  textColor?: string;
  /** By default the text goes by the size of the circle. */
  fontType?: TextStyleName;
  containerStyle?: StyleProp<ViewStyle>;
}

/** A count in a circle; nothing for 0. */
export function TRNotificationNumber({
  number = 0,
  maxNumber = 0,
  isPlusIsFirst = false,
  size = 16,
  backgroundColor = defaultColors.pills.finished,
  textColor = '#fff',
  fontType,
  containerStyle,
}: TRNotificationNumberProps) {
  if (number <= 0) return null;

  const isCapped = maxNumber > 0 && number > maxNumber;
  const capped = isPlusIsFirst ? `+${maxNumber}` : `${maxNumber}+`;
  const text = isCapped ? capped : String(number);
  const fontSize = size * (isCapped ? 0.65 : 0.75);

  return (
    <View
      style={[
        styles.badge,
        { height: size, borderRadius: size, backgroundColor },
        text.length > 2 ? [styles.pill, { minWidth: size, paddingHorizontal: size / 4 }] : { width: size },
        containerStyle,
      ]}
    >
      <TRStyledText
        type={fontType ?? 'semiBold'}
        color={textColor}
        forceColor
        useDefaultLineHeight
        style={!fontType && { fontSize }}
        testID="home-screen-header_notifications-badge-counter"
      >
        {text}
      </TRStyledText>
    </View>
  );
}

const styles = StyleSheet.create({
  badge: { flexShrink: 0, alignItems: 'center', justifyContent: 'center' },
  // Where a circle has no room for the text.
  pill: { alignSelf: 'center' },
});
