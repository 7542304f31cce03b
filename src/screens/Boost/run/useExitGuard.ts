import { useNavigation, usePreventRemove } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { t } from '@/i18n/i18n';
import { showRunFailure } from '@/modules/boost/runToasts';
import { useIsConnected } from '@/modules/connection/selectors';
import { holdPage } from '@/utils/leavePage';
import { NavigationService } from '@/utils/navigation/NavigationService';
import type { RouteParams } from '@/utils/navigation/routeParams';

type Navigate = () => void;

interface RunRoute {
  key: string;
  params: RouteParams['BoostQuestion'];
}

/** Asks before the learner leaves a run, whatever it is that leads away. `way` goes there, once they have chosen to. */
export function useExitGuard({ key, params }: RunRoute, isRunning: boolean) {
  const navigation = useNavigation();
  const isConnected = useIsConnected();
  const [heldBack, setHeldBack] = useState<Navigate>();
  const [isLeaving, setLeaving] = useState(false);
  const isAsking = heldBack !== undefined;

  const ask = (navigate: Navigate) => {
    // A link may have led to a page above, where nobody would see the question.
    if (!navigation.isFocused()) NavigationService.popTo('BoostQuestion', params);
    setHeldBack(() => navigate);
  };
  usePreventRemove(isRunning, ({ data }) => ask(() => navigation.dispatch(data.action)));
  const leaveFirst = useEffectEvent((navigate: Navigate) =>
    ask(() => {
      // Back will lead to all that is open as the other page comes.
      NavigationService.leaveRoute(key);
      navigate();
    }),
  );
  useEffect(() => (isRunning ? holdPage((navigate) => leaveFirst(navigate)) : undefined), [isRunning]);

  // Nobody can store the run then: there is still time to stay.
  const isWarned = isAsking && !isConnected;
  useEffect(() => {
    if (isWarned) showRunFailure(t('no_connection'));
  }, [isWarned]);

  return {
    isAsking,
    way: isLeaving ? heldBack : undefined,
    leave: () => setLeaving(true),
    stay: () => {
      setHeldBack(undefined);
      setLeaving(false);
    },
  };
}
