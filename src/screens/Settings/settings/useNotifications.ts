import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { AppState } from 'react-native';
import { useDispatch } from 'react-redux';
import { sendPushToken } from '@/modules/push/actions';
import { permissions } from '@/platform/permissions';
import type { PermissionStatus } from '@/platform/permissions/types';
import { AnalyticsService } from '@/services/AnalyticsService';
import { requestNotificationsPermission } from '@/services/permissions';

/** Whether the system lets the app notify its user. That can only change while the app is away, or by a question. */
export function useNotifications() {
  const dispatch = useDispatch();
  const [status, setStatus] = useState<PermissionStatus>();
  // What was read last, also if it was not drawn yet.
  const wasOn = useRef(false);

  const read = async (): Promise<boolean> => {
    const current = await permissions.checkNotifications();
    const isOn = current === 'granted';
    const hasChanged = isOn !== wasOn.current;
    wasOn.current = isOn;
    setStatus(current);
    return hasChanged;
  };
  const follow = useEffectEvent(read);

  useEffect(() => {
    void follow();
    const watch = AppState.addEventListener('change', async (state) => {
      if (state !== 'active') return;
      const event = wasOn.current ? 'PushNotificationRefuseClicked' : 'PushNotificationActivateClicked';
      AnalyticsService.logEvent(event, { status: (await follow()) ? 'succeeded' : 'not_succeeded' });
    });
    return () => watch.remove();
  }, []);

  return {
    /** iPhones have no notifications for what their browser shows. */
    isPossible: status !== 'unavailable',
    isOn: status === 'granted',
    /** Where the app cannot lead to the system's settings, and its user has not answered yet. */
    canAsk: status === 'denied' && !permissions.openSettings,
    ask: async () => {
      await requestNotificationsPermission();
      await read();
      dispatch(sendPushToken());
    },
  };
}
