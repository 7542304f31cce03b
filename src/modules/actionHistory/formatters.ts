import { MODEL_FEEDBACK, MODEL_GENERAL, MODEL_PRODUCT_TOUR } from './constants';
import type { ActionHistory, Counters, Model } from './types';

function modelOf(key: string): Model {
  if (key.startsWith('product_tour')) return MODEL_PRODUCT_TOUR;
  return /^(learner|feedback)_/.test(key) ? MODEL_FEEDBACK : MODEL_GENERAL;
}

/** The platform keeps all counters in one record. A model without any is left out. */
export function formatActionsHistory(history?: Counters | null): ActionHistory {
  const models: ActionHistory = {};
  for (const [key, count] of Object.entries(history ?? {})) {
    const model = modelOf(key);
    models[model] = { ...models[model], [key]: count };
  }
  return models;
}
