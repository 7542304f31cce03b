import { createReducer, original } from '@reduxjs/toolkit';
import { renewItemList, toItemList } from '@/utils/itemLists';
import { storeUnsubscribeSession } from '../actions';
import { storeUpcomingSessions } from './actions';
import type { UpcomingSessionRecord, UpcomingSessionsState } from './types';

export const INITIAL_STATE: UpcomingSessionsState = { lastFetchDate: null, list: [], items: {} };

type Sessions = Pick<UpcomingSessionsState, 'list' | 'items'>;

const startOf = (session?: UpcomingSessionRecord): string => session?.sessionStartDateUtc ?? '';

/** Who asks for the next few hears nothing of those that begin later: what is known of them stays. */
function keepLater(held: Sessions, next: Sessions): Sessions {
  const lastId = next.list.at(-1);
  const end = lastId === undefined ? '' : startOf(next.items[lastId]);
  const later = toItemList(
    held.list.flatMap((id) => {
      const session = held.items[id];
      return session && !next.items[id] && startOf(session) >= end ? [[id, session] as const] : [];
    }),
  );
  return { list: [...next.list, ...later.list], items: { ...next.items, ...later.items } };
}

export const upcomingSessionsReducer = createReducer(INITIAL_STATE, (builder) =>
  builder
    .addCase(storeUpcomingSessions, (state, { payload: { list, items, areNext } }) => {
      const held = original(state) ?? INITIAL_STATE;
      const received = { list, items };
      return { ...renewItemList(held, areNext ? keepLater(held, received) : received), lastFetchDate: Date.now() };
    })
    .addCase(storeUnsubscribeSession, (state, { payload: { sessionId } }) => {
      state.list = state.list.filter((id) => id !== sessionId);
      delete state.items[sessionId];
    }),
);
