import { type ComponentType, type ReactNode, useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { OfflineNotice } from '@/components/status/OfflineNotice/OfflineNotice';
import { TROverlayLoader } from '@/components/status/TROverlayLoader/TROverlayLoader';
import { FLAGS } from '@/modules/authentication/constants';
import { untilLoginPageStands } from '@/modules/authentication/loginPage';
import { fontSelector } from '@/modules/customization/selectors';
import { FLAGS as DEEP_LINK_FLAGS } from '@/modules/deepLinks/constants';
import { TgglService, TgglServiceContext } from '@/modules/featureFlags/TgglService';
import { useLocalFlag } from '@/modules/flags/selectors';
import { shouldUseAnalyticsSelector, userInfoForAnalyticsSettingsSelector } from '@/modules/profile/selectors';
import { commonCode } from '@/platform/commonCode';
import { useIsOnline } from '@/platform/network';
import { AnalyticsService } from '@/services/AnalyticsService';
import { reportFailure } from '@/services/crashReports/reportFailure';
import { FontService } from '@/services/fonts/FontService';
import { LinkingService, type LinkReceiver } from '@/services/linking/LinkingService';
import { createTimeout } from '@/utils/createTimeout';
import { loadOnce } from '@/utils/loadOnce';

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

/** Milliseconds after which the code of the late services is asked for once more. */
const PAUSE = 1000;

async function fetchLateServices(): Promise<ComponentType> {
  await commonCode.loadFirst();
  return (await import('./LateServices')).LateServices;
}

/** Without them nobody can sign in, so this ends only with success. */
const loadLateServices = loadOnce(async () => {
  for (;;) {
    try {
      return await fetchLateServices();
    } catch (error) {
      reportFailure('The late services are not there yet:', error);
      await createTimeout(PAUSE);
    }
  }
});

/** Until somebody follows links, one that arrives calls for whoever does. */
const earlyLinks: LinkReceiver = {
  open: () => false,
  receive: (link) => void loadLateServices().then(() => LinkingService.onLinkReceived(link)),
};

/** As soon as the first page stands. */
function ServicesOnceLoaded() {
  const [Services, setServices] = useState<ComponentType>();

  useEffect(() => {
    void untilLoginPageStands()
      .then(loadLateServices)
      .then((loaded) => setServices(() => loaded));
  }, []);
  return Services && <Services />;
}

/** What runs beside the screens as long as the app does. */
export function StartupServices({ children }: { children: ReactNode }) {
  const isOnline = useIsOnline();
  const font = useSelector(fontSelector);
  const isSigningIn = useLocalFlag(FLAGS.LOGIN_SERVICE_LOADING);
  const isOpeningLink = useLocalFlag(DEEP_LINK_FLAGS.DEEP_LINK_LOADING);
  const [isConnectionKnown, setConnectionKnown] = useState(false);

  useEffect(() => {
    LinkingService.addListener(earlyLinks);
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
      <FontService font={font} loader={<TRLoader />}>
        {isConnectionKnown && children}
      </FontService>
      <OfflineNotice />
      <ServicesOnceLoaded />
    </TgglService>
  );
}
