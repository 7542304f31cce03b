import type { NavigationState, PartialState } from '@react-navigation/native';
import { layers } from '@/components/overlays/Layers/layers';
import { systemHistory } from '@/platform/history';
import { getStore } from '@/store/current';
import { NavigationService } from './NavigationService';
import { countSteps, holds, type IsPage } from './visits';

type AnyState = NavigationState | PartialState<NavigationState>;

/** How many steps back lead through the navigators, from the focused screen to the first one. */
function countScreens(state: AnyState | undefined): number {
  if (!state) return 0;
  const { type, index = 0, history, routes } = state;
  const isStack = type === 'stack';
  const own = isStack ? index : (history?.length ?? 1) - 1;
  // The way back also leads through what a stack has covered, such as the tabs beneath a page.
  const onTheWay = routes.slice(isStack ? 0 : index, index + 1);
  return onTheWay.reduce((steps, route) => steps + countScreens(route.state), own);
}

/** The same, but only down to a page. */
function countScreensAbove(isPage: IsPage, { index = 0, routes }: AnyState): number {
  const open = routes.slice(0, index + 1);
  const place = open.findLastIndex((route) => isPage(route) || holds(route.state, isPage));
  const around = open[place]?.state;
  const above = open.slice(place + 1).reduce((steps, { state }) => steps + 1 + countScreens(state), 0);
  return above + (around && holds(around, isPage) ? countScreensAbove(isPage, around) : 0);
}

const isInTalk = (state: AnyState | undefined): boolean =>
  state !== undefined && (state.routes[0]?.name === 'Talk' || isInTalk(state.routes[state.index ?? 0]?.state));

/** A talk leads back to those that were visited before it, though it stands alone in its stack. */
function countVisitedTalks(): number {
  if (!isInTalk(NavigationService.navigationRef.getRootState())) return 0;
  const visited = getStore()?.getState().communitynav?.communityRoute.length ?? 0;
  return Math.max(0, visited - 1);
}

function countPages(isGoal?: IsPage): number {
  const state = NavigationService.navigationRef.getRootState();
  if (state && isGoal && holds(state, isGoal)) return countScreensAbove(isGoal, state);
  return countVisitedTalks() + (isGoal ? 0 : countScreens(state));
}

/** Tells the system where its way back leads: through the open windows and the visited talks, then through the screens. */
export function followSteps(): void {
  const windows = layers.get().filter(({ onBack }) => onBack).length;
  systemHistory.follow(windows + countSteps(countPages), NavigationService.goBack);
}
