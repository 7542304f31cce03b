import type { Action } from '@reduxjs/toolkit';
import type { ActionPattern } from 'redux-saga/effects';
import { put } from 'typed-redux-saga';
import { storeFlag } from '@/modules/flags/actions';
import { navigateTabByObjectiveId } from '@/modules/objectives/actions';
import { watchLatest } from '@/modules/workflows/watchers';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { FLAGS } from './constants';

const { navigate } = NavigationService;

/** For actions whose feature the app does not have yet: a feature that comes takes its line away. */
const opens = <Request extends Action>(request: ActionPattern<Request>, open: (request: Request) => void) =>
  watchLatest(request, function* showPlainPage(action: Request) {
    open(action);
    yield* put(storeFlag(FLAGS.DEEP_LINK_LOADING, false));
  });

export const plainPageSagas = [
  opens(navigateTabByObjectiveId, ({ payload }) => navigate('Objectives', { id: payload.selectedObjectiveId })),
];
