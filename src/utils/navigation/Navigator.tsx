import { DefaultTheme, NavigationContainer } from '@react-navigation/native';
import { type ReactNode, useEffect, useMemo } from 'react';
import { BackHandler } from 'react-native';
import { useSelector } from 'react-redux';
import { useLoaded } from '@/components/hooks/useLoaded';
import { getSetting } from '@/config/buildSettings';
import { isRTLMode } from '@/i18n/direction';
import { FLAGS } from '@/modules/dashboard/constants';
import { Slugs } from '@/modules/featureFlags/constants';
import { useFeatureFlag } from '@/modules/featureFlags/useFeatureFlag';
import { createFlagSelector } from '@/modules/flags/selectors';
import { commonCode } from '@/platform/commonCode';
import { CrashReportService } from '@/services/crashReports/CrashReportService';
import { defaultColors } from '@/theme/colors';
import { FirstStack } from './FirstStack';
import { followPage } from './followPage';
import { hasNavigator, loginStack } from './loginStack';
import { NavigationService } from './NavigationService';

const { navigationRef } = NavigationService;

const theme = {
  ...DefaultTheme,
  colors: { ...DefaultTheme.colors, background: defaultColors.foundations.background },
};

/** Screens have no addresses: without this the tabs would be links to some. */
const linking = { enabled: false, prefixes: [] };

/** The toolkit would give the page the name of the route. */
const documentTitle = { formatter: (options?: { title?: string }) => options?.title || getSetting('displayName') };

function onReady(): void {
  hasNavigator.set(true);
  CrashReportService.navigationIntegration.registerNavigationContainer(navigationRef);
  followPage();
}

const isHomeLoadingSelector = createFlagSelector(FLAGS.LOADING, true);

async function loadClasses() {
  await commonCode.load();
  const { createClasses, INITIAL_THEME } = await import('@/screens/Domoscio/toolkit/theme');
  return createClasses(INITIAL_THEME);
}

/**
 * Where the company repeats what was learnt, the theme has the memorisation's classes as well. They come once Home is
 * quiet: another theme draws every screen anew that reads it.
 */
function useNavigatorTheme() {
  const isMemorisationOn = Boolean(useFeatureFlag(Slugs.DomoscioLockIntegration).value);
  const isHomeLoading = useSelector(isHomeLoadingSelector);
  const classes = useLoaded(isMemorisationOn && !isHomeLoading, loadClasses, () =>
    console.warn('The memorisation classes could not be loaded'),
  );
  return useMemo(() => (isMemorisationOn && classes ? { ...classes, ...theme } : theme), [isMemorisationOn, classes]);
}

/** Around the screens of a session. Without one, around the pages that the login leads to. */
export function Navigator({ children }: { children?: ReactNode }) {
  const navigatorTheme = useNavigatorTheme();
  useEffect(() => {
    const subscription = BackHandler.addEventListener('hardwareBackPress', NavigationService.leaveVisit);
    return () => subscription.remove();
  }, []);
  return (
    <NavigationContainer
      ref={navigationRef}
      theme={navigatorTheme}
      direction={isRTLMode() ? 'rtl' : 'ltr'}
      documentTitle={documentTitle}
      linking={linking}
      initialState={loginStack.get()}
      navigationInChildEnabled
      onReady={onReady}
      onStateChange={followPage}
    >
      {children || <FirstStack />}
    </NavigationContainer>
  );
}
