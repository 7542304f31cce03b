import type { NavigationState } from '@react-navigation/native';
import { createValue } from '@/utils/value';

// The login page stands without a navigator, which needs much code. This does the navigator's work until it is there,
// and then hands over to it what is open.

interface Request {
  type: string;
  payload?: { name?: string; params?: object };
}

const toState = (routes: NavigationState['routes']): NavigationState => ({
  type: 'stack',
  key: 'login',
  stale: false,
  routeNames: [],
  index: routes.length - 1,
  routes,
});

export const LOGIN_ALONE = toState([{ key: 'Login', name: 'Login' }]);

/** The login page and what is open above it. Absent while no login is asked for. */
export const loginStack = createValue<NavigationState | undefined>(undefined);

/** Whether the navigator has come. From then on it stays. */
export const hasNavigator = createValue(false);

/** Whether another page covers the login. */
export const isLoginLeft = (state: NavigationState | undefined): boolean =>
  state !== undefined && state.routes[state.index]?.name !== 'Login';

const getCurrentRoute = () => loginStack.get()?.routes.at(-1);

/** Answers in the container's place. */
export const loginContainer = {
  isReady: () => loginStack.get() !== undefined,
  canGoBack: () => isLoginLeft(loginStack.get()),
  getRootState: loginStack.get,
  getCurrentRoute,
  dispatch({ type, payload: { name, params } = {} }: Request): void {
    const { routes } = loginStack.get() ?? LOGIN_ALONE;
    if (type === 'GO_BACK') loginStack.set(toState(routes.slice(0, -1)));
    else if (name && name !== getCurrentRoute()?.name)
      loginStack.set(toState([...routes, { key: `${name}-${routes.length}`, name, params }]));
  },
};
