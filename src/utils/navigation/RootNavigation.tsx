import { DefaultTheme, NavigationContainer } from '@react-navigation/native';
import { useEffect, useLayoutEffect } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { layers } from '@/components/Layers/layers';
import { getSetting } from '@/config/buildSettings';
import { isRTLMode } from '@/i18n/direction';
import { dispatchLogin } from '@/modules/authentication/actions';
import { isUserAuthenticatedSelector } from '@/modules/authentication/selectors/session';
import { Slugs } from '@/modules/featureFlags/constants';
import { useFeatureFlag } from '@/modules/featureFlags/useFeatureFlag';
import { storeFlag } from '@/modules/flags/actions';
import { createFlagSelector } from '@/modules/flags/selectors';
import { useAutoRotationCheck } from '@/platform/autoRotation/useAutoRotationCheck';
import { ScreenOrientation } from '@/platform/orientation/ScreenOrientation';
import { splashScreen } from '@/platform/splashScreen';
import { AnalyticsService } from '@/services/AnalyticsService';
import { CrashReportService } from '@/services/crashReports/CrashReportService';
import { defaultColors } from '@/theme/colors';
import { applyOrientation, useInAppUpdate, useLearnerSession, useTourReports } from './duties';
import { followSteps } from './followSteps';
import { NavigationService } from './NavigationService';
import { RouteStack } from './RouteStack';
import { routes } from './routes';
import { screenOptionsFunction } from './screenOptions';

const { navigationRef } = NavigationService;

const theme = {
  ...DefaultTheme,
  colors: { ...DefaultTheme.colors, background: defaultColors.foundations.background },
};

/** The toolkit would give the page the name of the route. */
const documentTitle = { formatter: (options?: { title?: string }) => options?.title || getSetting('displayName') };

const isReconnectingSelector = createFlagSelector('APP_DISPATCH_LOADING', true);

function useGroup(isReconnecting: boolean): keyof typeof routes {
  const isAuthenticated = useSelector(isUserAuthenticatedSelector);
  if (isReconnecting) return 'reconnecting';
  return isAuthenticated ? 'signedIn' : 'signedOut';
}

function onReady(): void {
  CrashReportService.navigationIntegration.registerNavigationContainer(navigationRef);
  const route = navigationRef.getCurrentRoute();
  if (route) NavigationService.setCurrentScreen(route.name);
  followSteps();
}

/** All screens of the app. Of its three groups of routes one can be reached at a time. */
export function RootNavigation() {
  const dispatch = useDispatch();
  const isReconnecting = useSelector(isReconnectingSelector);
  const group = useGroup(isReconnecting);
  const isAutoRotationOn = useAutoRotationCheck();

  useLayoutEffect(() => {
    dispatch(dispatchLogin());
    // PROVISIONAL until the start-up check does both.
    dispatch(storeFlag('APP_DISPATCH_LOADING', false));
    splashScreen.hide();
  }, [dispatch]);
  useEffect(() => applyOrientation(isAutoRotationOn), [isAutoRotationOn]);
  useEffect(() => layers.subscribe(followSteps), []);
  useLearnerSession(isReconnecting);
  useTourReports();
  useInAppUpdate(isReconnecting);
  // Keeps the flag's value on the device, for the pickers of files.
  useFeatureFlag(Slugs.FileUploadMaxSize);

  const onStateChange = () => {
    followSteps();
    const route = navigationRef.getCurrentRoute();
    if (!route || route.name === NavigationService.getCurrentScreen()) return;
    AnalyticsService.logNavigationEvent({ routeName: route.name, params: route.params });
    NavigationService.setCurrentScreen(route.name);
    ScreenOrientation.onScreenChanged(route.name);
    applyOrientation(isAutoRotationOn);
  };

  return (
    <NavigationContainer
      ref={navigationRef}
      theme={theme}
      direction={isRTLMode() ? 'rtl' : 'ltr'}
      documentTitle={documentTitle}
      navigationInChildEnabled
      onReady={onReady}
      onStateChange={onStateChange}
    >
      <RouteStack routes={routes[group]} screenOptions={screenOptionsFunction} />
    </NavigationContainer>
  );
}
