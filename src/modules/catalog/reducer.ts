import { createReducer, type Draft, original } from '@reduxjs/toolkit';
import { joinPage } from '@/modules/workflows/joinPage';
import { entriesOf } from '@/utils/records';
import {
  changeFavoriteTrainingState,
  resetCatalogListType,
  storeCatalogCustomTrainingsSection,
  storeCatalogTrainingsMigratedVersion,
  storeInterestedCourses,
  storeRecommendCourses,
  storeTraining,
} from './actions';
import { ItemsPerPage } from './constants';
import type { CatalogState, CatalogTrainingRecord, ListedTraining, TrainingList, TrainingsPage } from './types';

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

/** What is held may know more of a training than a list does, and newer things: a list only adds what is missing. */
function keepTrainings(state: Draft<CatalogState>, received: ListedTraining[]): void {
  const places = new Map(idsOf(state).map((id, place) => [id, place]));
  for (const training of received) {
    const place = places.get(training.id);
    const held = place === undefined ? undefined : state.all[place];
    if (held) {
      const missing = entriesOf(training).filter(([name]) => Reflect.get(held, name) === undefined);
      Object.assign(held, Object.fromEntries(missing));
    } else places.set(training.id, state.all.push(training) - 1);
  }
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
const findLastPage = (count: number, { nbResults, nbPages }: TrainingsPage): number =>
  count >= nbResults ? nbPages : Math.floor(count / ItemsPerPage.regular);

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
      keepTrainings(state, data);
    })
    .addCase(storeCatalogCustomTrainingsSection, (state, { payload: { data }, meta }) => {
      state.sections[meta.type] = { data: data.map(({ id }) => id) };
      keepTrainings(state, data);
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
