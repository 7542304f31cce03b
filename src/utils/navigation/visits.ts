import type { NavigationState, PartialState, Route } from '@react-navigation/native';

type AnyState = NavigationState | PartialState<NavigationState>;
export type IsPage = (route: { key?: string; name: string; params?: object }) => boolean;

/** What a link or a notification opens. */
export interface Goal {
  isGoal: IsPage;
  /** Pages that belong to the visit beside the goal itself. */
  isNearGoal?: IsPage;
  /** For what the visit has changed beside the pages. Called as Back leads from the goal. */
  onReturn?: () => void;
}

/** A way that nobody has gone step by step. */
interface Visit extends Goal {
  /** All that was open: where Back leads from the goal. */
  from: NavigationState;
  /** Those that led back from there. */
  formerSteps: number;
  /** The visit during which this one has begun. */
  former?: Visit;
  isThere: boolean;
  /** The tab in view, once it is known. */
  tab?: string;
}

let visit: Visit | undefined;

/** The last count. */
let steps = 0;

/** The route that holds the tabs. */
export const findMain = (state: AnyState | undefined) => state?.routes.find(({ name }) => name === 'Main');

const findTabs = (state: AnyState) => findMain(state)?.state;

export function findTabInView(state: AnyState): string | undefined {
  const tabs = findTabs(state);
  return tabs?.routes[tabs.index ?? 0]?.name;
}

export const holds = (state: AnyState | undefined, isPage: IsPage): boolean =>
  state?.routes.some((route) => isPage(route) || holds(route.state, isPage)) ?? false;

/** Whoever presses a link again, where it has led, still comes back to where it was pressed first. */
export function beginVisit(from: NavigationState, page: Route<string> | undefined, goal: Goal): void {
  const isAgain = page && visit?.isThere && visit.isGoal(page) && goal.isGoal(page);
  if (!visit || !isAgain) {
    visit = { ...goal, from, formerSteps: steps, former: visit?.isThere ? visit : visit?.former, isThere: false };
    return;
  }
  const { onReturn } = visit;
  const takeBack = () => {
    goal.onReturn?.();
    onReturn?.();
  };
  visit = { ...visit, ...goal, onReturn: takeBack };
}

/** To be told of every change. A visit is over when its pages are gone, or the learner has chosen another tab. */
export function followVisit(state: AnyState, page: Route<string>): void {
  if (!visit) return;
  const { isGoal, isNearGoal = isGoal, tab = findTabInView(state) } = visit;
  const isThere = visit.isThere || isGoal(page);
  visit = { ...visit, isThere, tab: isThere ? tab : undefined };
  const isOver = isThere && (tab !== (findTabInView(state) ?? tab) || !holds(state, isNearGoal));
  if (isOver || !findMain(state)) visit = undefined;
}

/** The community keeps the talk that it has open, since it leads back through its talks by itself. */
function restore({ from }: Visit, now: AnyState): AnyState {
  const community = findTabs(now)?.routes.find(({ name }) => name === 'Forum')?.state;
  const routes = from.routes.map((route) => {
    const tabs = route.name === 'Main' ? route.state : undefined;
    if (!tabs || !community) return route;
    const kept = tabs.routes.map((tab) => (tab.name === 'Forum' ? { ...tab, state: community } : tab));
    return { ...route, state: { ...tabs, routes: kept } };
  });
  return { ...from, routes } as AnyState;
}

/** What was open before, where the page in view is a goal. The visit is over then. */
export function endVisit(state: AnyState, page: Route<string>): AnyState | undefined {
  if (!visit?.isGoal(page)) return undefined;
  const former = restore(visit, state);
  visit.onReturn?.();
  visit = visit.former;
  return former;
}

/** Takes along what lies above the page. */
function closeIn<State extends AnyState>(state: State, key: string): State {
  const place = state.routes.findIndex((route) => route.key === key);
  const routes = state.routes
    .slice(0, place > 0 ? place : undefined)
    .map((route) => (route.state ? { ...route, state: closeIn(route.state, key) } : route));
  return { ...state, routes, index: Math.min(state.index ?? 0, routes.length - 1) };
}

const closeBehind = (covered: Visit, key: string): Visit => ({
  ...covered,
  from: closeIn(covered.from, key),
  former: covered.former && closeBehind(covered.former, key),
});

/** For a page that ends while a visit has led away from it: Back leads to the one beneath. */
export function closePageBehind(key: string): void {
  visit &&= closeBehind(visit, key);
}

/** How many steps back lead through the pages. `count` tells of those above a goal, or of all without one. */
export function countSteps(count: (isGoal?: IsPage) => number): number {
  const last = visit?.isThere ? visit : visit?.former;
  steps = last ? last.formerSteps + 1 + count(last.isGoal) : count();
  return steps;
}
