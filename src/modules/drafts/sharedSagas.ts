import { call } from 'typed-redux-saga';
import { getPersistor } from '@/store/current';

/** Done once the storage has what was typed, or refuses it. The store reports by itself what cannot be saved. */
export function* saveDrafts() {
  yield* call(() => Promise.allSettled([getPersistor()?.flush('drafts')]));
}
