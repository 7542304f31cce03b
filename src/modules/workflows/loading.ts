import { call, put } from 'typed-redux-saga';
import { storeFlag } from '@/modules/flags/actions';
import type { FlagName } from '@/modules/flags/types';
import { CrashReportService } from '@/services/crashReports/CrashReportService';
import { getErrorMessage } from '@/utils/errors';

interface Flags {
  /** True while the workflow runs, however it ends. */
  loading: FlagName;
  /** Whether the last run has failed. Without this flag a failure goes on to whoever called. */
  error?: FlagName;
}

/** `const fetchBookmarksSaga = withLoading({ loading: FLAGS.X_LOADING, error: FLAGS.X_ERROR }, function* () { … })` */
export const withLoading = <Args extends unknown[]>({ loading, error }: Flags, workflow: (...args: Args) => unknown) =>
  function* whileLoading(...args: Args) {
    yield* put(storeFlag(loading, true));
    try {
      yield* call(workflow, ...args);
      if (error) yield* put(storeFlag(error, false));
    } catch (failure) {
      if (!error) throw failure;
      CrashReportService.captureGeneralBreadcrumb(`${error}: ${getErrorMessage(failure)}`);
      yield* put(storeFlag(error, true));
    } finally {
      yield* put(storeFlag(loading, false));
    }
  };
