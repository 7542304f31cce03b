import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Chevron } from '@/components/basics/Chevron/Chevron';
import { TRActivityIndicator } from '@/components/basics/TRActivityIndicator/TRActivityIndicator';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { TRButtonOutline } from '@/components/buttons/TRButtonOutline/TRButtonOutline';
import { device } from '@/platform/device';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';

const isTablet = device.isTablet();
const CHEVRON_SIZE = isTablet ? 22 : Metrics.GRIDx4;

interface SettingRowProps {
  label: string;
  /** A spinner takes the place of the control. */
  isBusy?: boolean;
  children: ReactNode;
}

export const SettingRow = ({ label, isBusy = false, children }: SettingRowProps) => (
  <View style={styles.row}>
    <TRStyledText type={isTablet ? 'mSemiBold' : 'semiBold'} style={styles.label}>
      {label}
    </TRStyledText>
    {isBusy ? <TRActivityIndicator color={defaultColors.default.blue.secondary900} aria-label={label} /> : children}
  </View>
);

interface ButtonRowProps extends Omit<SettingRowProps, 'children'> {
  button: string;
  color?: string;
  onPress: () => void;
}

export const ButtonRow = ({ button, color, onPress, ...row }: ButtonRowProps) => (
  <SettingRow {...row}>
    <TRButtonOutline aria-label={`${row.label}, ${button}`} title={button} color={color} onPress={onPress} />
  </SettingRow>
);

/** Leads to another page. */
export const LinkRow = ({ label, onPress }: { label: string; onPress: () => void }) => (
  <TRTouchableOpacity hasNeighbours role="link" onPress={onPress}>
    <SettingRow label={label}>
      <Chevron size={CHEVRON_SIZE} />
    </SettingRow>
  </TRTouchableOpacity>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Spacing.SPACING_TEXT_ICON,
    minHeight: Metrics.BAR_HEIGHT,
    paddingVertical: Spacing.SMALLER_PADDING,
  },
  label: { flex: 1 },
});
