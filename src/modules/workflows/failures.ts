import { call } from 'typed-redux-saga';
import { t } from '@/i18n/i18n';
import { reportFailure } from '@/services/crashReports/reportFailure';
import { ToastsService } from '@/services/toasts/ToastsService';

/** Tells the user that something they have asked for did not work. */
export const showFailure = (): void => ToastsService.showError(t('something_went_wrong'));

/** For what the user has asked for: tells it when the workflow fails, and leaves a trace that begins with `text`. */
export const withFailureToast = <Args extends unknown[]>(text: string, workflow: (...args: Args) => unknown) =>
  function* orTell(...args: Args) {
    try {
      yield* call(workflow, ...args);
    } catch (error) {
      reportFailure(text, error);
      showFailure();
    }
  };
