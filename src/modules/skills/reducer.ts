import { createReducer } from '@reduxjs/toolkit';
import { merge } from '@/utils/merge';
import { storeAssessments, storeSkills } from './actions';
import type { SkillsState } from './types';

export const INITIAL_STATE: SkillsState = { byTrainingId: {}, skillsItems: {}, assessmentsItems: {} };

/** A further page can repeat what is held. */
const join = (held: number[] | undefined, list: number[], isInitial: boolean): number[] =>
  isInitial ? list : [...(held ?? []), ...list];

export const skillsReducer = createReducer(INITIAL_STATE, (builder) =>
  builder
    .addCase(storeSkills, (state, { payload }) => {
      const { trainingId, nextCursor, numberOfResults, lastFetchDate, isInitialFetch } = payload;
      const held = state.byTrainingId[trainingId];
      state.byTrainingId[trainingId] = {
        nextCursor,
        numberOfResults,
        lastFetchDate,
        skillsList: join(held?.skillsList, payload.skillsList, isInitialFetch),
        // The assessments that are held of a skill stay with it.
        items: merge(held?.items ?? {}, payload.skillsAssessmentsItems),
      };
      merge(state.skillsItems, payload.skillsItems);
      merge(state.assessmentsItems, payload.assessmentsItems);
    })
    .addCase(storeAssessments, (state, { payload }) => {
      const { trainingId, skillId, nextCursor, numberOfResults, lastFetchDate, isInitialFetch } = payload;
      const skills = state.byTrainingId[trainingId]?.items;
      if (!skills) return;
      const held = skills[skillId];
      skills[skillId] = {
        nbAssessments: 0,
        ...held,
        nextCursor,
        numberOfResults,
        lastFetchDate,
        assessmentsList: join(held?.assessmentsList, payload.list, isInitialFetch),
      };
      merge(state.assessmentsItems, payload.items);
    }),
);
