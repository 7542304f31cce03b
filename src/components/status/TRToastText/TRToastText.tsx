import { StyleSheet, View } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { defaultColors } from '@/theme/colors';
import type { IconName } from '@/theme/icons/names';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';

const { contextual } = defaultColors;

const COLORS = {
  info: { color: contextual.toastBlue, background: contextual.toastLightBlue },
  error: { color: contextual.toastError, background: contextual.toastLightError },
  success: { color: contextual.toastSuccess, background: contextual.toastLightSuccess },
  warn: { color: contextual.toastWarning, background: contextual.toastLightWarning },
};

interface TRToastTextProps {
  type?: keyof typeof COLORS;
  text?: string;
  icon?: IconName;
}

/** A notice that has its place on the page. */
export function TRToastText({ type = 'info', text = '', icon }: TRToastTextProps) {
  const { color, background } = COLORS[type];
  return (
    <View
      role="note"
      style={[styles.box, { borderColor: color, backgroundColor: background }]}
      testID={`${type}_toast`}
    >
      {icon && <TRIcon name={icon} size={24} color={color} />}
      <TRStyledText color={color} style={styles.text}>
        {text}
      </TRStyledText>
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Spacing.SPACING_TEXT_ICON,
    padding: Metrics.GRIDx3,
    borderWidth: 1,
    borderRadius: Spacing.BORDER_RADIUS,
  },
  text: { flexShrink: 1 },
});
