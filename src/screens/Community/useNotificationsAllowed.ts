import { useEffect, useState } from 'react';
import { permissions } from '@/platform/permissions';

/** Whether anything of the community is heard at all. */
export function useNotificationsAllowed(): boolean {
  const [isAllowed, setAllowed] = useState(false);
  useEffect(() => permissions.watchNotifications(setAllowed), []);
  return isAllowed;
}
