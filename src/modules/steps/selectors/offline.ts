/*
 * Derives from the store what can be used without a network: downloaded steps, the courses and
 * modules around them, and the list through which the learner moves. `stepsOfflineListSelector`
 * picks the steps; `offlineTrainingsSelector` gathers their course ids, adds those of the offline
 * modules, and builds the entries by way of `toOfflineTraining` and `toOfflineModule`. The
 * filtered list and the navigation elements are both read from that result, so a course or module
 * dropped there is gone from them too.
 */
import { createSelector } from '@reduxjs/toolkit';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { formatModuleForTrainingView } from '@/modules/courseModules/formatters';
import { modulesOfflineListSelector } from '@/modules/courseModules/selectors';
import type { ModuleRecord } from '@/modules/courseModules/types';
import { selectedFiltersValueSelector } from '@/modules/filters/selectors';
import type { FilterType } from '@/modules/filters/types';
import { fileUriByScreenFormatter } from '@/modules/media/formatters';
import { getScreenState } from '@/modules/media/selectors';
import type { ScreenFiles } from '@/modules/media/types';
import type { SessionRecord } from '@/modules/sessions/types';
import { filteredTrainingsSelector } from '@/modules/trainings/listSelectors';
import { trainingsByIdSelector } from '@/modules/trainings/selectors';
import type { TrainingRecord } from '@/modules/trainings/types';
import type { RootState } from '@/store/current';
import { DownloadState } from '../constants';
import { getStepById } from '../readers';
import type { NavElement, StepRecord, StepsTabItem } from '../types';

/** With the downloaded steps in place of their ids, or with the sessions of a classroom. */
export interface OfflineModule extends Omit<ModuleRecord, 'stepsList' | 'sessions'> {
  id: number;
  stepsList?: (StepRecord & { id: number })[];
  /**
   * Set for a classroom alone, as `stepsList` is for an online module.
   */
  data?: StepsTabItem;
  sessions?: SessionRecord[];
}

/** A course of which something is on the device. */
export interface OfflineTraining {
  trainingId: number;
  title: string;
  image: string;
  /** When the newest of its steps was stored, in milliseconds. */
  lastFetchDate?: number;
  /**
   * Downloaded steps plus downloaded classrooms: three steps and one classroom give 4.
   */
  totalSteps: number;
  modules: OfflineModule[];
}

/**
 * Both conditions count: a step on the device is left out once it is no longer accessible.
 */
const isDownloaded = ({ isAccessible, downloadState }: StepRecord): boolean =>
  Boolean(isAccessible) && downloadState === DownloadState.Terminated;

/**
 * Object keys are strings, hence the conversion of the id. The numeric order also decides in which
 * order the courses are first met further down.
 */
export const stepsOfflineListSelector = createSelector(
  (state: RootState) => state.steps.items,
  (items) =>
    Object.entries(items)
      .flatMap(([id, step]) => (step && isDownloaded(step) ? [{ ...step, id: Number(id) }] : []))
      .sort((a, b) => a.id - b.id),
);

/**
 * Keeps the place where each id first appears: courses 5, 3, 5 give [5, 3]. Records without a
 * course are dropped.
 */
const uniqueIds = (records: { trainingId?: number }[]): number[] => [
  ...new Set(records.flatMap(({ trainingId }) => trainingId ?? [])),
];

export const isClassroom = ({ type }: Pick<ModuleRecord, 'type'>): boolean => type === 'physical';

/**
 * The parts of the state that the builders below read. They have to be inputs of the selector, or
 * a change in one of them would not build the courses again.
 */
interface Known {
  steps: RootState['steps'];
  modules: RootState['modules'];
  scorm: RootState['scorm'];
  sessions: RootState['sessions'];
  pictures: ScreenFiles | undefined;
  isConnected: boolean;
}

function toClassroom(module: ModuleRecord, moduleId: number, known: Known): OfflineModule | undefined {
  // The lists of ids are taken out before the record is spread, as the result holds whole sessions
  // under the same name and no steps.
  const { stepsList, sessions, ...record } = module;
  // A classroom stays if it was downloaded itself or if it has steps at all, downloaded or not.
  // With neither, it gives undefined and the course goes without it.
  if (module.downloadState !== DownloadState.Terminated && !stepsList?.length) return undefined;
  const { modules, steps, scorm, isConnected } = known;
  return {
    ...record,
    id: moduleId,
    data: formatModuleForTrainingView(moduleId, modules, steps, scorm, isConnected)?.data[0],
    sessions: (sessions?.list ?? []).flatMap((id) => known.sessions.items[id] ?? []),
  };
}

function toOnlineModule(module: ModuleRecord, moduleId: number, { steps }: Known): OfflineModule | undefined {
  const { stepsList = [], sessions: _, ...record } = module;
  const downloaded = stepsList.flatMap((id) => {
    const step = getStepById(steps, id);
    return step && isDownloaded(step) ? [{ ...step, id }] : [];
  });
  return downloaded.length > 0 ? { ...record, id: moduleId, stepsList: downloaded } : undefined;
}

function toOfflineModule(moduleId: number, known: Known): OfflineModule | undefined {
  const module = known.modules.items[moduleId];
  if (!module) return undefined;
  return isClassroom(module) ? toClassroom(module, moduleId, known) : toOnlineModule(module, moduleId, known);
}

function toOfflineTraining(training: TrainingRecord, downloaded: StepRecord[], known: Known): OfflineTraining {
  const steps = downloaded.filter(({ trainingId }) => trainingId === training.id);
  // Modules that are unknown or have nothing to offer vanish here; the others keep the order of
  // the course.
  const modules = (training.modules ?? []).flatMap((id) => toOfflineModule(id, known) ?? []);
  // `toClassroom` also lets classrooms through for their steps alone, so the mark is checked again
  // before they are counted.
  const classrooms = modules.filter(
    (module) => isClassroom(module) && module.downloadState === DownloadState.Terminated,
  );
  // `Math.max` without arguments is -Infinity, so the field is left out when no step has a date.
  const dates = steps.flatMap(({ lastFetchDate }) => lastFetchDate ?? []);
  return {
    trainingId: training.id,
    title: training.title ?? '',
    image: training.imageUrl ? fileUriByScreenFormatter(known.pictures, training.imageUrl) : '',
    ...(dates.length > 0 && { lastFetchDate: Math.max(...dates) }),
    totalSteps: steps.length + classrooms.length,
    modules,
  };
}

/** The courses of which something is on the device. */
export const offlineTrainingsSelector = createSelector(
  stepsOfflineListSelector,
  modulesOfflineListSelector,
  trainingsByIdSelector,
  (state: RootState) => state.steps,
  (state: RootState) => state.modules,
  (state: RootState) => state.scorm,
  (state: RootState) => state.sessions,
  (state: RootState) => getScreenState(state, 'images', 'training'),
  isConnectedSelector,
  (downloadedSteps, downloadedModules, byId, steps, modules, scorm, sessions, pictures, isConnected) => {
    const known = { steps, modules, scorm, sessions, pictures, isConnected };
    // Courses found through steps come before those that only modules add, and the whole is then
    // turned round. Steps of courses 5 and 3 and a module of course 7 give [5, 3, 7], returned as
    // 7, 3, 5.
    return uniqueIds([...downloadedSteps, ...downloadedModules])
      .flatMap((id) => {
        const training = byId.get(id);
        // A course without a record or a list of modules is skipped, even if steps of it are on
        // the device.
        return training?.modules ? [toOfflineTraining(training, downloadedSteps, known)] : [];
      })
      .reverse();
  },
);

/** The same, as far as they pass the list's filters. */
export const stepsOfflineSelector = (filterType: FilterType) =>
  createSelector(
    offlineTrainingsSelector,
    selectedFiltersValueSelector(filterType),
    (state: RootState) => state.trainings,
    (courses, filters, trainings) => {
      const ids = courses.map(({ trainingId }) => trainingId);
      const passing = new Set(filteredTrainingsSelector(trainings, ids, filters));
      // Filtering `courses`, and not mapping the ids that pass, keeps the order of the unfiltered
      // list.
      return courses.filter(({ trainingId }) => passing.has(trainingId));
    },
  );

/** Reads like a neighbour, and names its module. */
interface OfflineElement extends Partial<Omit<NavElement, 'type' | 'elemId'>> {
  type: NavElement['type'];
  elemId: number;
  moduleType: 'online' | 'physical';
  moduleId: number;
  moduleTitle: string;
  stepId?: number;
  stepTitle?: string;
  stepType?: string;
}

const toElements = (module: OfflineModule): OfflineElement[] => {
  const { id: moduleId, title: moduleTitle = '' } = module;
  if (isClassroom(module)) {
    // A classroom is a single stop, whatever its sessions, with the module's id as `elemId`. For a
    // step that field holds the step's id, so `elemId` has to be read together with `type`.
    return [{ moduleType: 'physical', moduleId, moduleTitle, elemId: moduleId, type: 'sessions' }];
  }
  return (module.stepsList ?? []).map(({ id, title = '', type: kind = '' }) => ({
    moduleType: 'online',
    moduleId,
    moduleTitle,
    stepId: id,
    stepTitle: title,
    stepType: kind,
    elemId: id,
    elemName: title,
    elemType: kind,
    type: 'step',
  }));
};

/** What the learner can go through without a network, in its order. */
export const stepsOfflineSelectorByIdGenerator = (trainingId: number | undefined) =>
  createSelector(offlineTrainingsSelector, (trainings) =>
    (trainings.find((training) => training.trainingId === trainingId)?.modules ?? []).flatMap(toElements),
  );

export const stepListOfflineSelectorByIdGenerator = stepsOfflineSelectorByIdGenerator;

interface Named {
  id: number;
  name: string;
}

/** Each option once, in the order of their appearance. */
const toOptions = <Item extends Named>(items: Item[]) =>
  items
    .filter(({ id }, index) => items.findIndex((item) => item.id === id) === index)
    .map(({ id, name, ...others }) => ({ value: id, label: name, ...others }));

/** What the downloaded courses can be filtered by. */
export const stepsOfflineFilterOptionsAvailableSelector = createSelector(
  stepsOfflineListSelector,
  (state: RootState) => state.trainings.all,
  (steps, trainings) => {
    // A course that is not in `trainings.all` adds no options. Two courses of category 4 yield one
    // option, labelled as in the first.
    const known = uniqueIds(steps).flatMap((id) => trainings.find((training) => training.id === id) ?? []);
    return {
      categories: toOptions(known.flatMap(({ categories }) => categories ?? [])),
      trainingPaths: toOptions(known.flatMap(({ trainingPaths }) => trainingPaths ?? [])),
    };
  },
);
