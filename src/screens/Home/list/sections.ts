import type { TranslationKey } from '@/i18n/i18n';
import { ACTION_VIEWED, PRODUCT_TOUR_TARGETS } from '@/modules/actionHistory/constants';
import type { productTourForHomeSectionsSelector } from '@/modules/actionHistory/selectors';

/** The sections with cards that a tour explains: the numbers of its zones. */
export const HOME_SECTIONS_ORDER = {
  UP_COMING_SESSIONS: 1,
  TRAININGS: 2,
  TRAINING_PATHS: 3,
  ON_GOING_OBJECTIVES: 4,
} as const;

export type TourSection = (typeof HOME_SECTIONS_ORDER)[keyof typeof HOME_SECTIONS_ORDER];

export type ViewedSections = ReturnType<typeof productTourForHomeSectionsSelector>;

/** The numbers that the tour shows, without those of sections that are not there. */
export type StepNumbers = { [Key in (typeof ZONES)[TourSection]['stepKey']]?: number };

interface Zone {
  title: TranslationKey;
  description: TranslationKey;
  /** The platform counts under this name who has seen the step. */
  target: string;
  stepKey: string;
  testID: string;
}

/** What the tour says of each, and how it knows that it has. */
export const ZONES = {
  [HOME_SECTIONS_ORDER.UP_COMING_SESSIONS]: {
    title: 'tour.dashboard.upcoming_sessions.title',
    description: 'tour.dashboard.upcoming_sessions.description',
    target: PRODUCT_TOUR_TARGETS.UP_COMMING_SEESION,
    stepKey: 'upcomingSessions',
    testID: 'home-sections-upcoming-sessions',
  },
  [HOME_SECTIONS_ORDER.TRAININGS]: {
    title: 'tour.dashboard.my_courses.title',
    description: 'tour.dashboard.my_courses.description',
    target: PRODUCT_TOUR_TARGETS.TRAINING_SECTION,
    stepKey: 'training',
    testID: 'home-sections-trainings',
  },
  [HOME_SECTIONS_ORDER.TRAINING_PATHS]: {
    title: 'tour.dashboard.learning_paths.title',
    description: 'tour.dashboard.learning_paths.description',
    target: PRODUCT_TOUR_TARGETS.TRAINING_PATH_SECTION,
    stepKey: 'trainingPath',
    testID: 'home-sections-learning-paths',
  },
  [HOME_SECTIONS_ORDER.ON_GOING_OBJECTIVES]: {
    title: 'tour.dashboard.my_goals.title',
    description: 'tour.dashboard.my_goals.description',
    target: PRODUCT_TOUR_TARGETS.GOAL_SECTION,
    stepKey: 'onGoingObjectives',
    testID: 'home-sections-objectives',
  },
} as const satisfies Record<TourSection, Zone>;

/** Under which `ViewedSections` tell whether the learner has been told about a section. */
export const viewedFlagOf = (section: TourSection) => `${ZONES[section].target}_${ACTION_VIEWED}` as const;
