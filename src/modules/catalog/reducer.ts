import { createReducer, type Draft, original } from '@reduxjs/toolkit';
import { noteStanding } from '@/modules/trainings/actions';
import { joinPage } from '@/modules/workflows/joinPage';
import { filterEmptyValues } from '@/utils/records';
import {
  changeFavoriteTrainingState,
  resetCatalogListType,
  storeCatalogCustomTrainingsSection,
  storeCatalogTrainingsMigratedVersion,
  storeInterestedCourses,
  storeRecommendCourses,
  storeTraining,
} from './actions';
import { ItemsPerPage, TrainingListTypes } from './constants';
import type {
  CatalogState,
  CatalogTrainingRecord,
  ListedTraining,
  TrainingList,
  TrainingListType,
  TrainingsPage,
} from './types';

const EMPTY_LIST = { data: [], page: 0, nbPages: 0, nbResults: 0, limitExceeded: false };
const EMPTY_SECTION = { data: [] };

export const INITIAL_STATE: CatalogState = {
  myFavorites: EMPTY_LIST,
  newTrainings: EMPTY_LIST,
  myGroupsTrainings: EMPTY_LIST,
  recommendedTrainings: EMPTY_LIST,
  userRecommendations: EMPTY_LIST,
  trainings: EMPTY_LIST,
  sections: {
    myFavorites: EMPTY_SECTION,
    newTrainings: EMPTY_SECTION,
    myGroupsTrainings: EMPTY_SECTION,
    recommendedTrainings: EMPTY_SECTION,
    userRecommendations: EMPTY_SECTION,
  },
  all: [],
};

/** Read from what was there before: a draft of each of thousands of trainings takes its time. */
const idsOf = (state: Draft<CatalogState>): number[] => (original(state) ?? state).all.map(({ id }) => id);

const findTraining = (state: Draft<CatalogState>, id: number): Draft<CatalogTrainingRecord> | undefined =>
  state.all[idsOf(state).indexOf(id)];

/** For marks that the learner has taken away elsewhere. */
function forgetFavorites({ myFavorites, sections }: Draft<CatalogState>, ids: number[]): void {
  const remain = (id: number) => !ids.includes(id);
  const { length } = myFavorites.data;
  if (!myFavorites.data.every(remain)) myFavorites.data = myFavorites.data.filter(remain);
  if (!sections.myFavorites.data.every(remain)) sections.myFavorites.data = sections.myFavorites.data.filter(remain);
  myFavorites.nbResults = Math.max(0, myFavorites.nbResults - length + myFavorites.data.length);
}

/** The newest answer counts. What a list leaves empty the training's own page may know. */
function keepTrainings(state: Draft<CatalogState>, listed: ListedTraining[], type: TrainingListType): void {
  const received = listed.map((training) => ({ ...training, favorite: training.favorite || type === 'myFavorites' }));
  const places = new Map(idsOf(state).map((id, place) => [id, place]));
  for (const training of received) {
    const place = places.get(training.id);
    const held = place === undefined ? undefined : state.all[place];
    const { favorite, recommended } = training;
    if (held) Object.assign(held, filterEmptyValues(training), { favorite, recommended });
    else places.set(training.id, state.all.push(training) - 1);
  }
  forgetFavorites(
    state,
    received.flatMap(({ id, favorite }) => (favorite ? [] : id)),
  );
}

/**
 * The ids of a list after its first page has come anew, with those of its later pages. Nothing when these have changed as
 * well: the number of results tells.
 */
function renewBeginning(held: TrainingList, received: number[], nbResults: number): number[] | undefined {
  const end = held.data.findLastIndex((id) => received.includes(id));
  const ids = joinPage(received, held.data.slice(end + 1), false);
  const isWhole = end >= 0 && nbResults - held.nbResults === ids.length - held.data.length;
  return isWhole ? ids : undefined;
}

/** The last page that is there as a whole. */
const findLastPage = (count: number, { nbResults, nbPages }: Pick<TrainingsPage, 'nbResults' | 'nbPages'>): number =>
  count >= nbResults ? nbPages : Math.floor(count / ItemsPerPage.regular);

/** Some lists have only courses that the learner does not follow yet. */
function leaveOutFollowed(state: Draft<CatalogState>, trainingId: number): void {
  for (const type of Object.values(TrainingListTypes)) {
    const list = state[type];
    if (!list.filters?.notRegisteredTo || !list.data.includes(trainingId)) continue;
    list.data = list.data.filter((id) => id !== trainingId);
    list.nbResults -= 1;
    list.page = Math.max(1, findLastPage(list.data.length, list));
  }
}

export const catalogReducer = createReducer(INITIAL_STATE, (builder) =>
  builder
    .addCase(storeCatalogTrainingsMigratedVersion, (state, { payload, meta: { type, filters, isUpdate } }) => {
      const { data, nbPages, nbResults, limitExceeded } = payload;
      const received = data.map(({ id }) => id);
      const renewed = isUpdate ? renewBeginning(state[type], received, nbResults) : undefined;
      state[type] = {
        data: renewed ?? joinPage(state[type].data, received, payload.page === 1),
        page: renewed ? findLastPage(renewed.length, payload) : payload.page,
        nbPages,
        nbResults,
        limitExceeded,
        filters,
        lastFetchDate: Date.now(),
      };
      keepTrainings(state, data, type);
    })
    .addCase(storeCatalogCustomTrainingsSection, (state, { payload: { data }, meta }) => {
      state.sections[meta.type] = { data: data.map(({ id }) => id) };
      keepTrainings(state, data, meta.type);
    })
    .addCase(resetCatalogListType, (state, { payload: { type } }) => {
      state[type] = EMPTY_LIST;
      state.sections[type] = EMPTY_SECTION;
    })
    .addCase(storeTraining, (state, { payload: { trainingId, data, lastFetchDate } }) => {
      const training = findTraining(state, trainingId);
      if (training) Object.assign(training, data, { lastFetchDate });
      else state.all.push({ ...data, id: trainingId, lastFetchDate });
    })
    .addCase(changeFavoriteTrainingState, (state, { payload: { trainingId, act } }) => {
      const training = findTraining(state, trainingId);
      const lists = [state.myFavorites, state.sections.myFavorites];
      const isFavorite = act === 'favorite';
      const isListed = state.myFavorites.data.includes(trainingId);
      // Not every favourite is on the pages that were loaded.
      const wasFavorite = isListed || training?.favorite === true;
      if (isFavorite && !training) return;
      if (training) training.favorite = isFavorite;
      if (isFavorite && isListed) return;

      state.myFavorites.nbResults = Math.max(0, state.myFavorites.nbResults + Number(isFavorite) - Number(wasFavorite));
      for (const list of lists) {
        const others = list.data.filter((id) => id !== trainingId);
        list.data = isFavorite ? [trainingId, ...others] : others;
      }
    })
    .addCase(noteStanding, (state, { payload }) => leaveOutFollowed(state, payload.trainingId))
    .addCase(storeRecommendCourses, (state, { payload: { recommendedCourse } }) => {
      const { trainingId, reasons, recommended } = recommendedCourse;
      const training = findTraining(state, trainingId);
      if (training) training.recommendedCourses = { reasons, isRecommended: recommended };
    })
    .addCase(storeInterestedCourses, (state, { payload: { trainingId, interestedCourses } }) => {
      const training = findTraining(state, trainingId);
      if (training) training.interestedCourses = interestedCourses;
    }),
);
