import { StyleSheet } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { isRTLMode } from '@/i18n/direction';
import { defaultColors } from '@/theme/colors';

/** Ends a row that leads to another page, and points there. */
export const Chevron = ({ size = 18, color = defaultColors.grey.medium }: { size?: number; color?: string }) => (
  <TRIcon name="fa-solid fa-chevron-right" size={size} color={color} style={isRTLMode() && styles.mirrored} />
);

const styles = StyleSheet.create({ mirrored: { transform: [{ scaleX: -1 }] } });
