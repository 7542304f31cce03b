import { type TranslationKey, t } from '@/i18n/i18n';
import type { ScormState } from '@/modules/scorm/types';
import { DownloadState, StepStatus } from '@/modules/steps/constants';
import { formatStepForTrainingView } from '@/modules/steps/formatters/items';
import { getDownloadIcon, getDownloadIconColor } from '@/modules/steps/presentation';
import type { NavElement, Neighbours, StepStatus as Status, StepsState, StepsTabItem } from '@/modules/steps/types';
import type { StepsTabSection } from '@/modules/trainings/types';
import type { IconName } from '@/theme/icons/names';
import type { NavAnswer, SessionsModuleAnswer } from './answers';
import { getModuleById, getModuleStatus } from './readers';
import type { ModuleRecord, ModulesState } from './types';

const SESSION_ICONS = new Map<string | null | undefined, IconName>([
  ['face-to-face', 'fa-solid fa-location-dot'],
  ['virtual', 'fa-solid fa-video'],
]);

export const getSessionIcon = (sessionType?: string | null): IconName => SESSION_ICONS.get(sessionType) ?? 'calendar';

const SUBTITLES = new Map<Status, TranslationKey>([
  [StepStatus.Locked, 'step_sub_locked'],
  [StepStatus.Reopened, 'to_redo'],
  [StepStatus.NotStarted, 'step_sub_to_do'],
]);

/** How far the learner has come with a classroom module. */
export const getModuleSubtitle = ({ state }: Pick<ModuleRecord, 'state'>): string =>
  t(SUBTITLES.get(state ?? StepStatus.NotStarted) ?? 'finished');

const DONE: (Status | null | undefined)[] = [
  StepStatus.Failed,
  StepStatus.Success,
  StepStatus.Pending,
  StepStatus.Reopened,
];

/** The row behind the steps of a classroom module. */
function formatSessions(moduleId: number, module: ModuleRecord, isOnline: boolean): StepsTabItem {
  const { state, downloadState } = module;
  const canAccessUI = isOnline || downloadState === DownloadState.Terminated;
  return {
    id: moduleId,
    title: t('show_sessions'),
    moduleTitle: module.title,
    subtitle: getModuleSubtitle(module),
    icon: getSessionIcon(module.selectedSessionType),
    iconDone: DONE.includes(state),
    type: 'sessions',
    status: getModuleStatus(state),
    dowwnloadIcon: getDownloadIcon(true, downloadState),
    dowwnloadIconColor: getDownloadIconColor(true, downloadState),
    downloadable: true,
    downloadState,
    canAccessUI,
    canAccess: canAccessUI && state !== StepStatus.Locked,
    canDownload: isOnline && downloadState !== DownloadState.InProgress,
  };
}

/** A module with the rows of its steps. Nothing for a module that is not known. */
export function formatModuleForTrainingView(
  moduleId: number,
  modules: ModulesState,
  steps: StepsState,
  scorm: ScormState,
  isOnline: boolean,
): StepsTabSection | undefined {
  const module = getModuleById(modules, moduleId);
  if (!module) return undefined;

  const { type = '', title = '', stepsList = [] } = module;
  const data = stepsList.flatMap((stepId) => formatStepForTrainingView(stepId, steps, scorm, isOnline) ?? []);
  if (type === 'physical') data.push(formatSessions(moduleId, module, isOnline));
  return { type, title, data };
}

export const formatModule = ({ moduleId, moduleTitle, modulePhysicalType, trainingId }: SessionsModuleAnswer) => ({
  id: moduleId,
  title: moduleTitle,
  type: modulePhysicalType,
  trainingId,
});

/** A classroom module's name is its title. */
const formatNeighbour = (neighbour: NavAnswer['next']): NavElement | null =>
  neighbour
    ? {
        type: neighbour.type,
        elemId: neighbour.elemId,
        elemName: neighbour.elemName || neighbour.moduleTitle || '',
        elemType: neighbour.elemType ?? '',
      }
    : null;

/** What stands next to a step or a classroom module in its course. */
export const formatNav = (nav: NavAnswer | null | undefined): Neighbours => ({
  prev: formatNeighbour(nav?.prev),
  next: formatNeighbour(nav?.next),
});
