import { createReducer } from '@reduxjs/toolkit';
import { cleanFailedTrackingTime, failedTrackingTime, noteOpenedStep } from '@/modules/steps/trackingActions';
import type { TrackingState } from './types';

export const INITIAL_STATE: TrackingState = {};

export const trackingReducer = createReducer(INITIAL_STATE, (builder) =>
  builder
    .addCase(noteOpenedStep, (state, { payload: { stepId } }) => {
      state.opened = { ...state.opened, [stepId]: true };
    })
    .addCase(failedTrackingTime, (state, { payload: { stepId } }) => {
      state.failed = { ...state.failed, [stepId]: (state.failed?.[stepId] ?? 0) + 1 };
    })
    .addCase(cleanFailedTrackingTime, (state, { payload: { stepId } }) => {
      if (!state.failed) return;
      delete state.failed[stepId];
      if (Object.keys(state.failed).length === 0) delete state.failed;
    }),
);
