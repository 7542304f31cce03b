import { memo, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { device } from '@/platform/device';
import { defaultColors } from '@/theme/colors';
import type { IconName } from '@/theme/icons/names';
import { Metrics } from '@/theme/Metrics';

interface TRSessionItemInfoProps {
  iconName: IconName;
  content: ReactNode;
  /** On a line of its own. */
  subtitle?: string;
  onPress?: () => void;
  /** Needs `onPress`. */
  onLongPress?: () => void;
  contentColor?: string;
  iconColor?: string;
  containerStyle?: StyleProp<ViewStyle>;
  numberOfLines?: number;
  testID?: string;
}

const { medium } = defaultColors.grey;
const ICON_SIZE = device.isTablet() ? 30 : 20;

/** One thing to know about a session. What can be pressed is underlined. */
export const TRSessionItemInfo = memo(function TRSessionItemInfo({
  iconName,
  content,
  subtitle,
  onPress,
  onLongPress,
  contentColor = medium,
  iconColor = medium,
  containerStyle,
  numberOfLines,
  testID,
}: TRSessionItemInfoProps) {
  const info = (
    <>
      <View style={styles.icon}>
        <TRIcon name={iconName} size={ICON_SIZE} color={iconColor} />
      </View>
      <View style={styles.texts}>
        <TRStyledText
          type="s"
          color={contentColor}
          numberOfLines={numberOfLines}
          underline={Boolean(onPress)}
          testID={testID && `${testID}-content`}
        >
          {content}
        </TRStyledText>
        {subtitle ? (
          <TRStyledText type="s" color={medium}>
            {subtitle}
          </TRStyledText>
        ) : null}
      </View>
    </>
  );
  const row = { style: [styles.row, containerStyle], testID };
  if (!onPress) return <View {...row}>{info}</View>;
  return (
    <TRTouchableOpacity {...row} role="button" onPress={onPress} onLongPress={onLongPress}>
      {info}
    </TRTouchableOpacity>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: Metrics.GRIDx2 },
  icon: { width: 1.25 * ICON_SIZE, alignItems: 'center' },
  texts: { flexShrink: 1 },
});
