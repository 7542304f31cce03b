import { createSelector } from '@reduxjs/toolkit';
import { t } from '@/i18n/i18n';
import classroom from '@/images/illu/learning/step-presential.svg';
import { getModuleById } from '@/modules/courseModules/readers';
import { currentLocaleSelector } from '@/modules/locale/selectors';
import { userFirstnameSelector } from '@/modules/profile/selectors';
import { getStepTypeName } from '@/modules/steps/kinds';
import { getStepIllustration } from '@/modules/steps/pictures';
import { getStepById } from '@/modules/steps/readers';
import type { RootState } from '@/store/current';
import { formatTrainingFinishedForScreen, formatTrainingUnfinishedForScreen } from './formatters/endPage';
import type { TrainingView } from './readers';
import { trainingByPropsSelector } from './selectors';
import type { TrainingEndData, UnfinishedItemView } from './types';

/** What the learner has not finished yet. False when there is nothing. */
export const unfinishedItemSelector = createSelector(
  trainingByPropsSelector,
  (state: RootState) => state.steps,
  (state: RootState) => state.modules,
  currentLocaleSelector,
  (training, steps, modules): UnfinishedItemView | false => {
    if (!training?.unfinishedItem) return false;
    const { type, id, isPendingExam } = training.unfinishedItem;
    const common = { isPendingExam, trainingId: training.id };
    if (type === 'step') {
      const { title = '', type: stepType } = getStepById(steps, id) ?? {};
      if (!stepType) return false;
      const image = getStepIllustration(stepType);
      return { ...common, type, stepId: id, title, stepType, image, subtitle: getStepTypeName(stepType) };
    }
    const module = getModuleById(modules, id);
    if (!module) return false;
    const { title = '' } = module;
    return { ...common, type, moduleId: id, title, image: classroom, subtitle: t('facetoface_sessions') };
  },
);

export const trainingFinishedDataSelector = (state: RootState, view: TrainingView) =>
  trainingByPropsSelector(state, view)?.finishedData;

/** Whether nothing is left to do, and the platform was not asked yet what comes next. */
export const isEndOpenSelector = (state: RootState, view: TrainingView): boolean => {
  const training = trainingByPropsSelector(state, view);
  return training?.unfinishedItem === false && !training.finishedData;
};

/** What the page after a course shows. False when there is nothing to be told. */
export const trainingEndGenerator = () =>
  createSelector(
    trainingByPropsSelector,
    userFirstnameSelector,
    unfinishedItemSelector,
    trainingFinishedDataSelector,
    (training, firstname, unfinishedItem, finishedData): TrainingEndData | false | undefined => {
      if (!training || !firstname) return false;
      if (unfinishedItem) return formatTrainingUnfinishedForScreen(training, unfinishedItem, firstname);
      return finishedData ? formatTrainingFinishedForScreen(training, finishedData, firstname) : false;
    },
  );
