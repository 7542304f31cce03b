import { createSelector } from '@reduxjs/toolkit';
import { ownRecordsSelector } from '@/modules/outbox/selectors';
import type { OutboxRecord } from '@/modules/outbox/types';
import type { FirstState } from '@/store/current';
import { updateActionsHistory } from './actions';
import { ACTION_VIEWED, MODEL_FEEDBACK, MODEL_GENERAL, MODEL_PRODUCT_TOUR, PRODUCT_TOUR_TARGETS } from './constants';
import type { Counters, DoneAction, Model } from './types';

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

const isSeenThing = (record: OutboxRecord): record is OutboxRecord<DoneAction> =>
  record.type === updateActionsHistory.type;

/** What the platform has yet to hear of, by the keys of its counters. */
const unheardSelector = createSelector(ownRecordsSelector, (records) =>
  records.filter(isSeenThing).map(({ content: { target, action } }) => `${target}_${action}`),
);

const selectCounters = ({ general }: FirstState): [string, number | string][] =>
  Object.values(general.actionhistory).flatMap(Object.entries<number | string>);

/** What the platform knows. Whoever asks it for the counters notes them first. */
export function heardCountersSelector(state: FirstState): Counters {
  const unheard = unheardSelector(state);
  return Object.fromEntries(selectCounters(state).filter(([key]) => !unheard.includes(key)));
}

/** What its answer cannot hold yet. */
export const newCountersSelector = (state: FirstState, heard: Counters): Counters =>
  Object.fromEntries(selectCounters(state).filter(([key, count]) => count !== heard[key]));

/** A counter that is there decides alone: what the learner asks for once more is set back here. */
const isSeen = (counters: Counters | undefined, unheard: string[], key: string): boolean =>
  counters?.[key] === undefined ? unheard.includes(key) : toCount(counters, key) !== 0;

export const isActionsHistoryCheckViewedGenerator =
  (model: Model) =>
  (state: FirstState, key: string): boolean =>
    isSeen(state.general.actionhistory[model], unheardSelector(state), key);

/** Whether what was done still interests the platform. */
export const isToCountSelector = (
  { general: { actionhistory } }: FirstState,
  { payload: { targetCheck }, meta: { model } }: ReturnType<typeof updateActionsHistory>,
): boolean => !targetCheck || toCount(actionhistory[model], `${targetCheck}_${ACTION_VIEWED}`) === 0;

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
  unheardSelector,
  (counters, unheard): HomeTour => {
    if (!counters) return { isReadyToDisplay: false };
    const isViewed = (target: string) => isSeen(counters, unheard, `${target}_${ACTION_VIEWED}`);
    return {
      ...Object.fromEntries(HOME_SECTIONS.map((target) => [`${target}_${ACTION_VIEWED}`, isViewed(target)])),
      isReadyToDisplay: !HOME_SECTIONS.every(isViewed),
      isNavBarViewed: isViewed(DASHBOARD_NAVBAR),
    };
  },
);
