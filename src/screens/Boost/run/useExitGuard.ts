import { type NavigationAction, useNavigation, usePreventRemove } from '@react-navigation/native';
import { useState } from 'react';
import { t } from '@/i18n/i18n';
import { showRunFailure } from '@/modules/boost/runToasts';
import { useIsConnected } from '@/modules/connection/selectors';

/** Asks before the learner leaves a run, whatever it is that leads away. `leave` then does just that. */
export function useExitGuard(isRunning: boolean) {
  const navigation = useNavigation();
  const isConnected = useIsConnected();
  const [stopped, setStopped] = useState<NavigationAction>();
  usePreventRemove(isRunning, ({ data }) => {
    setStopped(data.action);
    // Nobody can store the run then: there is still time to stay.
    if (!isConnected) showRunFailure(t('no_connection'));
  });
  return {
    isAsking: stopped !== undefined,
    stay: () => setStopped(undefined),
    leave: () => {
      setStopped(undefined);
      // What was stopped once gets through.
      if (stopped) navigation.dispatch(stopped);
    },
  };
}
