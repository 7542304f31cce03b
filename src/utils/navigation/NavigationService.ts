import type {
  NavigationAction,
  NavigationContainerRef,
  NavigationState,
  ParamListBase,
  PartialState,
  Route,
} from '@react-navigation/native';
import { createValue } from '@/utils/value';
import { findPlace } from './findPlace';
import { loginContainer } from './loginStack';
import type { RouteName, RouteParams } from './routeParams';
import { getAllParams, getParam, getParamFromRoute, getRoute, getRouteName } from './screenParams';
import { getScreenTitle } from './screenTables';
import { beginVisit, closePageBehind, endVisit, findMain, findTabInView, type Goal } from './visits';

// Everything of the navigation package here is a type, and actions are written out: the first page shows texts and
// buttons that need this service, but no navigator.

/** What follows the name of a route. Its parameters may be left out where it does without them. */
type Args<Name extends RouteName, More extends unknown[] = []> = undefined extends RouteParams[Name]
  ? [params?: RouteParams[Name], ...more: More]
  : [params: RouteParams[Name], ...more: More];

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
  getRouteName,
  getRoute,
  getScreenTitle,
};
