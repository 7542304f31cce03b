import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { TRRadioButton } from '@/components/fields/TRRadioButton/TRRadioButton';
import { device } from '@/platform/device';
import { Metrics } from '@/theme/Metrics';
import { cardStyles } from './cardStyles';

interface OptionCardProps {
  isSelected: boolean;
  isFull?: boolean;
  isLocked: boolean;
  onPress: () => void;
  testID?: string;
  children: ReactNode;
}

/** One choice of several. It can be changed, not given up: a chosen card that is pressed again stays. */
export const OptionCard = ({ isSelected, isFull = false, isLocked, onPress, testID, children }: OptionCardProps) => (
  <TRTouchableOpacity
    role="radio"
    aria-checked={isSelected}
    disabled={isFull || isLocked}
    onPress={onPress}
    style={[cardStyles.card, isFull && styles.full]}
    testID={testID}
  >
    <View style={styles.content}>{children}</View>
    <TRRadioButton size={MARK_SIZE} selected={isSelected} />
  </TRTouchableOpacity>
);

const MARK_SIZE = device.isTablet() ? 20 : 16;

const styles = StyleSheet.create({ content: { flex: 1 }, full: { opacity: Metrics.DISABLED_OPACITY } });
