import type { CardArrangement } from '@/components/cards/CoursePicture/CoursePicture';

/** The lists that show what is on the device, each with a layout of its own. */
export const CARD_DOWNLOAD_TYPES = {
  CARD_DOWNLOAD_MY_DOWNLOADS: 'card-download-my-downloads',
  CARD_DOWNLOAD_MY_DOWNLOADS_LANDSCAPE: 'card-download-my-downloads-landscape',
  CARD_DOWNLOAD_DASHBOARD: 'card-download-dashboard',
  CARD_DOWNLOAD_DASHBOARD_TABLET: 'card-download-dashboard-tablet',
  CARD_DOWNLOAD_TABLET: 'card-download-tablet',
  CARD_DOWNLOAD_TABLET_LANDSCAPE: 'card-download-tablet-landscape',
} as const;

export type CardDownloadType = (typeof CARD_DOWNLOAD_TYPES)[keyof typeof CARD_DOWNLOAD_TYPES];

interface Layout {
  arrangement: CardArrangement;
  /** By default the title is shown whole. */
  titleLines?: number;
  /** Kept free for shorter titles too, so that neighbours are equally high. */
  titleHeight?: number;
}

const FOUR_LINES = { titleLines: 4, titleHeight: 88 };
const THREE_LINES = { titleLines: 3, titleHeight: 66 };

export const layouts: Record<CardDownloadType, Layout> = {
  'card-download-my-downloads': { arrangement: 'compact' },
  'card-download-my-downloads-landscape': { arrangement: 'compact', ...FOUR_LINES },
  'card-download-dashboard': { arrangement: 'compact', ...FOUR_LINES },
  'card-download-dashboard-tablet': { arrangement: 'banner', ...THREE_LINES },
  'card-download-tablet': { arrangement: 'side' },
  'card-download-tablet-landscape': { arrangement: 'banner', ...FOUR_LINES },
};
