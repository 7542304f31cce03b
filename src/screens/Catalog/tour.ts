import type { TRTourGuideZoneProps } from '@/components/overlays/TRTourGuideZone/TRTourGuideZone';
import { type TranslationKey, t } from '@/i18n/i18n';
import { device } from '@/platform/device';

export const CATALOG_TOUR = 'catalog';

interface Zone {
  title: TranslationKey;
  description: TranslationKey;
  /** Room above the zone for the tooltip. */
  room: number;
  look: Pick<TRTourGuideZoneProps, 'shape' | 'maskOffset' | 'isArrowCentred'>;
}

const LIST: Zone = {
  title: 'tour.catalog.list_navigation.title',
  description: 'tour.catalog.list_navigation.description',
  room: 80,
  look: { shape: 'rectangle', isArrowCentred: true },
};

const ZONES = {
  filters: {
    title: 'tour.catalog.filters.title',
    description: 'tour.catalog.filters.description',
    room: 80,
    look: { shape: 'circle', maskOffset: 8 },
  },
  recommendedTrainings: LIST,
  newTrainings: LIST,
  myGroupsTrainings: LIST,
  myFavorites: {
    ...LIST,
    title: 'tour.catalog.favorites_list.title',
    description: 'tour.catalog.favorites_list.description',
    room: 120,
  },
  trainings: {
    title: 'tour.catalog.hold_on_card.title',
    description: 'tour.catalog.hold_on_card.description',
    room: 80,
    look: { shape: 'rectangle' },
  },
} satisfies Record<string, Zone>;

/** What the catalogue's tour shows and says at one of its places. */
export function getTourZone(place: keyof typeof ZONES, zone: number, isLandscape: boolean): TRTourGuideZoneProps {
  const { title, description, room, look } = ZONES[place];
  return {
    ...look,
    tourKey: CATALOG_TOUR,
    zone,
    title: t(title),
    description: t(description),
    tooltipBottomOffset: device.isTablet() && isLandscape ? 0 : room,
  };
}
