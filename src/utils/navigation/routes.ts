import type { StackNavigationOptions } from '@react-navigation/stack';
import { RedirectionScreen } from '@/screens/Redirection/RedirectionScreen';
import { threadRoute } from './communityRoutes';
import { lazyRoute, type Route, route, routeById, type ScreenOptions } from './route';
import { BottomTabs } from './tabs';

// Every route of the root stack takes a line: its name, its screen, and its options where they differ from the others'.
// The screens at the top come with the first page. A group opens with its first route.

const AT_ONCE: StackNavigationOptions = { animation: 'none' };
const NO_HEADER: StackNavigationOptions = { headerShown: false };
const NO_HEADER_AT_ONCE: StackNavigationOptions = { ...NO_HEADER, ...AT_ONCE };
const NO_HEADER_NO_SWIPE: StackNavigationOptions = { ...NO_HEADER, gestureEnabled: false };
/** Rises from the bottom edge. */
const SHEET: ScreenOptions = (presets) => ({ ...NO_HEADER, gestureEnabled: true, ...presets.BottomSheetAndroid });

const signedIn: Route[] = [
  route('Redirection', RedirectionScreen, NO_HEADER_AT_ONCE),
  route('Main', BottomTabs, NO_HEADER_AT_ONCE),
  lazyRoute('PasswordChange', () => import('@/screens/PasswordChange/PasswordChangeScreen'), NO_HEADER),
  lazyRoute('TermsOfUse', () => import('@/screens/TermsOfUse/TermsOfUseScreen'), NO_HEADER),
  lazyRoute('Training', () => import('@/screens/Training/TrainingScreen'), NO_HEADER),
  lazyRoute('TrainingEnd', () => import('@/screens/TrainingEnd/TrainingEndScreen')),
  lazyRoute('Modules', () => import('@/screens/Modules/ModulesScreen')),
  lazyRoute('Step', () => import('@/screens/Step/StepScreenContainer'), AT_ONCE),
  lazyRoute('News', () => import('@/screens/News/NewsScreen')),
  lazyRoute('Settings', () => import('@/screens/Settings/SettingsScreen'), NO_HEADER),
  lazyRoute('WebForm', () => import('@/screens/WebForm/WebFormScreen')),
  lazyRoute('Questions', () => import('@/screens/Questions/QuestionsScreen'), NO_HEADER_AT_ONCE),
  routeById(
    ({ moduleId }) => moduleId,
    lazyRoute('Sessions', () => import('@/screens/Sessions/SessionsScreen'), NO_HEADER_AT_ONCE),
  ),
  lazyRoute('Terms', () => import('@/screens/Terms/TermsScreen')),
  lazyRoute('FullScreenVideo', () => import('@/screens/FullScreenVideo/VideoScreen'), NO_HEADER),
  lazyRoute('VideoAttachment', () => import('@/screens/Attachments/VideoAttachmentScreen')),
  lazyRoute('AudioAttachment', () => import('@/screens/Attachments/AudioAttachmentScreen')),
  lazyRoute('DocumentAttachment', () => import('@/screens/Attachments/DocumentAttachmentScreen')),
  lazyRoute('ExamCameraPreview', () => import('@/screens/Attachments/ExamCameraPreviewScreen'), NO_HEADER_NO_SWIPE),
  routeById(
    ({ sessionId }) => sessionId,
    lazyRoute('SessionDetail', () => import('@/screens/SessionDetail/SessionDetailScreen'), NO_HEADER),
  ),
  lazyRoute('UpcomingSessions', () => import('@/screens/UpcomingSessions/UpcomingSessionsScreen')),
  lazyRoute('EvaluationSummary', () => import('@/screens/Evaluations/EvaluationSummaryScreen')),
  lazyRoute('EvaluationQuestions', () => import('@/screens/Evaluations/EvaluationQuestionsScreen'), NO_HEADER),
  lazyRoute('PendingEvaluations', () => import('@/screens/Evaluations/PendingEvaluationsScreen')),
  lazyRoute('CommunitySearch', () => import('@/screens/Community/Search/CommunitySearchScreen')),
  lazyRoute('EditMessage', () => import('@/screens/EditMessage/EditMessageScreen'), NO_HEADER),
  lazyRoute('MembersList', () => import('@/screens/Community/Members/MembersScreen')),
  routeById(
    ({ messageId }) => messageId,
    lazyRoute('Message', () => import('@/screens/Community/MessageScreen')),
  ),
  lazyRoute('Notifications', () => import('@/screens/Notifications/NotificationsScreen'), NO_HEADER),
  routeById(
    ({ trainingId }) => trainingId,
    lazyRoute('CatalogTraining', () => import('@/screens/CatalogTraining/CatalogTrainingScreen')),
  ),
  lazyRoute('CatalogDescription', () => import('@/screens/CatalogTraining/CatalogDescriptionScreen')),
  lazyRoute('CatalogShareTrainingByEmail', () => import('@/screens/ShareByEmail/CatalogShareTrainingByEmailScreen')),
  lazyRoute(
    'CatalogShareTrainingOnCommunity',
    () => import('@/screens/ShareOnCommunity/CatalogShareTrainingOnCommunityScreen'),
  ),
  lazyRoute(
    'CatalogShareTrainingOnCommunitySelectBoard',
    () => import('@/screens/ShareOnCommunity/CatalogShareTrainingOnCommunitySelectBoardScreen'),
  ),
  lazyRoute('Objectives', () => import('@/screens/Objectives/ObjectivesScreen'), NO_HEADER),
  lazyRoute('Reviews', () => import('@/screens/Reviews/ReviewsScreen')),
  lazyRoute('AddReview', () => import('@/screens/WriteReview/AddReviewScreen')),
  lazyRoute(
    'SignAttendanceSheet',
    () => import('@/screens/SignAttendanceSheet/SignAttendanceSheetScreen'),
    NO_HEADER_NO_SWIPE,
  ),
  lazyRoute(
    'SignAttendanceSheetVerify',
    () => import('@/screens/SignAttendanceSheet/SignAttendanceSheetVerifyScreen'),
    NO_HEADER_NO_SWIPE,
  ),
  lazyRoute('LegalDocuments', () => import('@/screens/LegalDocuments/LegalDocumentsScreen'), NO_HEADER),
  routeById(
    ({ skillId }) => skillId,
    lazyRoute('Assessments', () => import('@/screens/Skills/AssessmentsScreen')),
  ),
  lazyRoute('Skills', () => import('@/screens/Skills/SkillsScreen')),
  lazyRoute('MyTrainings', () => import('@/screens/MyTrainings/MyTrainingsScreen'), NO_HEADER),
  lazyRoute('MyTrainingsReminder', () => import('@/screens/MyTrainingsReminder/MyTrainingsReminderScreen'), NO_HEADER),
  lazyRoute('MyTrainingPaths', () => import('@/screens/TrainingPaths/TrainingPathsScreen'), NO_HEADER),
  lazyRoute('TrainingPathDetail', () => import('@/screens/TrainingPathDetail/TrainingPathDetailScreen'), NO_HEADER),
  threadRoute(NO_HEADER),
  lazyRoute('FullScreenImage', () => import('@/screens/FullScreenImage/FullScreenImageScreen'), SHEET),
  lazyRoute('Certificate', () => import('@/screens/Certificate/CertificateScreen')),
  lazyRoute('WebView', () => import('@/screens/WebView/WebViewScreen')),
  lazyRoute(
    'BoostLearningPathChoseTraining',
    () => import('@/screens/Boost/BoostLearningPathChoseTrainingScreen'),
    NO_HEADER,
  ),
  lazyRoute('BoostConfiguration', () => import('@/screens/Boost/configuration/BoostConfigurationScreen'), NO_HEADER),
  lazyRoute('BoostIntroduction', () => import('@/screens/Boost/run/BoostIntroductionScreen'), NO_HEADER),
  lazyRoute('BoostQuestion', () => import('@/screens/Boost/run/BoostQuestionScreen'), NO_HEADER_NO_SWIPE),
  lazyRoute('BoostFinish', () => import('@/screens/Boost/run/BoostFinishScreen'), NO_HEADER),
  lazyRoute('BoostResults', () => import('@/screens/Boost/results/BoostResultsScreen'), NO_HEADER),
  lazyRoute('ResourcesFile', () => import('@/screens/ResourcesFile/ResourcesFileScreen'), NO_HEADER),
  lazyRoute('Downloads', () => import('@/screens/Downloads/DownloadsScreen'), NO_HEADER),
  lazyRoute('StepsList', () => import('@/screens/StepsList/StepsListScreen'), NO_HEADER),
  lazyRoute('Image', () => import('@/screens/Image/ImageScreen')),
  lazyRoute('Error', () => import('@/screens/Error/ErrorPage'), NO_HEADER),
  lazyRoute('Domoscio', () => import('./DomoscioNavigator'), NO_HEADER),
  lazyRoute('StepDescription', () => import('@/screens/StepDescription/StepDescriptionScreen')),
];

const signedOut: Route[] = [
  // The login page itself lies below the navigator.
  route('Login', () => null, NO_HEADER_AT_ONCE),
  lazyRoute('Registration', () => import('@/screens/Registration/RegistrationScreen'), AT_ONCE),
  lazyRoute('ForgottenCompany', () => import('@/screens/Forgotten/ForgottenCompanyScreen'), AT_ONCE),
  lazyRoute('ForgottenPassword', () => import('@/screens/Forgotten/ForgottenPasswordScreen'), AT_ONCE),
  lazyRoute('SSOScreen', () => import('@/screens/SSO/SSOScreen'), AT_ONCE),
];

export const routes = { signedIn, signedOut };
