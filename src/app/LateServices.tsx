import { useEffect } from 'react';
import { useLoaded } from '@/components/hooks/useLoaded';
import { ToastHost } from '@/components/overlays/TRToast/ToastHost';
import { getStartEnvironment, isEndToEndTest } from '@/config/launchArguments';
import { verifyPermissionsForFaceIdWasRequested } from '@/modules/authentication/biometrics';
import { receivedLinks } from '@/modules/deepLinks/receivedLinks';
import { useCurrentEnv } from '@/modules/environment/selectors';
import { Slugs } from '@/modules/featureFlags/constants';
import { useFeatureFlag } from '@/modules/featureFlags/useFeatureFlag';
import { openNotification } from '@/modules/push/openNotification';
import { commonCode } from '@/platform/commonCode';
import { AnalyticsService, EventName } from '@/services/AnalyticsService';
import { CrashReportService } from '@/services/crashReports/CrashReportService';
import { loadFont, OPEN_SANS } from '@/services/fonts/fonts';
import { LinkingService } from '@/services/linking/LinkingService';
import { NotificationsService } from '@/services/NotificationsService';
import { ToastsService } from '@/services/toasts/ToastsService';
import { addSlices } from '@/store/initStore';
import { startSignInWorkflows } from '@/store/rootSaga';
import { signInWorkflows } from '@/store/signInWorkflows';
import { slices } from '@/store/slices';

// Whoever has waited for this file goes on at once.
addSlices(slices);
LinkingService.addListener(receivedLinks);
NotificationsService.setRouter(openNotification);
startSignInWorkflows(signInWorkflows);

/** A crash of the system's side leaves the app no time to tell of it, so the next start does. */
async function reportFormerCrash(): Promise<void> {
  if (await CrashReportService.hasCrashedLastTime()) AnalyticsService.logEvent(EventName.UnhandledAppCrash);
}

/** The memorisation sessions have a font of their own, which is there before anybody opens one. */
function useMemorisationFont(): void {
  const { value: isMemorisationOn } = useFeatureFlag(Slugs.DomoscioLockIntegration);
  useEffect(() => {
    if (isMemorisationOn) void loadFont(OPEN_SANS);
  }, [isMemorisationOn]);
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

/** What runs beside the screens as long as the app does, and what the first page does without. */
export function LateServices() {
  useEffect(() => {
    CrashReportService.init();
    void reportFormerCrash();
    void verifyPermissionsForFaceIdWasRequested();
    if (isEndToEndTest()) ToastsService.showInfo(`Running E2E tests on ${getStartEnvironment()} environment`);
  }, []);
  useMemorisationFont();

  return (
    <>
      <EnvironmentButton />
      <ToastHost />
    </>
  );
}
