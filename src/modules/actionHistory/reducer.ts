import { createReducer } from '@reduxjs/toolkit';
import {
  changeTargetActionHistory,
  storeActionHistory,
  storeSelectedSubtitle,
  toggleShowFeedback,
  updateTargetActionHistory,
} from './actions';
import type { ActionHistory, GeneralState, Model } from './types';

export const INITIAL_STATE: GeneralState = {
  showFeedback: true,
  subtitle: null,
  actionhistory: { feedback: {}, product_tour: {}, general: {} },
};

/** A stored history may lack a whole model. */
function setCounter(history: ActionHistory, model: Model, key: string, count: (former: number) => number): void {
  const counters = history[model] ?? {};
  history[model] = { ...counters, [key]: count(Number(counters[key] ?? 0)) };
}

export const generalReducer = createReducer(INITIAL_STATE, (builder) =>
  builder
    .addCase(storeActionHistory, (state, { payload }) => {
      if (payload.actionhistory) state.actionhistory = payload.actionhistory;
    })
    .addCase(updateTargetActionHistory, (state, { payload: { target, action }, meta: { model } }) =>
      setCounter(state.actionhistory, model, `${target}_${action}`, (former) => former + 1),
    )
    .addCase(changeTargetActionHistory, (state, { payload: { target, action, value }, meta: { model } }) =>
      setCounter(state.actionhistory, model, `${target}_${action}`, () => Number(value)),
    )
    .addCase(toggleShowFeedback, (state, { payload }) => {
      state.showFeedback = payload.showFeedback;
    })
    .addCase(storeSelectedSubtitle, (state, { payload }) => {
      state.subtitle = payload.subtitle;
    }),
);
