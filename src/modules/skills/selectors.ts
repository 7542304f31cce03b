import { createSelector, weakMapMemoize } from '@reduxjs/toolkit';
import { currentLocaleSelector } from '@/modules/locale/selectors';
import type { RootState } from '@/store/current';
import { TimeHelper } from '@/utils/TimeHelper';
import type { AssessmentCardData, AssessmentRecord, SkillAssessmentsEntry, SkillCardData, SkillRecord } from './types';

const NO_IDS: number[] = [];
const NO_SKILLS: Record<string, SkillAssessmentsEntry | undefined> = {};

export const byTrainingSelector = (state: RootState, trainingId: number) => state.skills.byTrainingId[trainingId];

export const skillItemsSelector = (state: RootState) => state.skills.skillsItems;

export const assessmentsItemsSelector = (state: RootState) => state.skills.assessmentsItems;

/** Null until skills were fetched. */
export const skillsLastFetchDateSelector = (state: RootState, trainingId: number): number | null =>
  byTrainingSelector(state, trainingId)?.lastFetchDate ?? null;

/** Null behind the last page. */
export const skillsNextCursorSelector = (state: RootState, trainingId: number): string | null =>
  byTrainingSelector(state, trainingId)?.nextCursor || null;

export const skillsListSelector = (state: RootState, trainingId: number) =>
  byTrainingSelector(state, trainingId)?.skillsList ?? NO_IDS;

export const skillsAssessmentsItemsSelector = (state: RootState, trainingId: number) =>
  byTrainingSelector(state, trainingId)?.items ?? NO_SKILLS;

export const skillsAssessmentsItemSelector = (state: RootState, trainingId: number, skillId: number) =>
  skillsAssessmentsItemsSelector(state, trainingId)[skillId];

export const assessmentsLastFetchDateSelector = (state: RootState, trainingId: number, skillId: number) =>
  skillsAssessmentsItemSelector(state, trainingId, skillId)?.lastFetchDate ?? null;

export const assessmentsNextCursorSelector = (state: RootState, trainingId: number, skillId: number) =>
  skillsAssessmentsItemSelector(state, trainingId, skillId)?.nextCursor || null;

export const assessmentsList = (state: RootState, trainingId: number, skillId: number) =>
  skillsAssessmentsItemSelector(state, trainingId, skillId)?.assessmentsList ?? NO_IDS;

/** The same card for the same assessment, whatever has come beside it: only new ones are drawn. */
const toAssessmentCard = weakMapMemoize(
  (record: AssessmentRecord, assessmentId: number, _locale: string): AssessmentCardData => ({
    assessmentId,
    firstName: record.userFirstName,
    lastName: record.userLastName,
    userDisplayName: record.userDisplayName,
    imageUrl: record.userImgUrl,
    date: TimeHelper.formatDate(record.date),
    criteria: record.criteriaTitle,
    content: record.comment,
  }),
);

const toSkillCard = weakMapMemoize(
  (
    { skillTitle }: SkillRecord,
    assessment: AssessmentCardData,
    skillId: number,
    nbAssessments: number,
    trainingId: number,
  ): SkillCardData => ({ ...assessment, skillId, skillName: skillTitle, nbAssessments, trainingId }),
);

/** Skills that nobody has assessed are left out. */
export const skillsGenerator = () =>
  createSelector(
    (_state: RootState, trainingId: number) => trainingId,
    skillsListSelector,
    skillsAssessmentsItemsSelector,
    skillItemsSelector,
    assessmentsItemsSelector,
    currentLocaleSelector,
    (trainingId, ids, entries, skills, assessments, locale) =>
      ids.flatMap((skillId) => {
        const { lastAssessmentId = 0, nbAssessments = 0 } = entries[skillId] ?? {};
        const [skill, latest] = [skills[skillId], assessments[lastAssessmentId]];
        if (!skill || !latest) return [];
        const card = toAssessmentCard(latest, lastAssessmentId, locale);
        return toSkillCard(skill, card, skillId, nbAssessments, trainingId);
      }),
  );

export const assessmentsGenerator = () =>
  createSelector(
    (state: RootState, { trainingId, skillId }: { trainingId: number; skillId: number }) =>
      assessmentsList(state, trainingId, skillId),
    assessmentsItemsSelector,
    currentLocaleSelector,
    (ids, items, locale) =>
      ids.flatMap((id) => {
        const record = items[id];
        return record ? [toAssessmentCard(record, id, locale)] : [];
      }),
  );
