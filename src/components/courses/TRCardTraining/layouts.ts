import type { CardArrangement } from '@/components/cards/CoursePicture/CoursePicture';

/** The lists that show courses and learning paths, each with a layout of its own. */
export const CardTrainingTypes = {
  CARD_TRAINING_BOOST_SCREEN: 'card-training-dashboard-boost-screen',
  CARD_TRAINING_CATALOG: 'card-training-catalog',
  CARD_TRAINING_CATALOG_TABLET: 'card-training-catalog-tablet',
  CARD_TRAINING_CATALOG_LANDSCAPE: 'card-training-catalog-landscape',
  CARD_TRAINING_CATALOG_HORIZONTAL_LIST: 'card-training-catalog-horizontal-list',
  CARD_TRAINING_CATALOG_HORIZONTAL_LIST_TABLET: 'card-training-catalog-horizontal-list-tablet',
  CARD_TRAINING_DASHBOARD: 'card-training-dashboard',
  CARD_TRAINING_DASHBOARD_TABLET: 'card-training-dashboard-tablet',
  CARD_TRAINING_MY_LEARNING_PATHS: 'card-training-my-learning-paths',
  CARD_TRAINING_MY_LEARNING_PATHS_LANDSCAPE: 'card-training-my-learning-paths-landscape',
  CARD_TRAINING_MY_LEARNING_PATHS_TABLET: 'card-training-my-learning-paths-tablet',
  CARD_TRAINING_MY_LEARNING_PATHS_TABLET_LANDSCAPE: 'card-training-my-learning-paths-tablet-landscape',
  CARD_TRAINING_MY_TRAININGS: 'card-training-my-trainings',
  CARD_TRAINING_MY_TRAININGS_LANDSCAPE: 'card-training-my-trainings-landscape',
  CARD_TRAINING_MY_TRAININGS_TABLET: 'card-training-my-trainings-tablet',
  CARD_TRAINING_MY_TRAININGS_TABLET_LANDSCAPE: 'card-training-my-trainings-tablet-landscape',
  CARD_TRAINING_CATALOG_SCREEN: 'card-training-catalog-screen',
  CARD_TRAINING_CATALOG_SCREEN_LANDSCAPE: 'card-training-catalog-screen-landscape',
  CARD_TRAINING_CATALOG_SCREEN_TABLET: 'card-training-catalog-screen-tablet',
  CARD_TRAINING_CATALOG_SCREEN_TABLET_LANDSCAPE: 'card-training-catalog-screen-tablet-landscape',
} as const;

export type CardTrainingType = (typeof CardTrainingTypes)[keyof typeof CardTrainingTypes];

export interface CardLayout {
  arrangement: CardArrangement;
  /** By default the title is shown whole. */
  titleLines?: number;
  /** Kept free for shorter titles too, so that neighbours are equally high. */
  titleHeight?: number;
  /** At least. By default as high as what there is to say. */
  dataHeight?: number;
  /** Tells what is recommended or a favourite, in place of progress and score. */
  isCatalog?: boolean;
}

const FOUR_LINES = { titleLines: 4, titleHeight: 88 };
const THREE_LINES = { titleLines: 3, titleHeight: 66 };
const CATALOG = { isCatalog: true, dataHeight: 50 };

const layouts = {
  'card-training-dashboard-boost-screen': { arrangement: 'compact', titleLines: 4 },

  'card-training-catalog': { arrangement: 'compact', isCatalog: true },
  'card-training-catalog-tablet': { arrangement: 'banner', ...FOUR_LINES, ...CATALOG },
  'card-training-catalog-landscape': { arrangement: 'compact', ...FOUR_LINES, ...CATALOG },
  'card-training-catalog-horizontal-list': { arrangement: 'compact', ...FOUR_LINES, ...CATALOG },
  'card-training-catalog-horizontal-list-tablet': { arrangement: 'banner', ...THREE_LINES, ...CATALOG },

  'card-training-dashboard': { arrangement: 'compact', ...FOUR_LINES },
  'card-training-dashboard-tablet': { arrangement: 'banner', ...THREE_LINES },

  'card-training-my-learning-paths': { arrangement: 'compact' },
  'card-training-my-learning-paths-landscape': { arrangement: 'compact', ...FOUR_LINES },
  'card-training-my-learning-paths-tablet': { arrangement: 'side' },
  'card-training-my-learning-paths-tablet-landscape': { arrangement: 'banner', ...FOUR_LINES },

  'card-training-my-trainings': { arrangement: 'compact' },
  'card-training-my-trainings-landscape': { arrangement: 'compact', ...FOUR_LINES },
  'card-training-my-trainings-tablet': { arrangement: 'side' },
  'card-training-my-trainings-tablet-landscape': { arrangement: 'banner', ...FOUR_LINES },

  'card-training-catalog-screen': { arrangement: 'compact', isCatalog: true },
  'card-training-catalog-screen-landscape': { arrangement: 'compact', ...FOUR_LINES, ...CATALOG },
  'card-training-catalog-screen-tablet': { arrangement: 'side', titleLines: 4, ...CATALOG },
  'card-training-catalog-screen-tablet-landscape': { arrangement: 'banner', ...FOUR_LINES, ...CATALOG },
} satisfies Record<CardTrainingType, CardLayout>;

const layoutsByType: ReadonlyMap<string, CardLayout> = new Map(Object.entries(layouts));
const UNKNOWN: CardLayout = { arrangement: 'compact', titleLines: 4 };

export const getCardLayout = (cardType: string): CardLayout => layoutsByType.get(cardType) ?? UNKNOWN;

/** Nothing where the title has no limit. */
export const getTitleNumberOfLines = (cardType: string): number | undefined => getCardLayout(cardType).titleLines;
