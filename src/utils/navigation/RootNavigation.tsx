import { useEffect, useLayoutEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { layers } from '@/components/overlays/Layers/layers';
import { i18n } from '@/i18n/i18n';
import { dispatchLogin } from '@/modules/authentication/actions';
import { AuthScreens, FLAGS } from '@/modules/authentication/constants';
import { untilLoginPageStands } from '@/modules/authentication/loginPage';
import { currentScreenSelector } from '@/modules/authentication/selectors/loginScreen';
import { isUserAuthenticatedSelector } from '@/modules/authentication/selectors/session';
import { Slugs } from '@/modules/featureFlags/constants';
import { useFeatureFlag } from '@/modules/featureFlags/useFeatureFlag';
import { createFlagSelector, useLocalFlag } from '@/modules/flags/selectors';
import { commonCode } from '@/platform/commonCode';
import { LoginScreen } from '@/screens/Login/LoginScreen';
import { ReconnectionScreen } from '@/screens/Reconnection/ReconnectionScreen';
import { reportFailure } from '@/services/crashReports/reportFailure';
import { useValue } from '@/utils/value';
import { useInAppUpdate, useLearnerSession, useOrientation } from './duties';
import { followPage } from './followPage';
import { followSteps } from './followSteps';
import { lazyScreen } from './lazyScreen';
import { hasNavigator, isLoginLeft, LOGIN_ALONE, loginStack } from './loginStack';
import { NavigationService } from './NavigationService';
import { Scene } from './Scene';
import { BottomTabs } from './tabs';

const Navigator = lazyScreen(() => import('./Navigator'));
const SignedInStack = lazyScreen(() => import('./SignedInStack'));

const { navigationRef } = NavigationService;

const isReconnectingSelector = createFlagSelector(FLAGS.APP_DISPATCH_LOADING, true);

const preloadTabs = () => Promise.all([Navigator, SignedInStack, BottomTabs].map(({ preload }) => preload()));

/** The tabs need as much code as all before them: it is fetched while the platform is asked about the session. */
function usePreloadedTabs(): void {
  const isAuthenticated = useSelector(isUserAuthenticatedSelector);
  const isFormSent = useLocalFlag(FLAGS.CLASSIC_LOGIN_LOADING);
  const isLinkOpened = useLocalFlag(FLAGS.LOGIN_SERVICE_LOADING);
  const isExpected = isAuthenticated || isFormSent || isLinkOpened;
  const isCompanyKnown = useSelector(currentScreenSelector) !== AuthScreens.INPUT_STATE;

  useEffect(() => {
    if (!isExpected) {
      // Some texts of the first pages are found only by what the platform answers.
      const fetchRest = () => {
        commonCode.prefetch();
        // From the company's page on, every way leads to the navigator.
        return isCompanyKnown ? Navigator.preload() : i18n.loadWhole();
      };
      untilLoginPageStands()
        .then(fetchRest)
        .catch((error) => reportFailure('The other texts or pages are not there yet:', error));
      return;
    }
    // The screens ask again, and tell the user when that fails too.
    preloadTabs().catch((error) => reportFailure('The tabs are not there yet:', error));
  }, [isExpected, isCompanyKnown]);
}

/**
 * The login page, and above it what it leads to. Nothing else is there before somebody leaves that page: it stays in
 * its place when the navigator comes, with all that is typed.
 */
function useLogin(isAsked: boolean): boolean {
  const stack = useValue(loginStack);
  useLayoutEffect(() => loginStack.set(isAsked ? LOGIN_ALONE : undefined), [isAsked]);
  useEffect(() => {
    // The navigator tells of its pages itself.
    if (stack && !navigationRef.current) followPage();
  }, [stack]);
  return isAsked && isLoginLeft(stack);
}

/** All screens of the app: those of a session, or the login page and what it leads to. */
export function RootNavigation() {
  const dispatch = useDispatch();
  const isReconnecting = useSelector(isReconnectingSelector);
  const isSignedIn = useSelector(isUserAuthenticatedSelector) && !isReconnecting;
  const isLoginAsked = !isSignedIn && !isReconnecting;
  const isLoginCovered = useLogin(isLoginAsked);
  const isNavigatorThere = useValue(hasNavigator);

  useLayoutEffect(() => {
    NavigationService.setCurrentScreen('Reconnection');
    dispatch(dispatchLogin());
  }, [dispatch]);
  useEffect(() => {
    followSteps();
    return layers.subscribe(followSteps);
  }, []);
  useOrientation();
  usePreloadedTabs();
  useLearnerSession(isReconnecting);
  useInAppUpdate(isReconnecting);
  // Keeps the flags' values on the device, for the pickers of files and for films without a network.
  useFeatureFlag(Slugs.FileUploadMaxSize);
  useFeatureFlag(Slugs.SubtitlesGeneration);

  const isNavigatorOpen = isSignedIn || isLoginCovered;
  return (
    <View style={styles.filling}>
      {isReconnecting && (
        <Scene>
          <ReconnectionScreen />
        </Scene>
      )}
      {isLoginAsked && (
        <Scene isOpen={!isLoginCovered}>
          <LoginScreen isOpen={!isLoginCovered} />
        </Scene>
      )}
      {(isNavigatorOpen || isNavigatorThere) && (
        <View style={isNavigatorOpen ? styles.filling : styles.hidden}>
          <Navigator>{isSignedIn && <SignedInStack />}</Navigator>
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  // Leaves the lower edge to the notice that there is no network.
  filling: { flex: 1 },
  hidden: { display: 'none' },
});
