/*
 * Lists the web addresses that the app can open, each with its pattern, its access rule and the
 * way to its page. A link is first matched by pattern; `prepare` then reads what the page needs
 * and returns a function that opens it. The numbers given to `idAt` and `idsAt` are the positions
 * of each "#" among the parts of the path, counted from zero: in '/training/view/#/step/#' they
 * are 2 and 4.
 */
import type { TrainingListType } from '@/modules/catalog/types';
import { FilterTypes } from '@/modules/filters/constants';
import type { ParsedLink } from '@/services/linking/parseLink';
import { always, ifCatalog, ifCommunity, ifObjectives, ifResources } from './access';
import {
  openCatalog,
  openCatalogTraining,
  openCommunity,
  openFilteredCatalog,
  openMyPaths,
  openMyTrainings,
  openObjective,
  openObjectives,
  openPath,
  openResource,
  openResourceFolder,
  openResources,
  openSession,
  openSessionModule,
  openSignature,
  openStep,
  openTalk,
  openTraining,
  showCertificate,
} from './handlers';
import { certificateId, filtersAfter, idAt, idsAt, nothing, signature } from './identifiers';
import type { Access, DeepLink } from './types';

/** Milliseconds that a page gets to appear below the loader. */
const SETTLING_TIME = 1000;

/** The same for features that look for what the link names, and take the loader away themselves. */
const LONGEST_SEARCH = 15_000;

/** A "#" stands for a number. Slashes may be doubled, one may follow, and the case of letters does not matter. */
const path = (form: string) => new RegExp(`^${form.replaceAll('/', '/+').replaceAll('#', '[0-9]+')}/?$`, 'i');

/** Whatever may follow. */
const pathFrom = (form: string) => new RegExp(`^${form.replaceAll('/', '/+')}`, 'i');

/**
 * Accepts '/certificateadministration/view/12', '.../view/12/training' and '.../view/training/12'.
 * Unlike the patterns from `path`, it allows no slash at the end and no doubled slash after
 * 'view'.
 */
const CERTIFICATE = /^\/+certificateadministration\/+view\/(training\/[0-9]+|[0-9]+(\/training)?)$/i;

/** `read` takes from the address what `openPage` needs, or nothing when it is not there. */
function deepLink<Ids extends unknown[]>(
  pattern: RegExp,
  read: (link: ParsedLink) => Ids | undefined,
  access: Access,
  openPage: (...ids: Ids) => unknown,
  loadingTime = SETTLING_TIME,
): DeepLink {
  // Reading and opening are two steps, so that a caller can turn down an address before any page
  // opens.
  const prepare: DeepLink['prepare'] = (link) => {
    const ids = read(link);
    // An empty list is truthy, so a page that needs no ids opens as well; only a missing list
    // stops the link.
    return ids && (() => openPage(...ids));
  };
  return { pattern, access, prepare, loadingTime };
}

/**
 * The word serves twice: 'all' gives a pattern that begins with '/catalog/all' and the marker
 * 'all?' for the filters. The pattern has no end, so more may follow the word.
 */
const filteredCatalog = (word: string, list: TrainingListType) =>
  deepLink(pathFrom(`/catalog/${word}`), filtersAfter(`${word}?`), ifCatalog, openFilteredCatalog(list));

const { trainings, recommendedTrainings, myFavorites, myGroupsTrainings } = FilterTypes;

/** Pages of the platform's web application that the app shows itself. Of those that match, the first counts. */
export const DEEP_LINKS = {
  training: deepLink(path('/training/view/#'), idAt(2), always, openTraining),
  trainingList: deepLink(path('/training/trainings'), filtersAfter('trainings?'), always, openMyTrainings),
  step: deepLink(path('/training/view/#/step/#'), idsAt(2, 4), always, openStep),
  sessionDetail: deepLink(path('/training/view/#/session/#'), idAt(4), always, openSession),
  sessionModule: deepLink(path('/training/view/#/sessions/#'), idsAt(2, 4), always, openSessionModule),
  sessionSign: deepLink(path('/trainingBoard/signAttendanceEmail/#'), idAt(2), always, openSignature),
  sessionSignQuery: deepLink(path('/trainingBoard/signAttendanceEmail'), signature, always, openSignature),
  learningPath: deepLink(path('/training/trainingPaths/#'), idAt(2), always, openPath),
  learningPathsList: deepLink(path('/training/trainingPaths'), filtersAfter('trainingpaths?'), always, openMyPaths),
  community: deepLink(path('/community/talk/#'), idAt(2), ifCommunity, openTalk, LONGEST_SEARCH),
  communityList: deepLink(path('/community'), nothing, ifCommunity, openCommunity),
  objective: deepLink(path('/objective/objectives/#'), idAt(2), ifObjectives, openObjective, LONGEST_SEARCH),
  objectiveList: deepLink(path('/objective/objectives'), nothing, ifObjectives, openObjectives),
  certificate: deepLink(CERTIFICATE, certificateId, always, showCertificate),
  resourcesMain: deepLink(path('/catalog/resources'), nothing, ifResources, openResources),
  resourcesFile: deepLink(path('/catalog/resources/#'), idAt(2), ifResources, openResource),
  resourcesFileSpecific: deepLink(path('/catalog/resources/resource/#'), idAt(3), ifResources, openResource),
  resourcesFolder: deepLink(path('/catalog/resources/folder/#'), idAt(3), ifResources, openResourceFolder),
  catalog: deepLink(path('/catalog'), nothing, ifCatalog, openCatalog),
  catalogFilter: filteredCatalog('all', trainings),
  catalogRecommendedFilter: filteredCatalog('recommended', recommendedTrainings),
  catalogFavoriteFilter: filteredCatalog('favorite', myFavorites),
  catalogGroupFilter: filteredCatalog('group', myGroupsTrainings),
  catalogTraining: deepLink(path('/catalog/training/#'), idAt(2), ifCatalog, openCatalogTraining),
  catalogTrainings: deepLink(path('/catalog/trainings'), nothing, ifCatalog, openCatalog),
};

/**
 * Follows the entries above by itself. An annotation such as Record<string, DeepLink> on
 * `DEEP_LINKS` would widen this type to string.
 */
export type DeepLinkKey = keyof typeof DEEP_LINKS;

/**
 * `Object.keys` keeps names like these in the order in which they are written, so moving an entry
 * in the table moves it here too. The cast is needed because the result is typed as plain strings.
 */
export const deepLinkKeys = Object.keys(DEEP_LINKS) as DeepLinkKey[];
