import type { TRTourGuideZoneProps } from '@/components/overlays/TRTourGuideZone/TRTourGuideZone';
import { type TranslationKey, t } from '@/i18n/i18n';
import { device } from '@/platform/device';
import { Spacing } from '@/theme/Spacing';
import { TOP_CARD_WIDTH } from '../cards/TRBoostCardItem';

export const BOOST_TOUR = 'boost';

export type TouredSection = 'topCourses' | 'paths' | 'courses';

interface Zone {
  title: TranslationKey;
  description: TranslationKey;
  look: Partial<TRTourGuideZoneProps>;
}

const isTablet = device.isTablet();

const ZONES: Record<TouredSection, Zone> = {
  topCourses: {
    title: 'tour.boost.boost_top_courses_to_improve.title',
    description: 'tour.boost.boost_top_courses_to_improve.description',
    look: {
      maskOffset: -32,
      borderRadius: 4,
      maskMarginTop: -16,
      maskTotalWidth: TOP_CARD_WIDTH + 2 * Spacing.PADDING,
      tooltipBottomOffset: 96,
    },
  },
  paths: {
    title: 'tour.boost.boost_learning_paths.title',
    description: 'tour.boost.boost_learning_paths.description',
    look: isTablet
      ? {
          maskOffset: 32,
          borderRadius: 4,
          maskMarginTop: -10,
          maskMarginLeft: 10,
          maskWidthOffset: -24,
          tooltipBottomOffset: 160,
        }
      : { maskOffset: 24, maskMarginTop: -10, tooltipBottomOffset: 160 },
  },
  courses: {
    title: 'tour.boost.boost_courses.title',
    description: 'tour.boost.boost_courses.description',
    look: isTablet
      ? {
          maskOffset: 32,
          borderRadius: 4,
          maskMarginTop: -16,
          maskMarginLeft: 32,
          maskWidthOffset: -48,
          tooltipBottomOffset: 192,
        }
      : { maskOffset: 32, maskMarginTop: -12 },
  },
};

/** What the tour shows and says of a section, as its step of this number. */
export const getTourZone = (section: TouredSection, zone: number): TRTourGuideZoneProps => {
  const { title, description, look } = ZONES[section];
  return {
    shape: 'rectangle',
    isArrowCentred: true,
    ...look,
    tourKey: BOOST_TOUR,
    zone,
    title: t(title),
    description: t(description),
  };
};
