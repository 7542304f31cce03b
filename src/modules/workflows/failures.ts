import { call } from 'typed-redux-saga';
import { type TranslationKey, t } from '@/i18n/i18n';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { reportFailure } from '@/services/crashReports/reportFailure';
import { ToastsService } from '@/services/toasts/ToastsService';
import { getStore } from '@/store/current';

const isOffline = (): boolean => {
  const state = getStore()?.getState();
  return state !== undefined && !isConnectedSelector(state);
};

/** Thrown where the answer to a call is lost, and nobody can tell what has become of it. */
export class Untold extends Error {
  constructor(lost: unknown) {
    super('The platform does not tell what has become of a call', { cause: lost });
  }
}

function explain(failure: unknown): TranslationKey {
  if (failure instanceof Untold) return 'may_have_gone_through';
  return isOffline() ? 'no_connection' : 'something_went_wrong';
}

/**
 * Tells the user that something they have asked for did not work, and without a network that this is why. Whoever has changed
 * something gives the failure: it may be open whether the change has arrived.
 */
export const showFailure = (failure?: unknown): void => ToastsService.showError(t(explain(failure)));

/** The same for what the device does by itself. */
export const showDeviceFailure = (): void => ToastsService.showError(t('something_went_wrong'));

/** At the top, for a button in a list: at the lower edge the toast would lie over it. */
export const showFailureAbove = (failure?: unknown): void =>
  ToastsService.showError(t(explain(failure)), undefined, true);

const createFailureToast =
  (show: (failure: unknown) => void) =>
  <Args extends unknown[]>(text: string, workflow: (...args: Args) => unknown) =>
    function* orTell(...args: Args) {
      try {
        yield* call(workflow, ...args);
      } catch (error) {
        reportFailure(text, error);
        show(error);
      }
    };

/** For what the user has asked for: tells it when the workflow fails, and leaves a trace that begins with `text`. */
export const withFailureToast = createFailureToast(showFailure);

/** The same for what the device does by itself. */
export const withDeviceFailureToast = createFailureToast(showDeviceFailure);
