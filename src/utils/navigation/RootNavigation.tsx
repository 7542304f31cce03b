import { DefaultTheme, NavigationContainer } from '@react-navigation/native';
import { useEffect, useLayoutEffect, useRef } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { layers } from '@/components/overlays/Layers/layers';
import { getSetting } from '@/config/buildSettings';
import { isRTLMode } from '@/i18n/direction';
import { i18n } from '@/i18n/i18n';
import { dispatchLogin } from '@/modules/authentication/actions';
import { FLAGS } from '@/modules/authentication/constants';
import { untilLoginPageStands } from '@/modules/authentication/loginPage';
import { isUserAuthenticatedSelector } from '@/modules/authentication/selectors/session';
import { Slugs } from '@/modules/featureFlags/constants';
import { useFeatureFlag } from '@/modules/featureFlags/useFeatureFlag';
import { createFlagSelector, useLocalFlag } from '@/modules/flags/selectors';
import { useAutoRotationCheck } from '@/platform/autoRotation/useAutoRotationCheck';
import { commonCode } from '@/platform/commonCode';
import { focus } from '@/platform/focus';
import { ScreenOrientation } from '@/platform/orientation/ScreenOrientation';
import { AnalyticsService } from '@/services/AnalyticsService';
import { CrashReportService } from '@/services/crashReports/CrashReportService';
import { reportFailure } from '@/services/crashReports/reportFailure';
import { defaultColors } from '@/theme/colors';
import { applyOrientation, useInAppUpdate, useLearnerSession } from './duties';
import { FirstStack } from './FirstStack';
import { followSteps } from './followSteps';
import { lazyScreen } from './lazyScreen';
import { NavigationService } from './NavigationService';
import { routes } from './routes';

const SignedInStack = lazyScreen(() => import('./SignedInStack'));

const { navigationRef } = NavigationService;

const theme = {
  ...DefaultTheme,
  colors: { ...DefaultTheme.colors, background: defaultColors.foundations.background },
};

/** Screens have no addresses: without this the tabs would be links to some. */
const linking = { enabled: false, prefixes: [] };

/** The toolkit would give the page the name of the route. */
const documentTitle = { formatter: (options?: { title?: string }) => options?.title || getSetting('displayName') };

const isReconnectingSelector = createFlagSelector(FLAGS.APP_DISPATCH_LOADING, true);

function useGroup(isReconnecting: boolean): keyof typeof routes {
  const isAuthenticated = useSelector(isUserAuthenticatedSelector);
  if (isReconnecting) return 'reconnecting';
  return isAuthenticated ? 'signedIn' : 'signedOut';
}

const preloadTabs = () =>
  Promise.all([SignedInStack.preload(), routes.signedIn.find(({ name }) => name === 'Main')?.component.preload?.()]);

/** The tabs need as much code as all before them: it is fetched while the platform is asked about the session. */
function usePreloadedTabs(): void {
  const isAuthenticated = useSelector(isUserAuthenticatedSelector);
  const isFormSent = useLocalFlag(FLAGS.CLASSIC_LOGIN_LOADING);
  const isLinkOpened = useLocalFlag(FLAGS.LOGIN_SERVICE_LOADING);
  const isExpected = isAuthenticated || isFormSent || isLinkOpened;

  useEffect(() => {
    if (!isExpected) {
      // Some texts of the first pages are found only by what the platform answers.
      const fetchRest = () => {
        commonCode.prefetch();
        return i18n.loadWhole();
      };
      untilLoginPageStands()
        .then(fetchRest)
        .catch((error) => reportFailure('The other texts are not there yet:', error));
      return;
    }
    // The screens ask again, and tell the user when that fails too.
    preloadTabs().catch((error) => reportFailure('The tabs are not there yet:', error));
  }, [isExpected]);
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

  useLayoutEffect(() => void dispatch(dispatchLogin()), [dispatch]);
  useEffect(() => applyOrientation(isAutoRotationOn), [isAutoRotationOn]);
  useEffect(() => layers.subscribe(followSteps), []);
  usePreloadedTabs();
  useLearnerSession(isReconnecting);
  useInAppUpdate(isReconnecting);
  // Keeps the flag's value on the device, for the pickers of files.
  useFeatureFlag(Slugs.FileUploadMaxSize);

  const page = useRef<string>(undefined);
  const onStateChange = () => {
    followSteps();
    const route = navigationRef.getCurrentRoute();
    if (route?.key !== page.current) focus.enterPage();
    page.current = route?.key;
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
      linking={linking}
      navigationInChildEnabled
      onReady={onReady}
      onStateChange={onStateChange}
    >
      {group === 'signedIn' ? <SignedInStack /> : <FirstStack routes={routes[group]} />}
    </NavigationContainer>
  );
}
