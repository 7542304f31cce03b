import type { NavigationState, PartialState } from '@react-navigation/native';
import { layers } from '@/components/overlays/Layers/layers';
import { systemHistory } from '@/platform/history';
import { NavigationService } from './NavigationService';

type AnyState = NavigationState | PartialState<NavigationState>;

/** How many steps back lead through the navigators, from the focused screen to the first one. */
export function countSteps(state: AnyState | undefined): number {
  if (!state) return 0;
  const { type, index = 0, history, routes } = state;
  const isStack = type === 'stack';
  const own = isStack ? index : (history?.length ?? 1) - 1;
  // The way back also leads through what a stack has covered, such as the tabs beneath a page.
  const onTheWay = routes.slice(isStack ? 0 : index, index + 1);
  return onTheWay.reduce((steps, route) => steps + countSteps(route.state), own);
}

/** Tells the system where its way back leads: through the open windows, then through the screens. */
export function followSteps(): void {
  const windows = layers.get().filter(({ onBack }) => onBack).length;
  systemHistory.follow(windows + countSteps(NavigationService.navigationRef.getRootState()), NavigationService.goBack);
}
