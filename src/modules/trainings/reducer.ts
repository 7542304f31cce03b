import { createReducer, type Draft, original } from '@reduxjs/toolkit';
import { joinPage } from '@/modules/workflows/joinPage';
import {
  noteStanding,
  removeTrainings,
  storeFinishedTraining,
  storeForceReFetchTabUpdate,
  storeInterestedCourses,
  storeMyTrainingsByProgressMigratedVersion,
  storeNbSkills,
  storeResults,
  storeTraining,
} from './actions';
import { trainingListLimit } from './constants';
import { MyTrainingListTypesProgress } from './listTypes';
import type { Standing, TrainingRecord, TrainingsState, TrainingsTab } from './types';

const EMPTY_TAB: TrainingsTab = {
  data: [],
  page: 0,
  nbPages: 0,
  nbResults: 0,
  limitExceeded: false,
  reFetchTab: false,
};

export const INITIAL_STATE: TrainingsState = {
  not_started: EMPTY_TAB,
  in_progress: EMPTY_TAB,
  finished: EMPTY_TAB,
  all: [],
};

/** Read from what was there before: a draft of each of thousands of courses takes its time. */
const idsOf = (state: Draft<TrainingsState>): number[] => (original(state) ?? state).all.map(({ id }) => id);

/** A course that is not known stays so: what is only a part of it would pass for all of it. */
function complete(state: Draft<TrainingsState>, trainingId: number, fields: Partial<TrainingRecord>): void {
  const training = state.all[idsOf(state).indexOf(trainingId)];
  if (training) Object.assign(training, fields);
}

/** The next page begins earlier on the platform now, which counts without the course. */
function takeOut(tab: Draft<TrainingsTab>, trainingId: number): void {
  tab.data = tab.data.filter((id) => id !== trainingId);
  tab.nbResults = Math.max(tab.data.length, tab.nbResults - 1);
  if (tab.page < tab.nbPages) tab.page = Math.max(1, Math.floor(tab.data.length / trainingListLimit));
}

/** The list that a course has left keeps the learner's place. Where it belongs in the other one only the platform knows. */
function move(state: Draft<TrainingsState>, { trainingId, list }: Standing): void {
  const tabs = Object.values(MyTrainingListTypesProgress).map((progress) => state[progress]);
  const listed = tabs.filter(({ data }) => data.includes(trainingId));
  // Some platforms count a visit as a beginning: nobody goes back to the start.
  if (listed.length > 0 && list === MyTrainingListTypesProgress.NotStarted) return;
  const goal = state[list];
  goal.reFetchTab ||= !listed.includes(goal);
  for (const tab of listed) if (tab !== goal && !tab.isChoice) takeOut(tab, trainingId);
}

export const trainingsReducer = createReducer(INITIAL_STATE, (builder) =>
  builder
    .addCase(storeMyTrainingsByProgressMigratedVersion, (state, { payload, meta }) => {
      const { data, page, nbPages, nbResults, limitExceeded } = payload;
      const positions = new Map(idsOf(state).map((id, index) => [id, index]));
      for (const listed of data) {
        const position = positions.get(listed.id);
        const held = position === undefined ? undefined : state.all[position];
        if (held) Object.assign(held, listed);
        else positions.set(listed.id, state.all.push({ ...listed }) - 1);
      }
      const ids = joinPage(
        state[meta.type].data,
        data.map(({ id }) => id),
        page === 1,
      );
      state[meta.type] = {
        data: ids,
        page,
        nbPages,
        nbResults,
        limitExceeded,
        reFetchTab: false,
        isChoice: meta.isChoice,
      };
    })
    .addCase(noteStanding, (state, { payload }) => {
      const { trainingId, progress, score } = payload;
      complete(state, trainingId, { progress, trainingProgress: progress ?? 0, score });
      move(state, payload);
    })
    .addCase(storeForceReFetchTabUpdate, (state, { payload }) => {
      state[payload.progress].reFetchTab = payload.value;
    })
    .addCase(storeTraining, (state, { payload: { trainingId, trainingData } }) => {
      const position = idsOf(state).indexOf(trainingId);
      if (position < 0) state.all.push(trainingData);
      else state.all[position] = trainingData;
    })
    .addCase(storeResults, (state, { payload: { trainingId, results, lastFetchDate } }) =>
      complete(state, trainingId, { results: { lastFetchDate, ...results } }),
    )
    .addCase(storeNbSkills, (state, { payload: { trainingId, nbSkills } }) => complete(state, trainingId, { nbSkills }))
    .addCase(storeFinishedTraining, (state, { payload: { trainingId, data } }) =>
      complete(state, trainingId, { finishedData: data }),
    )
    .addCase(storeInterestedCourses, (state, { payload: { trainingId, interestedCourses } }) =>
      complete(state, trainingId, { interestedCourses }),
    )
    .addCase(removeTrainings, (state, { payload: { trainingIds } }) => {
      if (trainingIds.length === 0) return;
      const removed = new Set(trainingIds);
      const { all } = original(state) ?? state;
      state.all = all.filter(({ id }) => !removed.has(id));
      state.in_progress.data = state.in_progress.data.filter((id) => !removed.has(id));
    }),
);
