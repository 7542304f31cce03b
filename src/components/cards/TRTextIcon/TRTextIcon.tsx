import { memo, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { defaultColors } from '@/theme/colors';
import type { IconName } from '@/theme/icons/names';
import { Metrics } from '@/theme/Metrics';

interface TRTextIconProps {
  iconName: IconName;
  iconSize?: number;
  /** May hold texts of other styles. */
  text?: ReactNode;
  color?: string;
  /** Smaller. */
  isSmall?: boolean;
  /** Before the text is cut. By default it is shown whole. */
  numberOfLines?: number;
  containerStyle?: StyleProp<ViewStyle>;
}

/** One line of facts behind its icon. Without a text there is none. */
export const TRTextIcon = memo(function TRTextIcon({
  iconName,
  iconSize = 16,
  text,
  color = defaultColors.default.blue.secondary900,
  isSmall = false,
  numberOfLines,
  containerStyle,
}: TRTextIconProps) {
  if (!text) return null;
  return (
    <View style={[styles.row, containerStyle]}>
      <View style={[styles.icon, { width: 1.2 * iconSize }]}>
        <TRIcon name={iconName} size={iconSize} color={color} />
      </View>
      <TRStyledText
        type={isSmall ? 's' : undefined}
        color={color}
        numberOfLines={numberOfLines}
        useDefaultLineHeight
        fits={numberOfLines === 1}
        style={styles.text}
      >
        {text}
      </TRStyledText>
    </View>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: Metrics.GRIDx2 },
  icon: { alignItems: 'center' },
  text: { flexShrink: 1 },
});
