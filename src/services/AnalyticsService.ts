import { buildValues } from '@/config/buildValues';
import { isEndToEndTest } from '@/config/launchArguments';
import { device } from '@/platform/device';
import { createTimeout } from '@/utils/createTimeout';
import { getErrorMessage } from '@/utils/errors';
import { createSender } from './analytics/createSender';
import { toGuidanceName } from './analytics/guidance';
import type { AnalyticsUser, EventOptions, EventProperties } from './analytics/types';
import { toGuidanceUser, toProductUser } from './analytics/users';

/** In milliseconds. */
const START_DELAY = 100;

/** What the app calls an event, and what the reports call it. Features also log names of their own. */
export const EventName = {
  AppLaunched: 'AppLaunched',
  ActionNotificationClicked: 'ActionNotification',
  LocaleUpdated: 'UpdateLocale',
  ProfileUpdated: 'UpdateProfile',
  ProfilePictureUploaded: 'UploadProfilePicture',
  DeepLinkLoggedIn: 'DeepLinkLogin',
  DeepLinkReceived: 'DeepLinkReceived',
  BiometricsPermissionDeniedSettingsOpened: 'BiometricsPermissionDeniedSettingsOpened',
  SSOLoginError: 'SSOLoginError',
  CommunityAttachmentAdded: 'AddAttachment',
  CommunityMessageReacted: 'CommunityReactOnMessage',
  CommunityMessageSent: 'CommunitySendMessage',
  CommunityDirectMessageClicked: 'NavigatetoDM',
  CommunityMessageUserClicked: 'ClickOnMessageUser',
  CommunityReactionsListClicked: 'DisplayReactionsList',
  CatalogTrainingsFiltersApplied: 'ApplyCatalogFilters',
  CatalogTrainingsSeeMoreClicked: 'CatalogSeeAllTrainingsButtonClicked',
  CatalogTrainingFavorited: 'FavoriteTraining',
  CatalogTrainingUnfavorited: 'UnfavoriteTraining',
  CatalogSeeMoreClicked: 'CatalogSeeMoreClicked',
  AiRecommendedCoursePress: 'AiRecommendedCoursePress',
  DashboardObjectiveCardClicked: 'DashboardPressObjectiveCard',
  DashboardTrainingPathsClicked: 'DashboardPressSeeMoreMyTrainingPaths',
  DashboardTrainingsClicked: 'DashboardPressSeeMoreMyTrainings',
  DashboardObjectivesClicked: 'DashboardPressSeeMoreObjectives',
  DashboardUpcomingSessionsClicked: 'DashboardPressSeeMoreUpcomingSessions',
  DashboardSessionCardClicked: 'DashboardPressSessionCard',
  DashboardTrainingCardClicked: 'DashboardPressTrainingCard',
  DashboardTrainingPathCardClicked: 'DashboardPressTrainingPathCard',
  TrainingNextElementClicked: 'GoToNextElement',
  TrainingNextStepClicked: 'GoToNextStepFromTraining',
  TrainingPreviousElementClicked: 'GoToPreviousElement',
  ExamAttachmentUploaded: 'UploadExamAttachment',
  QuizAnswersValidated: 'ValidateAnswers',
  EvaluationAnswersValidated: 'EvaluationValidateAnswers',
  SessionDownloaded: 'DownloadPresential',
  SessionUnsubscribed: 'UnsubscribeToSession',
  SessionSubscribed: 'SubscribeToSession',
  StepDownloaded: 'DownloadStep',
  StepFullScreenModeClicked: 'EnterFullScreenMode',
  StepCommentsSent: 'SendStepComments',
  StepCommentsOpened: 'OpenStepCommentsModal',
  StepsDownloadedRemoved: 'RemoveDownloadedSteps',
  AllStepsDownloaded: 'AllStepsDownloaded',
  StepsListPressStepCard: 'StepsListPressStepCard',
  UserLoggedIn: 'Login',
  UserLoggedOut: 'LogOut',
  UserReconnected: 'Reconnection',
  UserSignedUp: 'SignUp',
  UserPasswordReset: 'ResetPassword',
  ResourceDownloaded: 'ResourceDownloaded',
  ResourceDownloadedOffline: 'ResourceDownloadedOffline',
  ResourceDisplayModeChanged: 'ResourceDisplayModeChanged',
  ResourceFileClicked: 'ResourceFileClicked',
  ResourceDownloadedRemoved: 'DownloadedResourceRemoved',
  ObjectivesFiltersApplied: 'ObjectivesApplyFilter',
  ObjectiveDetailsClicked: 'ToggleObjectiveDetails',
  HandledAppCrash: 'HandledAppCrash',
  UnhandledAppCrash: 'UnhandledAppCrash',
  ReceivedNotificationsService: 'ReceivedNotificationsService',
  PushNotificationOpened: 'PushNotificationOpened',
  PushNotificationReceived: 'PushNotificationReceived',
  NotificationLinkNotSupported: 'NotificationLinkNotSupported',
  NotificationLinkClicked: 'NotificationLinkClicked',
  ProductTourStarted: 'ProductTourStarted',
  ProductTourSkipped: 'ProductTourSkipped',
  InAppUpdateVerify: 'InAppUpdateVerify',
  InAppUpdateDownloaded: 'InAppUpdateDownloaded',
  InAppUpdateStart: 'InAppUpdateStart',
  InAppUpdateStatus: 'InAppUpdateStatus',
  InAppUpdateError: 'InAppUpdateError',
  SeeAllResourcesClicked: 'SeeAllResourcesClicked',
  SeeAllStepsClicked: 'SeeAllStepsClicked',
  DownloadResourcesOnPressResource: 'DownloadResourcesOnPressResource',
} as const;

type Receiver = (name: string, properties?: EventProperties, options?: EventOptions) => void;

const product = createSender(() => ({ url: buildValues.productEventsUrl, key: buildValues.productEventsKey }));
const guidance = createSender(() => ({ url: buildValues.guidanceEventsUrl, key: buildValues.guidanceEventsKey }));
const SENDERS = [product, guidance];

const receivers = new Set<Receiver>();

const sendToServices: Receiver = (name, properties, options) => {
  product.log(name, properties, options);
  const guidanceName = toGuidanceName(name);
  if (guidanceName) guidance.log(guidanceName, properties, options);
};

/** While it is off, what happens is lost to the services. */
const isOn = (): boolean => receivers.has(sendToServices);

let isRefused = false;
let latestUser: AnalyticsUser | undefined;

function init(): void {
  if (isEndToEndTest()) return;
  receivers.add(sendToServices);
  isRefused = false;
}

/** Never fails: nothing that the user does may hang on it. */
function logEvent(name: string, properties?: EventProperties, options?: EventOptions): void {
  for (const receiver of [...receivers]) {
    try {
      receiver(name, properties, options);
    } catch (error) {
      console.error(`Error while tracking the event ${name}`, properties, getErrorMessage(error));
    }
  }
}

/** The names of ids and kinds. */
const TOLD_TEXTS = /(?:id|origin|section|state|status|type|notification(?:group)?key)$/i;

/** The app's own key for why a page cannot be had. */
const REASON = /^error_page\.\w+\.description$/;

function isTold([name, value]: [string, unknown]): boolean {
  if (typeof value === 'string') return REASON.test(value) || (TOLD_TEXTS.test(name) && /^[\w-]+$/.test(value));
  if (Array.isArray(value)) return value.every(Number.isFinite);
  return typeof value === 'number' || typeof value === 'boolean';
}

/**
 * Of what a route or a notification holds, the reports hear numbers, switches, ids and kinds. All else can be what people
 * have written or made, or the address where it opens for everybody.
 */
export const toTold = (fields: object): EventProperties => Object.fromEntries(Object.entries(fields).filter(isTold));

function resetUserContext(): void {
  latestUser = undefined;
  for (const sender of SENDERS) sender.setUser(undefined);
}

/** Reports what users do: to two services, as long as the user lets them hear it, and to whoever has asked for it. */
export const AnalyticsService = {
  init,
  logEvent,

  /** The result ends the subscription. */
  addReceiver(receiver: Receiver): () => void {
    receivers.add(receiver);
    return () => void receivers.delete(receiver);
  },

  /** Says where the user is now. */
  logNavigationEvent({ routeName, params = {} }: { routeName: string; params?: object }): void {
    const told = toTold(params);
    logEvent(`NavigateTo${routeName}`, Object.keys(told).length > 0 ? told : undefined);
  },

  /** For the last moment before the app may end. */
  sendWaitingEvents(): void {
    for (const sender of SENDERS) void sender.send();
  },

  /** Whose events the following ones are. */
  async setUserContext(user: AnalyticsUser): Promise<void> {
    latestUser = user;
    if (!isOn()) {
      // The user's answer to the question of cookies may be on its way.
      await createTimeout(START_DELAY);
      if (!isOn() && !isRefused) init();
    }
    const isScreenReaderEnabled = await device.isScreenReaderOn();
    // Meanwhile somebody else may have signed in, or nobody.
    if (!isOn() || latestUser !== user) return;
    product.setUser(toProductUser(user, isScreenReaderEnabled));
    guidance.setUser(toGuidanceUser(user));
  },
  resetUserContext,

  /** The user has refused. What still waits is not sent either. */
  resetUserTrackers(): void {
    isRefused = true;
    resetUserContext();
    receivers.delete(sendToServices);
    for (const sender of SENDERS) sender.drop();
  },
};
