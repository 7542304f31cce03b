import { createAction } from '@reduxjs/toolkit';
import { ENTITY } from './constants';
import type { ActionHistory, Model } from './types';

const entity = ENTITY.actionHistory;

export const storeActionHistory = createAction(
  'general/actionHistory/store-action-history',
  (actionhistory?: ActionHistory) => ({ payload: { actionhistory }, meta: { entity } }),
);

/** Reports an action to the platform, unless `targetCheck` was viewed before. */
export const updateActionsHistory = createAction(
  'general/actionHistory/update-action-history',
  (target: string, action: string, model: Model, targetCheck?: string) => ({
    payload: { target, targetCheck, action },
    meta: { entity, model },
  }),
);

export const updateTargetActionHistory = createAction(
  'general/actionHistory/update-target-action-history',
  (target: string, action: string, model: Model) => ({ payload: { target, action }, meta: { entity, model } }),
);

/** Sets a counter on this device alone. */
export const changeTargetActionHistory = createAction(
  'general/actionHistory/change-target-action-history',
  (target: string, action: string, model: Model, value: boolean | number | string) => ({
    payload: { target, action, value },
    meta: { entity, model },
  }),
);

export const toggleShowFeedback = createAction('general/toggle-show-feedback', (showFeedback: boolean) => ({
  payload: { showFeedback },
}));

/** A tab of the browser begins a session. */
export const beginTab = createAction('general/begin-tab');

export const storeSelectedSubtitle = createAction(
  'general/store-selected-subtitle',
  (subtitle: string | null = null) => ({ payload: { subtitle } }),
);
