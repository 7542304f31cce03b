/** What the guidance service calls an event, where it has a name of its own for it. */
const NAMES: Record<string, string | undefined> = {
  ActionNotification: 'ActionNotificationClicked',
  AddAttachment: 'CommunityAttachmentAdded',
  'Apply Catalog filters': 'CatalogFiltersApplied',
  ClickOnMessageUser: 'MessageUserClicked',
  CommunityReactOnMessage: 'CommunityMessageReacted',
  CommunitySendMessage: 'CommunityMessageSent',
  DashboardPressObjectiveCard: 'DashboardObjectiveCardClicked',
  DashboardPressSeeMoreMyTrainingPaths: 'DashboardTrainingPathsClicked',
  DashboardPressSeeMoreMyTrainings: 'DashboardTrainingsClicked',
  DashboardPressSeeMoreObjectives: 'DashboardObjectivesClicked',
  DashboardPressSeeMoreUpcomingSessions: 'DashboardUpcomingSessionsClicked',
  DashboardPressSessionCard: 'DashboardSessionCardClicked',
  DashboardPressTrainingCard: 'DashboardTrainingCardClicked',
  DashboardPressTrainingPathCard: 'DashboardTrainingPathCardClicked',
  DisplayReactionsList: 'ReactionsListClicked',
  DownloadPresential: 'PresentialDownloaded',
  DownloadStep: 'StepDownloaded',
  EnterFullScreenMode: 'FullScreenModeClicked',
  EvaluationValidateAnswers: 'EvaluationAnswersValidated',
  FavoriteTraining: 'TrainingFavorited',
  GoToNextElement: 'NextElementClicked',
  GoToNextStepFromTraining: 'NextStepClicked',
  GoToPreviousElement: 'PreviousElementClicked',
  Login: 'LoggedIn',
  LogOut: 'LoggedOut',
  NavigatetoDM: 'DmClicked',
  OBJECTIVES_APPLY_FILTER: 'ObjectivesFiltersApplied',
  OpenStepCommentsModal: 'StepCommentsOpened',
  Reconnection: 'Reconnected',
  RemoveDownloadedSteps: 'DownloadedStepsRemoved',
  ResetPassword: 'PasswordReseted',
  ResourceDownloaded: 'ResourceDownloadedOffline',
  SendStepComments: 'StepCommentsSent',
  SignUp: 'SignedUp',
  SubscribeToSession: 'SessionSubscribed',
  TOGGLE_OBJECTIVE_DETAILS: 'ObjectiveDetailsClicked',
  UnfavoriteTraining: 'TrainingUnfavorited',
  UnsubscribeToSession: 'SessionUnsubscribed',
  UpdateLocale: 'LocaleUpdated',
  UpdateProfile: 'ProfileUpdated',
  UploadExamAttachment: 'ExamAttachmentUploaded',
  UploadProfilePicture: 'ProfilePictureUploaded',
  ValidateAnswers: 'AnswersValidated',
};

/** The guidance service follows the screens by itself, and no guide depends on these. */
const UNWANTED = [
  'FeedbackQuestionsCatalog',
  'FeedbackQuestionsCommunity',
  'FeedbackQuestionsGlobal',
  'FeedbackQuestionsTraining',
  'ProductTourFinished',
  'ProductTourSkipped',
  'ProductTourStarted',
  'SubmitFormFeedback',
  'SubmitFormBetaTester',
  'OBJECTIVES_TAB_OPENED',
  'ViewTrainingInfo',
  'ViewTrainingRanking',
  'ViewTrainingSteps',
];

/** Nothing for an event that the guidance service does not hear. */
export function toGuidanceName(name: string): string | undefined {
  if (name.startsWith('NavigateTo') || UNWANTED.includes(name)) return undefined;
  return NAMES[name] ?? name;
}
