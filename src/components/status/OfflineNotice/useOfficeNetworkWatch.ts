import { useEffect } from 'react';
import { useDispatch } from 'react-redux';
import { storeIpAddress } from '@/modules/connection/actions';
import { fetchPublicAddress } from '@/services/publicAddress';
import { getErrorMessage } from '@/utils/errors';

const INTERVAL = 3000;

/** Asks again and again under which address the device appears, as long as it is asked to watch. */
export function useOfficeNetworkWatch(isWatching: boolean): void {
  const dispatch = useDispatch();

  useEffect(() => {
    if (!isWatching) return;
    const check = async () => {
      try {
        dispatch(storeIpAddress(await fetchPublicAddress()));
      } catch (error) {
        console.warn('Error trying to get current ip', getErrorMessage(error));
      }
    };
    check();
    const checking = setInterval(check, INTERVAL);
    return () => clearInterval(checking);
  }, [isWatching, dispatch]);
}
