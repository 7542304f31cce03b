/*
 * Keeps what the home screen shows, section by section, along with the time at which each list was
 * stored. Incoming lists are merged with the held ones through renew, and quick links through
 * keepEqual. Both are given the state as it was before the action, not the draft. Leaving a
 * session removes it here at once, without a new request.
 */
import { createReducer, original } from '@reduxjs/toolkit';
import { storeUnsubscribeSession } from '@/modules/sessions/actions';
import { keepEqual, renewItemList } from '@/utils/itemLists';
import { storeObjectives, storeQuickLinks, storeTrainingPaths, storeTrainings, storeUpcomingSessions } from './actions';
import type { DashboardSection, DashboardState, ItemList } from './types';

/**
 * Four sections start from this one object, so it must never be changed in place.
 */
const EMPTY_SECTION = { items: {}, list: [], lastFetchDate: null };

export const INITIAL_STATE: DashboardState = {
  upcomingSessions: EMPTY_SECTION,
  trainings: EMPTY_SECTION,
  trainingPaths: EMPTY_SECTION,
  quickLinks: [],
  objectives: EMPTY_SECTION,
};

/**
 * The time is set anew on every store, even if the received list equals the held one.
 */
const renew = <Item>(held: DashboardSection<Item> | undefined, received: ItemList<Item>): DashboardSection<Item> => ({
  ...renewItemList(held, received),
  lastFetchDate: Date.now(),
});

export const dashboardReducer = createReducer(INITIAL_STATE, (builder) =>
  builder
    .addCase(storeUpcomingSessions, (state, { payload }) => {
      // Inside the reducer, state is an Immer draft. original gives the plain objects behind it,
      // so that records are compared with, and taken over from, the real state and not from
      // proxies.
      state.upcomingSessions = renew(original(state)?.upcomingSessions, payload);
    })
    .addCase(storeTrainings, (state, { payload }) => {
      state.trainings = renew(original(state)?.trainings, payload);
    })
    .addCase(storeTrainingPaths, (state, { payload }) => {
      state.trainingPaths = renew(original(state)?.trainingPaths, payload);
    })
    .addCase(storeObjectives, (state, { payload }) => {
      state.objectives = renew(original(state)?.objectives, payload);
    })
    .addCase(storeQuickLinks, (state, { payload }) => {
      state.quickLinks = keepEqual(original(state)?.quickLinks, payload.quickLinks);
    })
    .addCase(storeUnsubscribeSession, (state, { payload: { sessionId } }) => {
      const section = state.upcomingSessions;
      // An unknown session changes nothing, so the state keeps its identity and no selector runs
      // again.
      if (!section?.items[sessionId]) return;
      // The id has to leave the list as well as the items, because hasUpcomingSessionsSelector
      // looks at the length of the list alone.
      section.list = section.list.filter((id) => id !== sessionId);
      delete section.items[sessionId];
    }),
);
