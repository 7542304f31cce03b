import { type ReactNode, useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { OfflineNotice } from '@/components/OfflineNotice/OfflineNotice';
import { TRLoader } from '@/components/TRLoader/TRLoader';
import { TROverlayLoader } from '@/components/TROverlayLoader/TROverlayLoader';
import { ToastHost } from '@/components/TRToast/ToastHost';
import { verifyPermissionsForFaceIdWasRequested } from '@/modules/authentication/biometrics';
import { fontSelector } from '@/modules/customization/selectors';
import { useLocalFlag } from '@/modules/flags/selectors';
import { useIsOnline } from '@/platform/network';
import { CrashReportService } from '@/services/crashReports/CrashReportService';
import { FontService } from '@/services/fonts/FontService';

/** What runs beside the screens as long as the app does. */
export function StartupServices({ children }: { children: ReactNode }) {
  const isOnline = useIsOnline();
  const font = useSelector(fontSelector);
  const isSigningIn = useLocalFlag('LOGIN_SERVICE_LOADING');
  const isOpeningLink = useLocalFlag('DEEP_LINK_LOADING');
  const [isConnectionKnown, setConnectionKnown] = useState(false);

  useEffect(() => {
    CrashReportService.init();
    void verifyPermissionsForFaceIdWasRequested();
  }, []);

  // This runs after the notice has told the store: the first screen finds the true state there.
  useEffect(() => {
    if (isOnline !== undefined) setConnectionKnown(true);
  }, [isOnline]);

  return (
    <>
      <TROverlayLoader show={isSigningIn || isOpeningLink} />
      <FontService font={font} isMemorisationOn={false} loader={<TRLoader />}>
        {isConnectionKnown && children}
      </FontService>
      <OfflineNotice />
      <ToastHost />
    </>
  );
}
