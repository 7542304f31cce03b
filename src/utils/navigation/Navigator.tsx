import { DefaultTheme, NavigationContainer } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { getSetting } from '@/config/buildSettings';
import { isRTLMode } from '@/i18n/direction';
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

/** Around the screens of a session. Without one, around the pages that the login leads to. */
export const Navigator = ({ children }: { children?: ReactNode }) => (
  <NavigationContainer
    ref={navigationRef}
    theme={theme}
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
