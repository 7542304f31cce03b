import { createSelector } from '@reduxjs/toolkit';
import { t } from '@/i18n/i18n';
import { settingGenerator } from '@/modules/companyinfos/selectors';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { formatModuleForTrainingView } from '@/modules/courseModules/formatters';
import { getModuleById } from '@/modules/courseModules/readers';
import { currentLocaleSelector } from '@/modules/locale/selectors';
import { fileUriByScreenFormatter } from '@/modules/media/formatters';
import { getScreenState } from '@/modules/media/selectors';
import { DownloadState } from '@/modules/steps/constants';
import type { StepsTabItem } from '@/modules/steps/types';
import { isWebAddress } from '@/platform/webview/addresses';
import type { RootState } from '@/store/current';
import { shallowEqual } from '@/utils/shallowEqual';
import { TimeHelper } from '@/utils/TimeHelper';
import type { InterestedCourse } from './answers';
import { getTrainingType } from './filters';
import { formatSessionError } from './formatters/detail';
import { getTrainingIdFromProps, type TrainingView } from './readers';
import type { TrainingDesigner, TrainingHeader, TrainingInfo, TrainingRecord, TrainingResultsView } from './types';

// What is told of one course. A screen makes the selectors that are generated once: each keeps its last result.

const NONE: never[] = [];

export const trainingsByIdSelector = createSelector(
  (state: RootState) => state.trainings.all,
  (trainings) => new Map(trainings.map((training) => [training.id, training])),
);

export const trainingSelector = (state: RootState, trainingId: number | undefined): TrainingRecord | undefined =>
  trainingId === undefined ? undefined : trainingsByIdSelector(state).get(trainingId);

/** Null when the view has no course. */
export function trainingByPropsSelector(state: RootState, view: TrainingView): TrainingRecord | null | undefined {
  const trainingId = getTrainingIdFromProps(view);
  return trainingId === undefined ? null : trainingSelector(state, trainingId);
}

export const trainingTitleSelector = (state: RootState, trainingId: number) =>
  trainingSelector(state, trainingId)?.trainingTitle;

/** Whether the detail was fetched, now or earlier. */
export const trainingCachedSelector = (state: RootState, trainingId: number) =>
  trainingSelector(state, trainingId)?.isCached;

/** In milliseconds. */
export const trainingResultsLastFetchDateSelector = (state: RootState, trainingId: number): number | null =>
  trainingSelector(state, trainingId)?.results?.lastFetchDate ?? null;

export const interestedCoursesSelector = (state: RootState, trainingId: number): InterestedCourse[] =>
  trainingSelector(state, trainingId)?.interestedCourses ?? NONE;

/** What a list knows of the course is enough. */
export const isTrainingCachedGenerator =
  () =>
  (state: RootState, view: TrainingView): boolean =>
    Boolean(trainingByPropsSelector(state, view));

export const trainingProgressGenerator = () => (state: RootState, view: TrainingView) =>
  trainingByPropsSelector(state, view)?.trainingProgress ?? 0;

export const nbSkillsGenerator = () => (state: RootState, view: TrainingView) =>
  trainingByPropsSelector(state, view)?.nbSkills ?? 0;

export const isSequentialSelector = (state: RootState, view: TrainingView): boolean =>
  trainingByPropsSelector(state, view)?.isSequential ?? false;

/** Whether its steps can ask for a minimum of time. */
export const isEnabledMinTimeToSpendSelector = (state: RootState, view: TrainingView): boolean =>
  trainingByPropsSelector(state, view)?.isEnabledMinTimeToSpend ?? false;

// A course that lives on somebody else's site.

export const isExternalGenerator =
  () =>
  (state: RootState, view: TrainingView): boolean =>
    Boolean(trainingByPropsSelector(state, view)?.trainingCatalogexternal);

export const trainingCatalogNameGenerator = () => (state: RootState, view: TrainingView) =>
  trainingByPropsSelector(state, view)?.trainingCatalogname;

/** Whoever offers the course writes the address: one that is no web page's counts as none. */
export const externalUrlGenerator = () => (state: RootState, view: TrainingView) => {
  const address = trainingByPropsSelector(state, view)?.trainingCatalogurl;
  return address && isWebAddress(address) ? address : undefined;
};

// Its page.

export const isTrainingDeadlineActivatedSelector = (state: RootState): boolean =>
  Boolean(settingGenerator('feature', 'enable_training_deadline')(state));

/** Only what is not finished can be late. */
export const trainingDeadlineGenerator = () => (state: RootState, view: TrainingView) => {
  const { deadline = null, trainingProgress = 0 } = trainingByPropsSelector(state, view) ?? {};
  return isTrainingDeadlineActivatedSelector(state) && trainingProgress < 100 ? deadline : null;
};

/** Why the course is closed now. */
export const trainingSessionErrorGenerator = () => (state: RootState, view: TrainingView) =>
  formatSessionError(trainingByPropsSelector(state, view));

export const trainingHeaderGenerator = () =>
  createSelector(
    trainingByPropsSelector,
    (state: RootState) => getScreenState(state, 'images', 'training'),
    currentLocaleSelector,
    (training, pictures): TrainingHeader | undefined => {
      if (!training) return undefined;
      const {
        title = '',
        trainingTitle,
        trainingType,
        trainingHeaderImgUrl,
        trainingProgress,
        unfinishedItem,
      } = training;
      return {
        title: trainingTitle || title,
        subtitle: getTrainingType(trainingType) ?? '',
        image: trainingHeaderImgUrl ? { uri: fileUriByScreenFormatter(pictures, trainingHeaderImgUrl) } : undefined,
        isFinished: trainingProgress === 100,
        hasUnfinishedItem: Boolean(unfinishedItem),
      };
    },
  );

const toParagraph = (text: string): string => `<p>${text}</p>`;

export const trainingInfoGenerator = () =>
  createSelector(trainingByPropsSelector, currentLocaleSelector, (training): TrainingInfo | undefined => {
    if (!training) return undefined;
    const { nbComments, trainingNbRegisteredUsers: nbUsers } = training;
    return {
      trainingDescription: training.trainingDescription || toParagraph(t('no_descriptions')),
      trainingObjective: training.trainingObjective || toParagraph(t('no_objective')),
      trainingDuration: TimeHelper.clockFormatTime(training.trainingDuration),
      nbComments: t('comment', { count: nbComments ?? 0, number: nbComments }),
      nbRegisteredUsers: t('participant', { count: nbUsers ?? 0, number: nbUsers }),
    };
  });

export const trainingDesignersGenerator =
  () =>
  (state: RootState, view: TrainingView): TrainingDesigner[] =>
    trainingByPropsSelector(state, view)?.trainingDesigners ?? NONE;

const toWholePercent = (value: number | null | undefined): string | undefined =>
  Number.isInteger(value) ? `${value}%` : undefined;

export const trainingResultsGenerator = () =>
  createSelector(
    (state: RootState, view: TrainingView) => trainingByPropsSelector(state, view)?.results,
    currentLocaleSelector,
    (results): TrainingResultsView | undefined =>
      results && {
        totalTime: results.totalTime ? TimeHelper.clockSecondFormatTime(results.totalTime) : '-',
        progress: `${results.progress ?? 0}%`,
        score: toWholePercent(results.score),
        averageScore: toWholePercent(results.averageScore),
        nbConnection: results.nbConnection,
        lastConnection: results.lastConnection
          ? TimeHelper.formatDate(results.lastConnection, t('date_day_format'))
          : t('never'),
      },
  );

// Its modules and steps.

/** Gives the former object for one that says the same, so that its row is not drawn again. */
function createRowKeeper() {
  const former = new Map<string, StepsTabItem>();
  return (row: StepsTabItem): StepsTabItem => {
    const key = `${row.type}-${row.id}`;
    const known = former.get(key);
    if (known && shallowEqual(known, row)) return known;
    former.set(key, row);
    return row;
  };
}

export const trainingStepsGenerator = () => {
  const keepRow = createRowKeeper();
  return createSelector(
    (state: RootState, view: TrainingView) => trainingByPropsSelector(state, view)?.modules ?? NONE,
    (state: RootState) => state.modules,
    (state: RootState) => state.steps,
    (state: RootState) => state.scorm,
    isConnectedSelector,
    currentLocaleSelector,
    (moduleIds, modules, steps, scorm, isOnline) =>
      moduleIds
        .flatMap((moduleId) => formatModuleForTrainingView(moduleId, modules, steps, scorm, isOnline) ?? [])
        .map((section) => ({ ...section, data: section.data.map(keepRow) })),
  );
};

/** Ids of steps and of classroom modules, in the order of the rows. */
export const downloadableStepsListGenerator = () =>
  createSelector(trainingStepsGenerator(), (sections) =>
    sections
      .flatMap(({ data }) => data)
      .filter(
        ({ downloadable, canDownload, downloadState }) =>
          downloadable && canDownload && downloadState !== DownloadState.Terminated,
      )
      .map(({ id }) => id),
  );

export const lastModuleIdSelector = (state: RootState, view: TrainingView): number | undefined =>
  trainingByPropsSelector(state, view)?.modules?.at(-1);

export function lastStepIdSelector(state: RootState, view: TrainingView): number | undefined {
  const moduleId = lastModuleIdSelector(state, view);
  return moduleId === undefined ? undefined : getModuleById(state.modules, moduleId)?.stepsList?.at(-1);
}

/** Null when nothing is known yet. */
export const hasUnfinishedItemGenerator =
  () =>
  (state: RootState, view: TrainingView): boolean | null => {
    const unfinishedItem = trainingByPropsSelector(state, view)?.unfinishedItem;
    return unfinishedItem === undefined ? null : unfinishedItem !== false;
  };
