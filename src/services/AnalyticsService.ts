import { getErrorMessage } from '@/utils/errors';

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

export type EventProperties = Record<string, unknown>;

/** Who is signed in, and where. */
export interface AnalyticsUser {
  userId: number | null;
  analyticsData: { visitor: { id: number | string }; account: { id: number | string } };
  username: string;
  subdomain: string | null;
  role: string;
  environment: string;
  catalogActivated: boolean;
  communityActivated: boolean;
  sprintActivated: boolean;
}

type Receiver = (name: string, properties: EventProperties | undefined, user: AnalyticsUser | undefined) => void;

const receivers = new Set<Receiver>();

let user: AnalyticsUser | undefined;

/** Never fails: nothing that the user does may hang on it. */
function logEvent(name: string, properties?: EventProperties): void {
  for (const receiver of [...receivers]) {
    try {
      receiver(name, properties, user);
    } catch (error) {
      console.error(`Error while tracking the event ${name}`, properties, getErrorMessage(error));
    }
  }
}

/** Reports what users do, to whoever has asked for it. */
export const AnalyticsService = {
  /** The result ends the subscription. */
  addReceiver(receiver: Receiver): () => void {
    receivers.add(receiver);
    return () => void receivers.delete(receiver);
  },

  logEvent,

  /** Says where the user is now, without what the route has only for its look. */
  logNavigationEvent({ routeName, params = {} }: { routeName: string; params?: object }): void {
    const {
      title: _title,
      headerRight: _headerRight,
      validate: _validate,
      ...properties
    }: EventProperties = { ...params };
    logEvent(`NavigateTo${routeName}`, Object.keys(properties).length > 0 ? properties : undefined);
  },

  /** Whose events the following ones are. */
  setUserContext(context: AnalyticsUser): void {
    user = context;
  },
  resetUserContext(): void {
    user = undefined;
  },
};
