import { useEffect } from 'react';
import { usePreparedSheetPanel } from '@/components/overlays/TRBottomSheetContainer/useSheetPanel';
import { prepareViews } from '@/components/questions/lateView';
import { prepareRichText } from '@/components/richText/html/TRHtmlRenderer';
import { reportFailure } from '@/services/crashReports/reportFailure';

/** Fetches the code of all that follows, so that a run that has begun needs none. */
export function usePreparedRun(): void {
  usePreparedSheetPanel();
  useEffect(() => {
    Promise.all([
      import('./BoostQuestionScreen'),
      import('./BoostFinishScreen'),
      import('../results/BoostResultsScreen'),
      prepareViews(),
      prepareRichText(),
    ]).catch((error) => reportFailure('A boost is not there whole yet:', error));
  }, []);
}
