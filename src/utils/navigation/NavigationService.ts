import type {
  NavigationAction,
  NavigationContainerRef,
  NavigationState,
  ParamListBase,
  Route,
} from '@react-navigation/native';
import { type TranslationKey, t } from '@/i18n/i18n';

// Everything of the navigation package here is a type, and actions are written out: the first page shows texts and
// buttons that need this service, but no navigator.

type Params = object;

/** What the getters read of a screen's route. */
interface ScreenRoute<RouteParams extends Params> {
  name?: string;
  params?: RouteParams;
}

/** What the getters read of a screen's properties. */
interface ScreenProps<RouteParams extends Params> {
  route?: ScreenRoute<RouteParams>;
}

type Missing = null | undefined;

interface NavigationRef {
  current: NavigationContainerRef<ParamListBase> | null;
  /** Whether the container has mounted. */
  isReady(): boolean;
  getRootState(): NavigationState | undefined;
  /** The deepest focused route. */
  getCurrentRoute(): Route<string> | undefined;
  dispatch(action: NavigationAction): void;
}

const MAIN = 'Main';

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
];

const TITLES = new Map<string, TranslationKey>([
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

/** To be given to the root container, which fills it. */
const navigationRef: NavigationRef = {
  current: null,
  isReady: () => navigationRef.current?.isReady() ?? false,
  getRootState: () => navigationRef.current?.getRootState(),
  getCurrentRoute: () => navigationRef.current?.getCurrentRoute(),
  dispatch: (action) => navigationRef.current?.dispatch(action),
};

let currentScreen: string | undefined;

/** Before the container is ready the request is lost, never kept for later. */
function dispatch(type: string, payload?: object): void {
  if (navigationRef.isReady()) navigationRef.dispatch({ type, payload });
}

function navigate(name: string, params?: Params, reset = false, key?: string): void {
  const route = { name, params, key };
  if (reset) dispatch('RESET', { index: 0, routes: [route] });
  // There is one set of tabs: from above them it goes back.
  else dispatch('NAVIGATE', { ...route, pop: name === MAIN });
}

function resetToMainAndNavigate(name: string, params?: Params, key?: string): void {
  const route = { name, params, key };
  const routes = name === MAIN ? [route] : [{ name: MAIN }, route];
  if (navigationRef.isReady()) navigationRef.current?.resetRoot({ index: routes.length - 1, routes });
}

function warnUnless(isComplete: unknown): void {
  if (!isComplete) console.warn('Whoops, you forgot to pass the key and screenProps to NavigationService.getParam');
}

function getParamFromRoute<RouteParams extends Params, Key extends keyof RouteParams>(
  route: ScreenRoute<RouteParams> | Missing,
  key: Key,
): NonNullable<RouteParams[Key]> | undefined;
function getParamFromRoute<RouteParams extends Params, Key extends keyof RouteParams, Default>(
  route: ScreenRoute<RouteParams> | Missing,
  key: Key,
  defaultValue: Default,
): NonNullable<RouteParams[Key]> | Default;
function getParamFromRoute<RouteParams extends Params>(
  route: ScreenRoute<RouteParams> | Missing,
  key: keyof RouteParams,
  defaultValue?: unknown,
): unknown {
  warnUnless(route && key);
  return route?.params?.[key] ?? defaultValue;
}

function getParam<RouteParams extends Params, Key extends keyof RouteParams>(
  props: ScreenProps<RouteParams> | Missing,
  key: Key,
): NonNullable<RouteParams[Key]> | undefined;
function getParam<RouteParams extends Params, Key extends keyof RouteParams, Default>(
  props: ScreenProps<RouteParams> | Missing,
  key: Key,
  defaultValue: Default,
): NonNullable<RouteParams[Key]> | Default;
function getParam<RouteParams extends Params>(
  props: ScreenProps<RouteParams> | Missing,
  key: keyof RouteParams,
  defaultValue?: unknown,
): unknown {
  warnUnless(props && key);
  return props?.route?.params?.[key] ?? defaultValue;
}

function getAllParams<RouteParams extends Params>(props: ScreenProps<RouteParams> | Missing): Partial<RouteParams> {
  warnUnless(props);
  return props?.route?.params ?? {};
}

function getScreenTitle({ name = '', params }: ScreenRoute<{ title?: string }>): string {
  const key = TITLES.get(name);
  return key ? t(key) : (params?.title ?? '');
}

/**
 * Moves between routes from anywhere. A request goes to the navigator of the focused screen first, then to those
 * around it.
 */
export const NavigationService = {
  navigationRef,

  /** With `reset` the navigator that has the route shows it alone, with nothing to go back to. */
  navigate,
  /** Goes back to the route when the stack already holds it. */
  navigateDeprecated: (name: string, params?: Params, key?: string): void =>
    dispatch('NAVIGATE_DEPRECATED', { name, params, key }),
  popTo: (name: string, params?: Params): void => dispatch('POP_TO', { name, params }),
  goBack: (): void => dispatch('GO_BACK'),
  replace: (name: string, params: Params = {}): void => dispatch('REPLACE', { name, params }),
  push: (name: string, params: Params = {}): void => dispatch('PUSH', { name, params }),
  /** Leaves the tabs, and the route above them. */
  resetToMainAndNavigate,
  popToMainAndNavigate(name: string, params?: Params, key?: string): void {
    dispatch('POP_TO_TOP');
    navigate(name, params, false, key);
  },

  /** For the root navigator alone. */
  setCurrentScreen(name: string): void {
    currentScreen = name;
  },
  /** The route that the root navigator reported last. */
  getCurrentScreen: (): string | undefined => currentScreen,

  closeDrawer: (): void => dispatch('CLOSE_DRAWER'),
  openDrawer: (): void => dispatch('OPEN_DRAWER'),
  toggleDrawer: (): void => dispatch('TOGGLE_DRAWER'),

  getParam,
  getParamFromRoute,
  getAllParams,
  /** For the header. A route's own title counts where the app has none for it. */
  getScreenTitle,
  getRouteName: (props: ScreenProps<Params> | Missing): string => props?.route?.name ?? '',
  getRoute: <RouteParams extends Params>(props: ScreenProps<RouteParams> | Missing): ScreenRoute<RouteParams> =>
    props?.route ?? {},
};
