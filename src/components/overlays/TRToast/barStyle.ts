import type { ViewStyle } from 'react-native';
import { isRTLMode } from '@/i18n/direction';

/** The bar shrinks towards the side where reading starts. */
export const barStyle: ViewStyle = {
  position: 'absolute',
  bottom: 0,
  start: 0,
  width: '100%',
  height: 5,
  transformOrigin: isRTLMode() ? 'right' : 'left',
};
