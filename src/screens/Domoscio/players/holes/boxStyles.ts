import { StyleSheet } from 'react-native';
import { defaultColors } from '@/theme/colors';

/** What a hole looks like while it is answered. */
export const boxStyles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    flexShrink: 1,
    borderWidth: 1,
    borderColor: '#E8ECED',
    borderRadius: 4,
    backgroundColor: defaultColors.foundations.white,
  },
  active: { borderWidth: 2, borderColor: '#C9EDF4' },
});
