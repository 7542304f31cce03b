import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Metrics } from '@/theme/Metrics';

/** Follows the device as it turns. iPhones tell the height of their status bar only as an inset. */
export const useStatusBarHeight = (): number => Math.max(Metrics.getStatusBarHeight(), useSafeAreaInsets().top);
