import { type ReactNode, useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { useLoaded } from '@/components/hooks/useLoaded';
import { ToastHost } from '@/components/overlays/TRToast/ToastHost';
import { OfflineNotice } from '@/components/status/OfflineNotice/OfflineNotice';
import { TROverlayLoader } from '@/components/status/TROverlayLoader/TROverlayLoader';
import { getStartEnvironment, isEndToEndTest } from '@/config/launchArguments';
import { verifyPermissionsForFaceIdWasRequested } from '@/modules/authentication/biometrics';
import { FLAGS } from '@/modules/authentication/constants';
import { fontSelector } from '@/modules/customization/selectors';
import { FLAGS as DEEP_LINK_FLAGS } from '@/modules/deepLinks/constants';
import { receivedLinks } from '@/modules/deepLinks/receivedLinks';
import { useCurrentEnv } from '@/modules/environment/selectors';
import { Slugs } from '@/modules/featureFlags/constants';
import { TgglService, TgglServiceContext } from '@/modules/featureFlags/TgglService';
import { useFeatureFlag } from '@/modules/featureFlags/useFeatureFlag';
import { useLocalFlag } from '@/modules/flags/selectors';
import { shouldUseAnalyticsSelector, userInfoForAnalyticsSettingsSelector } from '@/modules/profile/selectors';
import { commonCode } from '@/platform/commonCode';
import { useIsOnline } from '@/platform/network';
import { AnalyticsService, EventName } from '@/services/AnalyticsService';
import { CrashReportService } from '@/services/crashReports/CrashReportService';
import { FontService } from '@/services/fonts/FontService';
import { loadFont, OPEN_SANS } from '@/services/fonts/fonts';
import { LinkingService } from '@/services/linking/LinkingService';
import { ToastsService } from '@/services/toasts/ToastsService';

/** A crash of the system's side leaves the app no time to tell of it, so the next start does. */
async function reportFormerCrash(): Promise<void> {
  if (await CrashReportService.hasCrashedLastTime()) AnalyticsService.logEvent(EventName.UnhandledAppCrash);
}

/** On until the user refuses. */
function useAnalytics(): void {
  const isAllowed = useSelector(shouldUseAnalyticsSelector);
  const user = useSelector(userInfoForAnalyticsSettingsSelector);

  useEffect(() => {
    if (isAllowed) AnalyticsService.init();
    else AnalyticsService.resetUserTrackers();
  }, [isAllowed]);

  useEffect(() => {
    if (isAllowed && user.userId) void AnalyticsService.setUserContext(user);
    else AnalyticsService.resetUserContext();
  }, [isAllowed, user]);
}

/** The memorisation sessions have a font of their own, which is there before anybody opens one. */
function MemorisationFont() {
  const { value: isMemorisationOn } = useFeatureFlag(Slugs.DomoscioLockIntegration);
  useEffect(() => {
    if (isMemorisationOn) void loadFont(OPEN_SANS);
  }, [isMemorisationOn]);
  return null;
}

async function loadEnvironmentButton() {
  await commonCode.load();
  return (await import('@/screens/DeveloperMode/EnvFabContainer')).EnvFabContainer;
}

/** Only developers ever fetch its code. */
function EnvironmentButton() {
  const { displayEnvButton } = useCurrentEnv();
  const Button = useLoaded(displayEnvButton, loadEnvironmentButton, () => undefined);
  return Button && <Button />;
}

/** What runs beside the screens as long as the app does. */
export function StartupServices({ children }: { children: ReactNode }) {
  const isOnline = useIsOnline();
  const font = useSelector(fontSelector);
  const isSigningIn = useLocalFlag(FLAGS.LOGIN_SERVICE_LOADING);
  const isOpeningLink = useLocalFlag(DEEP_LINK_FLAGS.DEEP_LINK_LOADING);
  const [isConnectionKnown, setConnectionKnown] = useState(false);

  useEffect(() => {
    CrashReportService.init();
    void reportFormerCrash();
    void verifyPermissionsForFaceIdWasRequested();
    if (isEndToEndTest()) ToastsService.showInfo(`Running E2E tests on ${getStartEnvironment()} environment`);
  }, []);
  useEffect(() => {
    LinkingService.addListener(receivedLinks);
    return LinkingService.removeListener;
  }, []);
  useAnalytics();

  // This runs after the notice has told the store: the first screen finds the true state there.
  useEffect(() => {
    if (isOnline !== undefined) setConnectionKnown(true);
  }, [isOnline]);

  return (
    <TgglService>
      <TROverlayLoader show={isSigningIn || isOpeningLink} />
      <TgglServiceContext />
      <MemorisationFont />
      <FontService font={font} loader={<TRLoader />}>
        {isConnectionKnown && children}
      </FontService>
      <EnvironmentButton />
      <OfflineNotice />
      <ToastHost />
    </TgglService>
  );
}
