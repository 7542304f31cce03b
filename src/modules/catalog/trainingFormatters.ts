import { device } from '@/platform/device';
import { HtmlHelper } from '@/utils/HtmlHelper';
import type {
  CatalogModuleAnswer,
  CatalogSessionAnswer,
  CatalogTrainingAnswer,
  SessionGroupAnswer,
  TrainingSessionAnswer,
  UserReviewAnswer,
} from './answers';
import { MODULES_TYPES, SESSION_STATES } from './constants';
import type {
  CatalogModuleRecord,
  CatalogModuleSessionRecord,
  CatalogSessionGroupRecord,
  CatalogSessionRecord,
  CatalogTrainingDetail,
  CatalogUserReviewRecord,
  RegistrationOptions,
} from './types';

// What the page of one course reads.

type Text = string | null | undefined;

const trim = (text: Text): string => (text ?? '').trim();

const chooseForDevice = (tablet: Text, phone: Text): string => (device.isTablet() ? tablet : phone) || '';

const formatPlace = (session: CatalogSessionAnswer) => ({
  id: session.sessionId,
  location: trim(session.sessionLocation),
  room: trim(session.sessionRoom),
  seats: session.sessionSeats,
  language: session.sessionLanguage,
  isVirtual: Boolean(session.sessionMeetingType),
});

const formatModuleSession = (session: CatalogSessionAnswer): CatalogModuleSessionRecord => ({
  ...formatPlace(session),
  startDate: session.startdate,
  endDate: session.enddate,
  nbSessionsubscription: session.nbSessionsubscription,
  duration: session.sessionDuration,
});

const formatSession = (session: CatalogSessionAnswer): CatalogSessionRecord => ({
  ...formatPlace(session),
  startDate: session.startdate ?? session.sessionStartdate,
  endDate: session.enddate ?? session.sessionEndDate,
  nbSessionsubscription: session.subscribers?.length ?? 0,
  sessionType: session.sessionType ?? 'virtual',
  sessionDuration: session.sessionDuration,
  moduleTitle: session.moduleTitle,
});

const formatModule = (module: CatalogModuleAnswer): CatalogModuleRecord => ({
  id: module.moduleId,
  title: module.moduleTitle,
  description: module.moduleDescription ?? '',
  type: module.moduleModuletype,
  ...(module.moduleModuletype === MODULES_TYPES.ONLINE && {
    steps: Array.isArray(module.steps) ? {} : (module.steps ?? {}),
  }),
  ...(module.moduleModuletype === MODULES_TYPES.PHYSICAL && {
    physicalType: module.modulePhysicalType,
    sessions: (module.sessions ?? []).map(formatModuleSession),
  }),
});

const formatSessionGroup = (group: SessionGroupAnswer): CatalogSessionGroupRecord => ({
  id: group.sessionGroupId,
  title: group.sessionGroupTitle,
  seats: group.sessionGroupSeats,
  seatsAvailable: group.sessionGroupSeats - group.nbSessionGroupsubscription,
  sessions: Object.fromEntries(
    (group.sessions ?? []).flatMap((session) => (session ? [[session.sessionId, formatSession(session)]] : [])),
  ),
});

/** By id. Nothing for a course without such groups. */
export const formatSessionGroups = (groups: CatalogTrainingAnswer['sessionGroups']) =>
  groups ? Object.fromEntries(groups.map((group) => [group.sessionGroupId, formatSessionGroup(group)])) : undefined;

export const formatUserReview = (review: UserReviewAnswer | null | undefined): CatalogUserReviewRecord | null =>
  review
    ? {
        userFirstName: review.reviewUserfirstname ?? '',
        userLastName: review.reviewUserlastname ?? '',
        userDisplayName: review.reviewUserdisplayname ?? '',
        userImgUrl: chooseForDevice(review.userImgUrlTablet, review.userImgUrl),
        title: review.reviewTitle ?? '',
        content: review.reviewReviewcontent ?? '',
        date: review.reviewCreatedate ?? '',
        value: review.reviewValue ?? 0,
        isShared: Boolean(review.reviewShare),
      }
    : null;

/** A course that says nothing of others asks for none. */
const formatPrerequisites = (
  prerequisites: CatalogTrainingAnswer['prerequisitesDone'],
): CatalogTrainingDetail['prerequisites'] => ({
  areDone: prerequisites?.areDone ?? true,
  details: (prerequisites?.details ?? []).map(
    ({ trainingId, trainingTitle, imageUrlMobile: imageUrl, isAccessible, isDone }) => ({
      trainingId,
      trainingTitle,
      imageUrl,
      isAccessible,
      isDone,
    }),
  ),
});

export function formatTraining(answer: CatalogTrainingAnswer): CatalogTrainingDetail {
  const { training } = answer;
  const modules = (answer.modules ?? []).map(formatModule);
  return {
    title: training.trainingTitle,
    type: training.trainingType,
    hasCertificate: Boolean(answer.certificat),
    nbRegistered: answer.nbRegisteredValidated ?? 0,
    nbComments: training.nbComments ?? 0,
    duration: training.eduduration || Number.parseInt(String(training.totalModuleDuration), 10) || undefined,
    deadline: {
      type: training.deadlineType ?? null,
      fixedEndDate: training.deadlineFixedEndDate ?? null,
      relativeDuration: training.deadlineRelativeDuration ?? null,
      relativeDurationType: training.deadlineRelativeDurationType ?? null,
    },
    description: training.trainingDescription ?? '',
    objective: training.trainingObjective ?? '',
    isExternal: Boolean(training.trainingCatalogexternal),
    externalCatalogName: training.trainingCatalogname ?? '',
    externalCatalogUrl: training.trainingCatalogurl ?? '',
    registration: {
      canRegister: Boolean(training.trainingRegistration),
      registerType: training.registertype,
      registrationStatus: answer.registered || null,
      isBlocked: answer.blocked,
    },
    prerequisites: formatPrerequisites(answer.prerequisitesDone),
    modules,
    sessionGroups: formatSessionGroups(answer.sessionGroups),
    hasPhysicalModule: modules.some(({ type }) => type === MODULES_TYPES.PHYSICAL),
    companyName: training.trainingCompany ?? '',
    defaultLanguage: training.languageTraduce ?? '',
    translations: (training.translations ?? []).map(({ traduce }) => traduce),
    keywords: answer.keywords ?? [],
    imageUrl: chooseForDevice(training.trainingImgUrlTablet, training.trainingImgUrlMobile),
    bannerUrl: chooseForDevice(training.trainingBannerUrlTablet, training.trainingBannerUrlMobile),
    creators: (answer.trainers ?? []).map(({ userUsername, userFirstname, userLastname }) => ({
      username: userUsername,
      firstName: userFirstname,
      lastName: userLastname,
    })),
    trainingRulesUrl: training.trainingReglementUrl ?? '',
    presentationFiles: (answer.presentationFiles ?? []).map(
      ({ trainingPrezName, trainingPrezId, trainingPrezUrl }) => ({
        presentationName: trainingPrezName,
        presentationId: trainingPrezId,
        presentationUrl: trainingPrezUrl,
      }),
    ),
    trainingShortDescription: training.trainingShortDescription ?? '',
    externalUrl: training.externalurl ?? '',
    price: training.trainingPrice,
    canDownloadTrainingProgram: training.canDownloadTrainingProgram,
    videoUrlEmbed: training.urlvideo ?? '',
    videoUrlUpload: training.trainingVideoUrlMobile ?? '',
    descriptionHasImage: HtmlHelper.checkForImageTag(training.trainingDescription),
    canWriteReview: answer.canWriteReview ?? false,
    userReview: formatUserReview(answer.userReview),
    skills: (answer.skills ?? []).map(({ id, title }) => ({ id, title })),
    canDisplayCompanyName: training.displayTrainingCompany === undefined || Boolean(training.displayTrainingCompany),
  };
}

export const formatTrainingSessions = (
  sessions: TrainingSessionAnswer[] | null | undefined,
): RegistrationOptions['trainingSessions'] =>
  (sessions ?? []).map(({ id, startdate, enddate }) => ({ id, startDate: startdate, endDate: enddate }));

/** By the id of their module, which some answers write as a text. */
export function formatUpcomingSessions(
  sessions: CatalogSessionAnswer[] | null | undefined,
  withoutPending = false,
  withoutValidated = false,
): RegistrationOptions['upComingSessions'] {
  const hidden = [withoutPending && SESSION_STATES.PENDING, withoutValidated && SESSION_STATES.VALIDATED];
  const byModule: RegistrationOptions['upComingSessions'] = {};
  for (const session of sessions ?? []) {
    if (hidden.some((state) => state && state === session.sessionState)) continue;
    const moduleId = Number.parseInt(String(session.moduleId), 10);
    byModule[moduleId] = [...(byModule[moduleId] ?? []), formatSession(session)];
  }
  return byModule;
}
