import { createAction, createReducer } from '@reduxjs/toolkit';
import type { PartnerId, ReviewRecord } from '@/modules/memorisation/answers';
import type { ObjectiveRecord } from '../progress/objectives';
import { type DomTheme, INITIAL_THEME } from '../toolkit/theme';

export interface DomoscioState {
  /** What the learner is asked, and when. */
  reviews: ReviewRecord[];
  /** Those that were answered since, here or in another tab. */
  answered: PartnerId[];
  /** Challenges that the learner is working on. */
  acceptedChallenges: ReviewRecord[];
  theme: DomTheme;
  user: { userUid?: string };
  activateObjectives: ObjectiveRecord[];
  inactivateObjectives: ObjectiveRecord[];
}

export const INITIAL_STATE: DomoscioState = {
  reviews: [],
  answered: [],
  acceptedChallenges: [],
  theme: INITIAL_THEME,
  user: { userUid: '' },
  activateObjectives: [],
  inactivateObjectives: [],
};

export const addReviews = createAction(
  '@domoscio/reviews/added',
  (reviews: ReviewRecord[], challenges: ReviewRecord[]) => ({ payload: { reviews, challenges } }),
);

/** For a review whose answer has arrived at the partner: the next refresh may fail. */
export const dropReview = createAction('@domoscio/reviews/answered', (id: PartnerId) => ({ payload: { id } }));

export const storeUserUid = createAction('@domoscio/user/storeUserUid', (userUid?: string) => ({
  payload: { userUid },
}));

export const addProgress = createAction(
  '@domoscio/progress/addProgress',
  (activateObjectives: ObjectiveRecord[], inactivateObjectives: ObjectiveRecord[]) => ({
    payload: { activateObjectives, inactivateObjectives },
  }),
);

export const domoscioReducer = createReducer(INITIAL_STATE, (builder) =>
  builder
    .addCase(addReviews, (state, { payload }) => {
      state.reviews = payload.reviews;
      state.answered = [];
      state.acceptedChallenges = payload.challenges;
    })
    .addCase(dropReview, (state, { payload }) => {
      state.reviews = state.reviews.filter(({ id }) => id !== payload.id);
      state.answered.push(payload.id);
    })
    .addCase(storeUserUid, (state, { payload }) => {
      state.user.userUid = payload.userUid;
    })
    .addCase(addProgress, (state, { payload }) => {
      state.activateObjectives = payload.activateObjectives;
      state.inactivateObjectives = payload.inactivateObjectives;
    }),
);
