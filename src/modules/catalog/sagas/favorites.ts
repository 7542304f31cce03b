import type { PayloadAction } from '@reduxjs/toolkit';
import { call, put, select } from 'typed-redux-saga';
import { apiCall } from '@/modules/apiCall';
import { showFailure } from '@/modules/workflows/failures';
import { inTurn } from '@/modules/workflows/inTurn';
import { askIfLost, findOut } from '@/modules/workflows/lostAnswers';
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

const send = (act: FavoriteAct, trainingId: number) =>
  call(apiCall, { method: REQUESTS[act].method, endpoint: `${REQUESTS[act].path}/${trainingId}` });

const change = (act: FavoriteAct) =>
  function* changeFavorite({ payload: { trainingId } }: PayloadAction<{ trainingId: number }>) {
    const open = unanswered.get(trainingId);
    const presses = open ?? { number: 0, known: yield* select(knownSelector, trainingId) };
    unanswered.set(trainingId, presses);
    presses.number += 1;
    const { number } = presses;
    const isLatest = () => number === presses.number;

    // Gives whether it was still wanted. Side by side two calls could arrive in the wrong order.
    const tell = () =>
      inTurn(`catalog/favorite/${trainingId}`, function* tellInTurn() {
        const isWanted = isLatest();
        if (isWanted) yield* send(act, trainingId);
        return isWanted;
      });

    try {
      yield* put(changeFavoriteTrainingState(trainingId, act));
      // Where a former press may have arrived, this one has to, even if the network has gone since.
      const isTold = yield* open ? findOut(tell) : askIfLost(tell);
      if (!isTold) return;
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
