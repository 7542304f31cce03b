import { createSelector } from '@reduxjs/toolkit';
import type { FirstState } from '@/store/current';
import { ACTION_VIEWED, MODEL_FEEDBACK, MODEL_GENERAL, MODEL_PRODUCT_TOUR, PRODUCT_TOUR_TARGETS } from './constants';
import type { Counters, Model } from './types';

export const showFeedbackSelector = (state: FirstState) => state.general.showFeedback;

export const subtitleSelector = (state: FirstState) => state.general.subtitle;

const countersSelector = (model: Model) => (state: FirstState) => state.general.actionhistory[model];

export const actionsHistoryGeneralSelector = countersSelector(MODEL_GENERAL);
export const actionsHistoryFeedbackSelector = countersSelector(MODEL_FEEDBACK);
export const actionsHistoryProductTourSelector = countersSelector(MODEL_PRODUCT_TOUR);

const toCount = (counters: Counters | undefined, key: string): number => Number(counters?.[key]) || 0;

export const actionsHistoryByPropGenerator =
  (model: Model) =>
  (state: FirstState, key: string): number =>
    toCount(state.general.actionhistory[model], key);

export const isActionsHistoryCheckViewedGenerator =
  (model: Model) =>
  (state: FirstState, key: string): boolean =>
    toCount(state.general.actionhistory[model], key) !== 0;

/** Whether the learner has done something at least `times` times. */
export const doesUserCompleteFeedbackAction =
  (target: string, action: string, times: number) =>
  (state: FirstState): boolean => {
    const counters = actionsHistoryFeedbackSelector(state);
    return counters !== undefined && toCount(counters, `${target}_${action}`) >= times;
  };

const { DASHBOARD_NAVBAR, UP_COMMING_SEESION, TRAINING_SECTION, TRAINING_PATH_SECTION, GOAL_SECTION } =
  PRODUCT_TOUR_TARGETS;

/** In the order in which the home screen explains them. */
const HOME_SECTIONS = [UP_COMMING_SEESION, TRAINING_SECTION, TRAINING_PATH_SECTION, GOAL_SECTION] as const;

type ViewedSections = Record<`${(typeof HOME_SECTIONS)[number]}_${typeof ACTION_VIEWED}`, boolean>;

interface HomeTour extends Partial<ViewedSections> {
  isReadyToDisplay: boolean;
  isNavBarViewed?: boolean;
}

export const productTourForHomeSectionsSelector = createSelector(
  actionsHistoryProductTourSelector,
  (counters): HomeTour => {
    if (!counters) return { isReadyToDisplay: false };
    const isViewed = (target: string) => toCount(counters, `${target}_${ACTION_VIEWED}`) !== 0;
    return {
      ...Object.fromEntries(HOME_SECTIONS.map((target) => [`${target}_${ACTION_VIEWED}`, isViewed(target)])),
      isReadyToDisplay: !HOME_SECTIONS.every(isViewed),
      isNavBarViewed: isViewed(DASHBOARD_NAVBAR),
    };
  },
);
