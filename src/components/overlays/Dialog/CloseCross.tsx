import { StyleSheet } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { t } from '@/i18n/i18n';
import { defaultColors } from '@/theme/colors';

interface CloseCrossProps {
  onPress: () => void;
  size: number;
  color?: string;
  testID?: string;
}

export const CloseCross = ({ onPress, size, color = defaultColors.grey.medium, testID }: CloseCrossProps) => (
  <TRTouchableOpacity role="button" aria-label={t('close')} onPress={onPress} style={styles.cross} testID={testID}>
    <TRIcon name="fa-solid fa-xmark-large" size={size} color={color} />
  </TRTouchableOpacity>
);

const styles = StyleSheet.create({ cross: { flexShrink: 0 } });
