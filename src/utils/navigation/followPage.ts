import { focus } from '@/platform/focus';
import { ScreenOrientation } from '@/platform/orientation/ScreenOrientation';
import { AnalyticsService } from '@/services/AnalyticsService';
import { applyOrientation } from './duties';
import { followSteps } from './followSteps';
import { NavigationService } from './NavigationService';
import { followVisit } from './visits';

/** The key of the open route. */
let page: string | undefined;

/** To be called whenever another page may be open. */
export function followPage(): void {
  const { navigationRef } = NavigationService;
  const [state, route] = [navigationRef.getRootState(), navigationRef.getCurrentRoute()];
  if (state && route) followVisit(state, route);
  followSteps();
  if (route?.key !== page) focus.enterPage();
  page = route?.key;
  if (!route || route.name === NavigationService.getCurrentScreen()) return;
  AnalyticsService.logNavigationEvent({ routeName: route.name, params: route.params });
  NavigationService.setCurrentScreen(route.name);
  ScreenOrientation.onScreenChanged(route.name);
  applyOrientation();
}
