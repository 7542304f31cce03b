import { call } from 'typed-redux-saga';
import { t } from '@/i18n/i18n';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { reportFailure } from '@/services/crashReports/reportFailure';
import { ToastsService } from '@/services/toasts/ToastsService';
import { getStore } from '@/store/current';

const isOffline = (): boolean => {
  const state = getStore()?.getState();
  return state !== undefined && !isConnectedSelector(state);
};

/** Tells the user that something they have asked for did not work, and without a network that this is why. */
export const showFailure = (): void =>
  ToastsService.showError(t(isOffline() ? 'no_connection' : 'something_went_wrong'));

/** The same for what the device does by itself. */
export const showDeviceFailure = (): void => ToastsService.showError(t('something_went_wrong'));

/** At the top, for a button in a list: at the lower edge the toast would lie over it. */
export const showFailureAbove = (): void => ToastsService.showError(t('something_went_wrong'), undefined, true);

const createFailureToast =
  (show: () => void) =>
  <Args extends unknown[]>(text: string, workflow: (...args: Args) => unknown) =>
    function* orTell(...args: Args) {
      try {
        yield* call(workflow, ...args);
      } catch (error) {
        reportFailure(text, error);
        show();
      }
    };

/** For what the user has asked for: tells it when the workflow fails, and leaves a trace that begins with `text`. */
export const withFailureToast = createFailureToast(showFailure);

/** The same for what the device does by itself. */
export const withDeviceFailureToast = createFailureToast(showDeviceFailure);
