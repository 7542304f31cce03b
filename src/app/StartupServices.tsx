import { type ReactNode, useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { OfflineNotice } from '@/components/OfflineNotice/OfflineNotice';
import { ToastHost } from '@/components/TRToast/ToastHost';
import { fontSelector } from '@/modules/customization/selectors';
import { useIsOnline } from '@/platform/network';
import { CrashReportService } from '@/services/crashReports/CrashReportService';
import { FontService } from '@/services/fonts/FontService';

/** What runs beside the screens as long as the app does. */
export function StartupServices({ children }: { children: ReactNode }) {
  const isOnline = useIsOnline();
  const font = useSelector(fontSelector);
  const [isConnectionKnown, setConnectionKnown] = useState(false);

  useEffect(() => {
    CrashReportService.init();
  }, []);

  // This runs after the notice has told the store: the first screen finds the true state there.
  useEffect(() => {
    if (isOnline !== undefined) setConnectionKnown(true);
  }, [isOnline]);

  return (
    <>
      <FontService font={font} isMemorisationOn={false}>
        {isConnectionKnown && children}
      </FontService>
      <OfflineNotice />
      <ToastHost />
    </>
  );
}
