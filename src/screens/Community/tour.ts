import type { TRTourGuideZoneProps } from '@/components/overlays/TRTourGuideZone/TRTourGuideZone';
import { t } from '@/i18n/i18n';
import { device } from '@/platform/device';
import { Spacing } from '@/theme/Spacing';

export const COMMUNITY_TOUR = 'community';

/** Its steps: the menu's button, what is in the menu, and the newest message. */
export const TOUR_ZONES = { BUTTON: 1, MENU: 2, MESSAGE: 3 } as const;

export const getMessageZone = (tourKey: string): Omit<TRTourGuideZoneProps, 'children'> => ({
  tourKey,
  zone: TOUR_ZONES.MESSAGE,
  shape: 'rectangle',
  maskOffset: 10,
  tooltipBottomOffset: 100,
  maskMarginTop: 4,
  borderRadius: 4,
  maskWidthOffset: 5,
  maskMarginLeft: device.isTablet() ? -10 : -5,
  isArrowCentred: true,
  maskLessHeight: Spacing.SMALLER_PADDING,
  title: t('tour.community.message.title'),
  description: t('tour.community.message.description'),
});
