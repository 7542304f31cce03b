import { useEffect, useState } from 'react';
import { AppState } from 'react-native';
import { checkNotificationsIsAllowed } from '@/services/permissions';

/** Whether anything of the community is heard at all. The answer can be another one after a look into the settings. */
export function useNotificationsAllowed(): boolean {
  const [isAllowed, setAllowed] = useState(false);

  useEffect(() => {
    const check = () => void checkNotificationsIsAllowed(true).then(setAllowed);
    check();
    const view = AppState.addEventListener('change', (state) => {
      if (state === 'active') check();
    });
    return () => view.remove();
  }, []);

  return isAllowed;
}
