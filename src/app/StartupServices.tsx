import { type ReactNode, useEffect, useState } from 'react';
import { OfflineNotice } from '@/components/OfflineNotice/OfflineNotice';
import { useIsOnline } from '@/platform/network';
import { CrashReportService } from '@/services/crashReports/CrashReportService';

/** What runs beside the screens as long as the app does. */
export function StartupServices({ children }: { children: ReactNode }) {
  const isOnline = useIsOnline();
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
      {isConnectionKnown && children}
      <OfflineNotice />
    </>
  );
}
