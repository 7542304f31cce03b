import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useHasRoomBeside } from '@/components/hooks/useCardOrientation';
import { isRTLMode } from '@/i18n/direction';
import { device } from '@/platform/device';
import { Spacing } from '@/theme/Spacing';

export interface SideMargins {
  start: number;
  end: number;
}

/** The home screen's margins. They keep clear of a notch, except beside the news, which do so themselves. */
export function useSideMargins(newsActivated: boolean): SideMargins {
  const isLandscape = useHasRoomBeside();
  const { left, right } = useSafeAreaInsets();
  const [start, end] = isRTLMode() ? [right, left] : [left, right];

  const tabletPadding = isLandscape ? Spacing.VERTICAL_PADDING : Spacing.BIGGER_PADDING;
  const padding = device.isTablet() ? tabletPadding : Spacing.NORMAL_PADDING;
  return { start: newsActivated ? padding : Math.max(start, padding), end: Math.max(end, padding) };
}
