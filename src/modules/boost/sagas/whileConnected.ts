import { call, select } from 'typed-redux-saga';
import { t } from '@/i18n/i18n';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { showRunFailure } from '../runToasts';

/** Without a network it says so, and does nothing. */
export const whileConnected = <Args extends unknown[]>(workflow: (...args: Args) => unknown) =>
  function* orTell(...args: Args) {
    if (yield* select(isConnectedSelector)) yield* call(workflow, ...args);
    else yield* call(showRunFailure, t('no_connection'));
  };
