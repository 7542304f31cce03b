import type {
  NavigationAction,
  NavigationContainerRef,
  NavigationState,
  ParamListBase,
  PartialState,
  Route,
} from '@react-navigation/native';
import { type TranslationKey, t } from '@/i18n/i18n';
import { createValue } from '@/utils/value';
import { findPlace } from './findPlace';
import { loginContainer } from './loginStack';
import type { RouteName, RouteParams } from './routeParams';
import { beginVisit, closePageBehind, endVisit, findMain, findTabInView, type Goal } from './visits';

// Everything of the navigation package here is a type, and actions are written out: the first page shows texts and
// buttons that need this service, but no navigator.

/** What follows the name of a route. Its parameters may be left out where it does without them. */
type Args<Name extends RouteName, More extends unknown[] = []> = undefined extends RouteParams[Name]
  ? [params?: RouteParams[Name], ...more: More]
  : [params: RouteParams[Name], ...more: More];

/** What the getters read of a screen's route. */
interface ScreenRoute<Params extends object> {
  name?: string;
  params?: Params;
}

/** What the getters read of a screen's properties. */
interface ScreenProps<Params extends object> {
  route?: ScreenRoute<Params>;
}

type Missing = null | undefined;

interface NavigationRef {
  current: NavigationContainerRef<ParamListBase> | null;
  /** Whether requests are answered: once the container has mounted, and on the login page, which brings it. */
  isReady(): boolean;
  canGoBack(): boolean;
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

const getContainer = () => navigationRef.current ?? loginContainer;

/** To be given to the root container, which fills it. */
const navigationRef: NavigationRef = {
  current: null,
  isReady: () => getContainer().isReady(),
  canGoBack: () => getContainer().canGoBack(),
  getRootState: () => getContainer().getRootState(),
  getCurrentRoute: () => getContainer().getCurrentRoute(),
  dispatch: (action) => getContainer().dispatch(action),
};

const { get: getCurrentScreen, set: setCurrentScreen, subscribe } = createValue<string | undefined>(undefined);

/** Before the container is ready the request is lost, never kept for later. */
function dispatch(type: string, payload?: object): void {
  if (navigationRef.isReady()) navigationRef.dispatch({ type, payload });
}

const findRoute = (key: string) => findPlace(navigationRef.getRootState(), key);

/** Does nothing when the route is gone. What lies above it stays. */
function replaceRoute<Name extends RouteName>(key: string, name: Name, ...[params = {}]: Args<Name>): void {
  const place = findRoute(key);
  if (!place) return;
  const { stack, index } = place;
  navigationRef.dispatch({
    type: 'REPLACE',
    payload: { name, params },
    source: stack.routes[index]?.key,
    target: stack.key,
  });
}

/** Takes along what lies above the route. Does nothing when it is gone, or has nothing beneath it. */
function leaveRoute(key: string): void {
  closePageBehind(key);
  const place = findRoute(key);
  if (!place || place.index === 0) return;
  const { stack, index } = place;
  navigationRef.dispatch({ type: 'POP', payload: { count: stack.index - index + 1 }, target: stack.key });
}

function popToTop(): void {
  const stack = findRoute(navigationRef.getCurrentRoute()?.key ?? '')?.stack;
  if (stack && stack.index > 0) navigationRef.dispatch({ type: 'POP_TO_TOP', target: stack.key });
}

/** There is one set of tabs: from above them it goes back. */
const show = (name: string, params?: object, key?: string): void =>
  dispatch('NAVIGATE', { name, params, key, pop: name === MAIN });

function navigate<Name extends RouteName>(
  name: Name,
  ...[params, reset = false, key]: Args<Name, [reset?: boolean, key?: string]>
): void {
  if (reset) dispatch('RESET', { index: 0, routes: [{ name, params, key }] });
  else show(name, params, key);
}

function resetToMainAndNavigate<Name extends RouteName>(
  name: Name,
  ...[params, key]: Args<Name, [key?: string]>
): void {
  const route = { name, params, key };
  const routes = name === MAIN ? [route] : [findMain(navigationRef.getRootState()) ?? { name: MAIN }, route];
  dispatch('RESET', { index: routes.length - 1, routes });
}

/** With these pages alone, the last one in view. The other tabs stay as they are, whatever lay above them goes. */
function showTabAnew(name: RouteName, ...pages: { name: RouteName; params: object }[]): void {
  const main = findMain(navigationRef.getRootState());
  const tab = { name, state: { index: pages.length - 1, routes: pages } };
  const routes = main?.state?.routes.map((former) => (former.name === name ? tab : former)) ?? [tab];
  const state = { index: routes.indexOf(tab), routes };
  dispatch('RESET', { index: 0, routes: [{ name: MAIN, key: main?.key, state }] });
}

/** Whether nothing lies above the tabs, and this one is chosen. */
function isTabInFront(name: RouteName): boolean {
  const state = navigationRef.getRootState();
  return state?.index === 0 && findTabInView(state) === name;
}

/** The page in front, and the navigators around it. */
function listKeysInFront(state: NavigationState | PartialState<NavigationState> | undefined): (string | undefined)[] {
  const route = state?.routes[state.index ?? 0];
  return route ? [route.key, ...listKeysInFront(route.state)] : [];
}

/**
 * Gives a question: whether the learner is still where they are now. Whoever leads on after a call asks it first, since a
 * late answer must not take another page away.
 */
function rememberPlace(): () => boolean {
  // Right after a start, a navigator can still be without its pages.
  const place = listKeysInFront(navigationRef.getRootState()).at(-1);
  return () => place === undefined || listKeysInFront(navigationRef.getRootState()).includes(place);
}

/** For what a link or a notification opens, wherever that lies: Back leads from there to all that is open now. */
function visit(goal: Goal, open: () => void): void {
  const state = navigationRef.getRootState();
  if (state) beginVisit(state, navigationRef.getCurrentRoute(), goal);
  open();
}

/** Tells whether there was something to go back to. */
function leaveVisit(): boolean {
  const [state, page] = [navigationRef.getRootState(), navigationRef.getCurrentRoute()];
  const former = state && page && endVisit(state, page);
  if (former) navigationRef.current?.resetRoot(former);
  return former !== undefined;
}

/** With nothing to go back to, the request would reach the tabs that are not in view. */
function goBack(): void {
  if (!leaveVisit() && navigationRef.canGoBack()) dispatch('GO_BACK');
}

function warnUnless(isComplete: unknown): void {
  if (!isComplete) console.warn('Whoops, you forgot to pass the key and screenProps to NavigationService.getParam');
}

function getParamFromRoute<Params extends object, Key extends keyof Params>(
  route: ScreenRoute<Params> | Missing,
  key: Key,
): NonNullable<Params[Key]> | undefined;
function getParamFromRoute<Params extends object, Key extends keyof Params, Default>(
  route: ScreenRoute<Params> | Missing,
  key: Key,
  defaultValue: Default,
): NonNullable<Params[Key]> | Default;
function getParamFromRoute<Params extends object>(
  route: ScreenRoute<Params> | Missing,
  key: keyof Params,
  defaultValue?: unknown,
): unknown {
  warnUnless(route && key);
  return route?.params?.[key] ?? defaultValue;
}

function getParam<Params extends object, Key extends keyof Params>(
  props: ScreenProps<Params> | Missing,
  key: Key,
): NonNullable<Params[Key]> | undefined;
function getParam<Params extends object, Key extends keyof Params, Default>(
  props: ScreenProps<Params> | Missing,
  key: Key,
  defaultValue: Default,
): NonNullable<Params[Key]> | Default;
function getParam<Params extends object>(
  props: ScreenProps<Params> | Missing,
  key: keyof Params,
  defaultValue?: unknown,
): unknown {
  warnUnless(props && key);
  return props?.route?.params?.[key] ?? defaultValue;
}

function getAllParams<Params extends object>(props: ScreenProps<Params> | Missing): Partial<Params> {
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
  navigateDeprecated: <Name extends RouteName>(name: Name, ...[params, key]: Args<Name, [key?: string]>): void =>
    dispatch('NAVIGATE_DEPRECATED', { name, params, key }),
  popTo: <Name extends RouteName>(name: Name, ...[params]: Args<Name>): void => dispatch('POP_TO', { name, params }),
  goBack,
  isTabInFront,
  rememberPlace,
  visit,
  leaveVisit,
  replace: <Name extends RouteName>(name: Name, ...[params = {}]: Args<Name>): void =>
    dispatch('REPLACE', { name, params }),
  push: <Name extends RouteName>(name: Name, ...[params = {}]: Args<Name>): void => dispatch('PUSH', { name, params }),
  /** Whether it is still open, be it beneath others. */
  hasRoute: (key: string): boolean => findRoute(key) !== undefined,
  replaceRoute,
  leaveRoute,
  /** Leaves the tabs as they are, and the route above them. "Main" itself begins anew. */
  resetToMainAndNavigate,
  showTabAnew,
  popToMainAndNavigate<Name extends RouteName>(name: Name, ...[params, key]: Args<Name, [key?: string]>): void {
    popToTop();
    show(name, params, key);
  },

  /** For the root navigator alone. */
  setCurrentScreen: (name: string): void => setCurrentScreen(name),
  /** The route that the root navigator reported last. */
  getCurrentScreen,
  /** The same, for views that follow it. */
  currentScreen: { get: getCurrentScreen, subscribe },

  closeDrawer: (): void => dispatch('CLOSE_DRAWER'),
  openDrawer: (): void => dispatch('OPEN_DRAWER'),
  toggleDrawer: (): void => dispatch('TOGGLE_DRAWER'),

  getParam,
  getParamFromRoute,
  getAllParams,
  /** For the header. A route's own title counts where the app has none for it. */
  getScreenTitle,
  getRouteName: (props: ScreenProps<object> | Missing): string => props?.route?.name ?? '',
  getRoute: <Params extends object>(props: ScreenProps<Params> | Missing): ScreenRoute<Params> => props?.route ?? {},
};
