import { type StackNavigationOptions, TransitionPresets } from '@react-navigation/stack';
import { ReconnectionScreen } from '@/screens/Reconnection/ReconnectionScreen';
import { RedirectionScreen } from '@/screens/Redirection/RedirectionScreen';
import { WelcomeScreen } from '@/screens/Welcome/WelcomeScreen';
import { lazyScreen } from './lazyScreen';
import { type Route, route } from './route';

// Every route of the root stack. A new one takes a line: its name, its screen and, where it differs from the others, its
// options. The order is that of each group, whose first route is the one that it opens with.
//
// What is imported at the top belongs to the first page. All other screens come by `lazyScreen`, from a file that exports
// the screen alone.

const AT_ONCE: StackNavigationOptions = { animation: 'none' };
const NO_HEADER: StackNavigationOptions = { headerShown: false };
const NO_HEADER_AT_ONCE: StackNavigationOptions = { ...NO_HEADER, ...AT_ONCE };
const NO_HEADER_NO_SWIPE: StackNavigationOptions = { ...NO_HEADER, gestureEnabled: false };
/** Rises from the bottom edge. */
const SHEET: StackNavigationOptions = { ...NO_HEADER, gestureEnabled: true, ...TransitionPresets.BottomSheetAndroid };

/** Stands in for a screen that the app does not have yet. */
const plainPage = lazyScreen(() => import('@/screens/PlainPage/PlainPage'));

/** While the saved session is checked. */
const reconnecting: Route[] = [route('Reconnection', ReconnectionScreen, NO_HEADER_AT_ONCE)];

const signedIn: Route[] = [
  route('Redirection', RedirectionScreen, NO_HEADER_AT_ONCE),
  route(
    'Main',
    lazyScreen(() => import('@/screens/Main/BottomTabs')),
    NO_HEADER_AT_ONCE,
  ),
  route('PasswordChange', plainPage, NO_HEADER),
  route('TermsOfUse', plainPage, NO_HEADER),
  route('Training', plainPage, NO_HEADER),
  route('TrainingEnd', plainPage),
  route('Modules', plainPage),
  route('Step', plainPage, AT_ONCE),
  route('News', plainPage),
  route(
    'Settings',
    lazyScreen(() => import('@/screens/Settings/SettingsScreen')),
    NO_HEADER,
  ),
  route('WebForm', plainPage),
  route('Questions', plainPage, NO_HEADER_AT_ONCE),
  route('Sessions', plainPage, NO_HEADER_AT_ONCE),
  route('Terms', plainPage),
  route(
    'FullScreenVideo',
    lazyScreen(() => import('@/screens/FullScreenVideo/VideoScreen')),
    NO_HEADER,
  ),
  route('VideoAttachment', plainPage),
  route('AudioAttachment', plainPage),
  route('DocumentAttachment', plainPage),
  route('ExamCameraPreview', plainPage, NO_HEADER),
  route('SessionDetail', plainPage, NO_HEADER),
  route('UpcomingSessions', plainPage),
  route('EvaluationSummary', plainPage),
  route('EvaluationQuestions', plainPage, NO_HEADER),
  route('PendingEvaluations', plainPage),
  route('CommunitySearch', plainPage),
  route('EditMessage', plainPage, NO_HEADER),
  route('MembersList', plainPage),
  route('Message', plainPage),
  route('Notifications', plainPage, NO_HEADER),
  route('CatalogTraining', plainPage),
  route('CatalogDescription', plainPage),
  route('CatalogShareTrainingByEmail', plainPage),
  route('CatalogShareTrainingOnCommunity', plainPage),
  route('CatalogShareTrainingOnCommunitySelectBoard', plainPage),
  route('Objectives', plainPage, NO_HEADER),
  route('Reviews', plainPage),
  route('AddReview', plainPage),
  route('SignAttendanceSheet', plainPage, NO_HEADER_NO_SWIPE),
  route('SignAttendanceSheetVerify', plainPage, NO_HEADER_NO_SWIPE),
  route('LegalDocuments', plainPage, NO_HEADER),
  route('Assessments', plainPage),
  route('Skills', plainPage),
  route('MyTrainings', plainPage, NO_HEADER),
  route('MyTrainingsReminder', plainPage, NO_HEADER),
  route('MyTrainingPaths', plainPage, NO_HEADER),
  route('TrainingPathDetail', plainPage, NO_HEADER),
  route('Thread', plainPage, NO_HEADER),
  route('FullScreenImage', plainPage, SHEET),
  route('Certificate', plainPage),
  route(
    'WebView',
    lazyScreen(() => import('@/screens/WebView/WebViewScreen')),
  ),
  route('BoostLearningPathChoseTraining', plainPage, NO_HEADER),
  route('BoostConfiguration', plainPage, NO_HEADER),
  route('BoostIntroduction', plainPage, NO_HEADER),
  route('BoostQuestion', plainPage, NO_HEADER_NO_SWIPE),
  route('BoostFinish', plainPage, NO_HEADER),
  route('BoostResults', plainPage, NO_HEADER),
  route('ResourcesFile', plainPage, NO_HEADER),
  route('Downloads', plainPage, NO_HEADER),
  route('StepsList', plainPage, NO_HEADER),
  route(
    'Image',
    lazyScreen(() => import('@/screens/Image/ImageScreen')),
  ),
  route(
    'Error',
    lazyScreen(() => import('@/screens/Error/ErrorPage')),
    NO_HEADER,
  ),
  route('Domoscio', plainPage, NO_HEADER),
  route('StepDescription', plainPage),
];

const signedOut: Route[] = [
  route('Login', WelcomeScreen, NO_HEADER_AT_ONCE),
  route('Registration', plainPage, AT_ONCE),
  route('ForgottenCompany', plainPage, AT_ONCE),
  route('ForgottenPassword', plainPage, AT_ONCE),
  route('SSOScreen', plainPage, AT_ONCE),
];

export const routes = { reconnecting, signedIn, signedOut };
