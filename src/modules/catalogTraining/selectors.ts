import { createSelector } from '@reduxjs/toolkit';
import { REGISTRATION_STATUS, SESSION_REGISTRATION_TYPE } from '@/modules/catalog/constants';
import { isOn, catalogTrainingHeadingSelector as trainingSelector } from '@/modules/catalog/selectors';
import type { CatalogTrainingRecord, CatalogUserReviewRecord } from '@/modules/catalog/types';
import { currentLocaleSelector } from '@/modules/locale/selectors';
import type { RootState } from '@/store/current';
import { HtmlHelper } from '@/utils/HtmlHelper';
import {
  formatDescription,
  formatDetails,
  formatFullDescription,
  formatHeading,
  formatObjective,
  formatOwnReview,
} from './formatters';
import {
  formatModules,
  formatPhysicalSessionRows,
  formatSessionGroupRows,
  formatTrainingSessionRows,
} from './moduleFormatters';
import type { RegistrationData, TrainingPrerequisite, TrainingRegistrationButton, WrittenReview } from './types';

const NONE: never[] = [];

interface TrainingView {
  trainingId: number;
}

// What the company has switched on.

const hasNoRatingSelector = isOn('catalog', 'norating');

export const isUserAllowedToWriteReviewSelector = (state: RootState): boolean => !hasNoRatingSelector(state);
export const areSkillsActivatedSelector = isOn('skills', 'activated_skills');
export const proposeSessionsMandatorySelector = isOn('catalog', 'proposesessionsmandatory');
export const isSessionGroupsActivatedSelector = isOn('classroomsession', 'usegroupedsession');

const canProposeSessionsSelector = isOn('catalog', 'proposesessions');

/** Whether the learner chooses the sessions of the classroom modules as they register. */
export const proposeSessionsSelector = (state: RootState, { trainingId }: TrainingView): boolean =>
  canProposeSessionsSelector(state) && (trainingSelector(state, trainingId)?.hasPhysicalModule ?? false);

// Single fields.

/** Null until the course's own page was fetched. */
export const trainingLastFetchDateSelector = (state: RootState, trainingId: number): number | null =>
  trainingSelector(state, trainingId)?.lastFetchDate ?? null;

export const isExternalSelector = (state: RootState, trainingId: number): boolean =>
  trainingSelector(state, trainingId)?.isExternal ?? false;

export const canWriteReviewSelector = (state: RootState, trainingId: number): boolean =>
  trainingSelector(state, trainingId)?.canWriteReview ?? false;

export const ownReviewSelector = (state: RootState, trainingId: number): CatalogUserReviewRecord | null =>
  trainingSelector(state, trainingId)?.userReview ?? null;

export const isSameReview = (
  held: CatalogUserReviewRecord,
  { title, content, rating, share }: WrittenReview,
): boolean =>
  HtmlHelper.saysSame(held.title, title) &&
  HtmlHelper.saysSame(held.content, content) &&
  held.value === rating &&
  held.isShared === share;

/** Whether the learner has written something else than the review that the platform has of them. */
export const hasUnsentReviewSelector = (state: RootState, trainingId: number): boolean => {
  const held = ownReviewSelector(state, trainingId);
  const written = state.drafts[`review ${trainingId}`];
  return Boolean(held && written?.content.trim() && !isSameReview(held, written));
};

export const isReviewSharedSelector = (state: RootState, trainingId: number): boolean =>
  trainingSelector(state, trainingId)?.userReview?.isShared ?? false;

export const trainingPrerequisitesSelector = (state: RootState, trainingId: number) =>
  trainingSelector(state, trainingId)?.prerequisites;

/** Whether the learner registers to one of the course's periods. */
export const isSessionRegistrationTypeSelector = (state: RootState, trainingId: number): boolean =>
  trainingSelector(state, trainingId)?.registration?.registerType === SESSION_REGISTRATION_TYPE;

/** A value of `REGISTRATION_STATUS`. */
export const registrationStatusSelector = (state: RootState, trainingId: number): string | null =>
  trainingSelector(state, trainingId)?.registration?.registrationStatus ?? null;

/** Also while it awaits approval. */
export const hasRegistrationSelector = (state: RootState, trainingId: number): boolean => {
  const status = registrationStatusSelector(state, trainingId);
  return status === REGISTRATION_STATUS.VALIDATED || status === REGISTRATION_STATUS.PENDING;
};

export const interestedCoursesSelector = (state: RootState, trainingId: number) =>
  trainingSelector(state, trainingId)?.interestedCourses ?? NONE;

export const recommendedCoursesSelector = (state: RootState, trainingId: number) =>
  trainingSelector(state, trainingId)?.recommendedCourses ?? null;

// The blocks of the page. Each block makes its selector once: it keeps its last result.

/** Nothing for a course that is not known. A new language makes new texts. */
const viewGenerator =
  <View>(format: (training: CatalogTrainingRecord) => View) =>
  () =>
    createSelector(trainingSelector, currentLocaleSelector, (training) => (training ? format(training) : undefined));

export const trainingHeadingGenerator = viewGenerator(formatHeading);
export const descriptionGenerator = viewGenerator(formatDescription);
export const detailsGenerator = viewGenerator(formatDetails);

/** HTML, as is the objective. */
export const fullDescriptionGenerator = () =>
  createSelector(trainingSelector, currentLocaleSelector, (training) =>
    training ? formatFullDescription(training) : '',
  );

export const objectivesGenerator = () => createSelector(trainingSelector, currentLocaleSelector, formatObjective);

export const skillsGenerator = () => (state: RootState, trainingId: number) =>
  trainingSelector(state, trainingId)?.skills ?? NONE;

export const modulesGenerator = () =>
  createSelector(trainingSelector, isSessionGroupsActivatedSelector, currentLocaleSelector, formatModules);

export const userReviewGenerator = () =>
  createSelector(trainingSelector, currentLocaleSelector, (training) => (training ? formatOwnReview(training) : null));

// The registration.

function getPrice({ registration, price }: CatalogTrainingRecord): string | undefined {
  if (!registration || registration.registrationStatus === REGISTRATION_STATUS.VALIDATED) return undefined;
  return price && price !== '0.00' ? price : undefined;
}

/** Nothing until the course's own page was fetched. */
export const trainingRegistrationButtonGenerator = () =>
  createSelector(trainingSelector, (training): TrainingRegistrationButton | undefined => {
    if (!training?.registration || !training.prerequisites) return undefined;
    const { canRegister, registrationStatus, isBlocked } = training.registration;
    return {
      canRegister,
      isRegistered: registrationStatus === REGISTRATION_STATUS.VALIDATED,
      isPending: registrationStatus === REGISTRATION_STATUS.PENDING,
      isBlocked: Boolean(isBlocked),
      arePrerequisitesDone: training.prerequisites.areDone === true,
      price: getPrice(training),
    };
  });

export const isTrainingPrerequisitesDoneGenerator =
  () =>
  (state: RootState, trainingId: number): boolean =>
    trainingPrerequisitesSelector(state, trainingId)?.areDone === true;

export const trainingPrerequisitesForDialogGenerator =
  () =>
  (state: RootState, { trainingId }: TrainingView): TrainingPrerequisite[] =>
    trainingPrerequisitesSelector(state, trainingId)?.details ?? NONE;

export const registrationDataForDialogGenerator = () =>
  createSelector(
    (state: RootState, { trainingId }: TrainingView) => trainingSelector(state, trainingId),
    (state: RootState, { trainingId }: TrainingView) => isSessionRegistrationTypeSelector(state, trainingId),
    proposeSessionsSelector,
    proposeSessionsMandatorySelector,
    isSessionGroupsActivatedSelector,
    currentLocaleSelector,
    (
      training,
      showTrainingSessions,
      showPhysicalSessions,
      arePhysicalSessionsMandatory,
      hasGroups,
    ): RegistrationData => {
      const sessionGroups = training && hasGroups ? formatSessionGroupRows(training) : [];
      return {
        showTrainingSessions,
        showSessionGroups: sessionGroups.length > 0,
        sessionGroups,
        trainingSessions: training && showTrainingSessions ? formatTrainingSessionRows(training) : [],
        showPhysicalSessions,
        arePhysicalSessionsMandatory,
        physicalSessions: training && showPhysicalSessions ? formatPhysicalSessionRows(training) : [],
      };
    },
  );
