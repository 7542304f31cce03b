import type { PayloadAction } from '@reduxjs/toolkit';
import { call, put, type SagaGenerator, select } from 'typed-redux-saga';
import { apiCall } from '@/modules/apiCall';
import { showFailure } from '@/modules/workflows/failures';
import { inTurn } from '@/modules/workflows/inTurn';
import { askIfLost } from '@/modules/workflows/lostAnswers';
import { watchEvery } from '@/modules/workflows/watchers';
import { AnalyticsService, EventName } from '@/services/AnalyticsService';
import type { RootState } from '@/store/current';
import { changeFavoriteTrainingState, favoriteTraining, unfavoriteTraining } from '../actions';
import { isFavoriteSelector } from '../selectors';
import type { FavoriteAct } from '../types';

const REQUESTS = {
  favorite: {
    method: 'POST',
    path: '/catalog/add-favorite-training',
    event: EventName.CatalogTrainingFavorited,
  },
  unfavorite: {
    method: 'DELETE',
    path: '/catalog/remove-favorite-training',
    event: EventName.CatalogTrainingUnfavorited,
  },
} as const;

interface Presses {
  number: number;
  /** What the platform has, as far as its answers tell. */
  known: FavoriteAct;
}

/** By the course whose presses the platform has not all answered. */
const unanswered = new Map<number, Presses>();

const knownSelector = (state: RootState, trainingId: number): FavoriteAct =>
  isFavoriteSelector(state, trainingId) ? 'favorite' : 'unfavorite';

function tell(act: FavoriteAct, trainingId: number): SagaGenerator<unknown> {
  const { method, path } = REQUESTS[act];
  return askIfLost(() => call(apiCall, { method, endpoint: `${path}/${trainingId}` }));
}

const change = (act: FavoriteAct) =>
  function* changeFavorite({ payload: { trainingId } }: PayloadAction<{ trainingId: number }>) {
    const presses = unanswered.get(trainingId) ?? { number: 0, known: yield* select(knownSelector, trainingId) };
    unanswered.set(trainingId, presses);
    presses.number += 1;
    const { number } = presses;
    const isLatest = () => number === presses.number;

    try {
      yield* put(changeFavoriteTrainingState(trainingId, act));
      // Side by side they could arrive in the wrong order.
      yield* inTurn(`catalog/favorite/${trainingId}`, () => tell(act, trainingId));
      presses.known = act;
      // A list that was asked for meanwhile may have brought the former mark.
      if (isLatest()) yield* put(changeFavoriteTrainingState(trainingId, act));
      yield* call(AnalyticsService.logEvent, REQUESTS[act].event, { trainingId });
    } catch (error) {
      // Whoever has pressed again meanwhile wants something else by now.
      if (!isLatest()) return;
      yield* put(changeFavoriteTrainingState(trainingId, presses.known));
      showFailure(error);
    } finally {
      if (isLatest()) unanswered.delete(trainingId);
    }
  };

/** The mark changes at once, and back if the platform has not heard of it. */
export const favoriteSagas = [
  watchEvery(favoriteTraining, change('favorite')),
  watchEvery(unfavoriteTraining, change('unfavorite')),
];
