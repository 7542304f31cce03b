import type { UnknownAction } from '@reduxjs/toolkit';
import { call, put, select } from 'typed-redux-saga';
import { redirectCatalogFilters } from '@/modules/catalog/actions';
import { TAB_INDEXES } from '@/modules/catalog/constants';
import { showCatalog } from '@/modules/catalog/navigation';
import { fetchCatalogFilterOptions } from '@/modules/catalog/sharedSagas';
import type { TrainingListType } from '@/modules/catalog/types';
import { redirectUserToDM } from '@/modules/community/navigation/actions';
import { visitCommunity } from '@/modules/community/navigation/visitCommunity';
import { Slugs } from '@/modules/featureFlags/constants';
import { readKeptValue } from '@/modules/featureFlags/flagCache';
import { FilterTypes } from '@/modules/filters/constants';
import { hasFiltersOptionsGenerator } from '@/modules/filters/selectors';
import { navigateTabByObjectiveId } from '@/modules/objectives/actions';
import { redirectMyTrainingPathsFilters } from '@/modules/paths/actions';
import { openCertificate, openCertificateLegacy } from '@/modules/profile/actions';
import { fetchResourceMigrated, fetchResources } from '@/modules/resources/actions';
import { redirectMyTrainingsFilters } from '@/modules/trainings/actions';
import { fetchTrainingsByProgressFilterOptions } from '@/modules/trainings/sharedListSagas';
import { leavePage } from '@/utils/leavePage';
import { NavigationService } from '@/utils/navigation/NavigationService';
import type { RouteParams } from '@/utils/navigation/routeParams';

/** Tells a page that a link has led there: it says why when it cannot show what the link names, and starts no tour. */
const origin = 'deepLink';

const { trainings, trainingsByProgress, trainingPaths } = FilterTypes;
const hasFilterOptionsSelector = hasFiltersOptionsGenerator(trainingsByProgress);
const hasCatalogFilterOptionsSelector = hasFiltersOptionsGenerator(trainings);

/** One course gives way to the other, and Back leads to the first. */
function showTraining(params: RouteParams['Training']): void {
  const isCourseOpen = ['Step', 'Training'].includes(NavigationService.getCurrentScreen() ?? '');
  const isGoal = (page: { name: string; params?: { trainingId?: unknown } }) =>
    page.name === 'Training' && page.params?.trainingId === params.trainingId;
  const replace = () => NavigationService.replace('Training', { ...params, origin });
  const page = NavigationService.navigationRef.getCurrentRoute();
  if (!isCourseOpen) NavigationService.navigate('Training', { ...params, origin });
  else leavePage(page && isGoal(page) ? replace : () => NavigationService.visit({ isGoal }, replace));
}

export const openTraining = (trainingId: number): void => showTraining({ trainingId });

/** The page itself asks for its steps: it hears no signal before it is there. */
export const openStep = (trainingId: number, stepId: number): void =>
  showTraining({ trainingId, stepId, showStepsOnStart: true });

export function* openMyTrainings(filters: string) {
  if (!filters) {
    NavigationService.navigate('MyTrainings', { initialTabIndex: 1, origin });
    return;
  }
  if (!(yield* select(hasFilterOptionsSelector))) yield* call(fetchTrainingsByProgressFilterOptions);
  yield* put(redirectMyTrainingsFilters(filters, trainingsByProgress, origin));
}

export const openSession = (sessionId: number): void =>
  NavigationService.navigate('SessionDetail', { sessionId, origin });

export const openSessionModule = (trainingId: number, moduleId: number): void =>
  NavigationService.navigate('Sessions', { trainingId, moduleId, origin });

export const openSignature = (sessionId?: number, signatureToken?: string, data?: string): void =>
  NavigationService.navigate('SignAttendanceSheetVerify', { sessionId, signatureToken, data, origin });

export const openPath = (id: number): void => NavigationService.navigate('TrainingPathDetail', { id, origin });

export function* openMyPaths(filters: string) {
  if (filters) yield* put(redirectMyTrainingPathsFilters(filters, trainingPaths, origin));
  else NavigationService.navigate('MyTrainingPaths', { initialTabIndex: 1, origin });
}

export function* openTalk(talkId: number) {
  yield* put(redirectUserToDM(talkId, origin));
}

export const openCommunity = (): void =>
  leavePage(() => visitCommunity(() => NavigationService.navigate('Main', { screen: 'Forum', params: { origin } })));

export function* openObjective(objectiveId: number) {
  yield* put(navigateTabByObjectiveId(objectiveId, origin));
}

export const openObjectives = (): void => NavigationService.navigate('Objectives', { origin });

export function* showCertificate(certificateId: number) {
  const isMigrated = (yield* call(readKeptValue, Slugs.UseMigratedCertificate)) === true;
  yield* put((isMigrated ? openCertificate : openCertificateLegacy)(certificateId));
}

export const openCatalog = (): void => showCatalog(TAB_INDEXES.COURSES, origin);

export const openResources = (): void => showCatalog(TAB_INDEXES.RESOURCES, origin);

/** No resource has the number 0, and the folder around all of them is the library itself. */
const openFromLibrary = (request: (id: number) => UnknownAction) =>
  function* openNumber(id: number) {
    if (id === 0) openResources();
    else yield* put(request(id));
  };

export const openResource = openFromLibrary((id) => fetchResourceMigrated(id, true));

export const openResourceFolder = openFromLibrary((folderId) => fetchResources({ folderId, fromDeepLink: true }));

export const openFilteredCatalog = (list: TrainingListType) =>
  function* openFiltered(filters: string) {
    if (!filters) return openCatalog();
    if (!(yield* select(hasCatalogFilterOptionsSelector))) yield* call(fetchCatalogFilterOptions);
    yield* put(redirectCatalogFilters(filters, list, origin));
  };

export const openCatalogTraining = (trainingId: number): void =>
  NavigationService.navigate('CatalogTraining', { trainingId, origin });
