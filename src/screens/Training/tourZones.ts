import type { TRTourGuideZoneProps } from '@/components/overlays/TRTourGuideZone/TRTourGuideZone';
import { t } from '@/i18n/i18n';
import { device } from '@/platform/device';
import { Spacing } from '@/theme/Spacing';

export const TOUR = 'training';

/** The zone of the steps tab. */
export const OFFLINE_ZONE = 3;

export interface TourZones {
  headerTourGuideProps: TRTourGuideZoneProps;
  tabTourGuideProps: TRTourGuideZoneProps;
  offlineTourGuideProps: TRTourGuideZoneProps;
}

const isTablet = device.isTablet();

/** What the tour shows: the continue button, the tabs and the first download control. */
export const getTourZones = (): TourZones => ({
  headerTourGuideProps: {
    tourKey: TOUR,
    zone: 1,
    shape: 'circle',
    maskOffset: isTablet ? -9 : -7,
    tooltipBottomOffset: 0,
    title: t('tour.training.play.title'),
    description: t('tour.training.play.description'),
  },
  tabTourGuideProps: {
    tourKey: TOUR,
    zone: 2,
    shape: 'rectangle',
    maskOffset: isTablet ? -2.5 : 0,
    maskMarginTop: -2,
    maskMarginLeft: 0,
    tooltipBottomOffset: 0,
    borderRadius: Spacing.BORDER_RADIUS,
    isArrowCentred: true,
    title: t('tour.training.tab_navigation.title'),
    description: t('tour.training.tab_navigation.description'),
  },
  offlineTourGuideProps: {
    tourKey: TOUR,
    zone: OFFLINE_ZONE,
    shape: 'circle',
    maskOffset: 4,
    maskMarginTop: isTablet ? -2.5 : 0,
    tooltipBottomOffset: 0,
    title: t('tour.training.offline_mode.title'),
    description: t('tour.training.offline_mode.description'),
  },
});
