import type { NavigationState, PartialState } from '@react-navigation/native';

type AnyState = NavigationState | PartialState<NavigationState>;

interface Place {
  stack: NavigationState;
  /** In the stack's routes. */
  index: number;
}

const leadsTo =
  (key: string) =>
  (route: { key?: string; state?: AnyState }): boolean =>
    route.key === key || Boolean(route.state?.routes.some(leadsTo(key)));

/** Where a route is in the nearest stack around it. That stack may hold it within tabs. */
export function findPlace(state: AnyState | undefined, key: string): Place | undefined {
  const index = state?.routes.findIndex(leadsTo(key)) ?? -1;
  if (!state || index === -1) return undefined;
  const own = state.stale === false && state.type === 'stack' ? { stack: state, index } : undefined;
  return findPlace(state.routes[index]?.state, key) ?? own;
}
