import { type TranslationKey, t } from '@/i18n/i18n';
import type { RouteName } from './routeParams';

/** Routes during which the bottom tab bar is on screen. */
export const SCREENS_WITH_BOTTOM_BAR: readonly string[] = [
  'Home',
  'Forum',
  'MyLearningNavigator',
  'CatalogStack',
  'ProfileTabs',
  'Drawer',
  'CommunityInitLoading',
  'Talk',
  'Thread',
  'PinnedMessages',
  'Search',
  'MyLearning',
  'MyLearningCourses',
  'MyLearningPaths',
  'BoostNavigator',
  'DownloadsNavigator',
  'BoostLaunch',
  'Boost',
  'Downloads',
  'Catalog',
  'TrainingsList',
  'ResourcesFolder',
  'Profile',
  'Settings',
] satisfies readonly RouteName[];

/** Routes whose main button stands at the lower edge. */
export const SCREENS_WITH_LOWER_BUTTON: readonly string[] = [
  'Step',
  'Questions',
  'Sessions',
  'SignAttendanceSheet',
  'SignAttendanceSheetVerify',
  'EvaluationSummary',
  'EvaluationQuestions',
  'TermsOfUse',
  'PasswordChange',
  'Registration',
  'CatalogShareTrainingByEmail',
  'CatalogShareTrainingOnCommunitySelectBoard',
  'AddReview',
  'TrainingEnd',
  'ExamCameraPreview',
  'StepsList',
  'Downloads',
  'BoostLaunch',
  'BoostConfiguration',
  'BoostQuestion',
  'BoostResults',
  'DomoscioLearningSession',
  'DomoscioLearningSessionResult',
] satisfies readonly RouteName[];

const TITLES: ReadonlyMap<string, TranslationKey> = new Map<RouteName, TranslationKey>([
  ['Terms', 'terms_of_service'],
  ['SSOScreen', 'sso_crendentials'],
  ['ForgottenCompany', 'forgotten_company'],
  ['ForgottenPassword', 'forgotten_password'],
  ['VideoAttachment', 'video_answer'],
  ['AudioAttachment', 'video_answer'],
  ['DocumentAttachment', 'attached_document'],
  ['ExamCameraPreview', 'exam_camera_preview'],
  ['UpcomingSessions', 'upcoming_classroom_sessions'],
  ['EvaluationSummary', 'evaluation'],
  ['PendingEvaluations', 'pending_evaluations'],
  ['Notifications', 'notifications'],
  ['CatalogDescription', 'description'],
  ['StepDescription', 'description'],
  ['Objectives', 'objectives'],
  ['LegalDocuments', 'my_legal_documents'],
  ['Reviews', 'reviews'],
  ['AddReview', 'review_training'],
  ['SignAttendanceSheet', 'sign_attendance_sheet'],
  ['Skills', 'my_assessments'],
  ['Modules', 'modules'],
  ['CatalogShareTrainingByEmail', 'share_training_email'],
  ['CatalogShareTrainingOnCommunity', 'share_training_community'],
  ['CatalogShareTrainingOnCommunitySelectBoard', 'select_board_or_user'],
  ['MyTrainings', 'my_trainings'],
  ['MyTrainingPaths', 'my_trainings_paths'],
  ['TrainingPathDetail', 'training_path'],
  ['Registration', 'sign_up_register'],
  ['MyLearning', 'my_learning'],
  ['WebForm', 'web_form'],
  ['Image', 'image'],
  ['DomoscioLandingPage', 'domoscio.domoscio_landing_page'],
  ['DomoscioLearningSession', 'domoscio.domoscio_learning_session'],
]);

/** For the header. A route's own title counts where the app has none for it. */
export function getScreenTitle({ name = '', params }: { name?: string; params?: { title?: string } }): string {
  const key = TITLES.get(name);
  return key ? t(key) : (params?.title ?? '');
}
