/** The lists that show classroom sessions, each with a layout of its own. */
export const CardSessionTypes = {
  CARD_TRAINING_UPCOMING_SESSIONS: 'card-training-upcoming-sessions',
  CARD_TRAINING_UPCOMING_SESSIONS_DASHBOARD: 'card-training-upcoming-sessions-dashboard',
} as const;

export type CardSessionType = (typeof CardSessionTypes)[keyof typeof CardSessionTypes];

interface Layout {
  /** By default the title is shown whole. */
  titleLines?: number;
  /** Kept free for shorter titles too, so that neighbours are equally high. */
  titleHeight?: number;
}

export const layouts: Record<CardSessionType, Layout> = {
  'card-training-upcoming-sessions': {},
  'card-training-upcoming-sessions-dashboard': { titleLines: 2, titleHeight: 45 },
};

export const DEFAULT_LAYOUT: Layout = { titleLines: 2 };
