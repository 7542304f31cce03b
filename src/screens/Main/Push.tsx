import { useEffect } from 'react';
import { useDispatch } from 'react-redux';
import { filterNotification, handleNotification } from '@/modules/push/actions';
import { NotificationsService } from '@/services/NotificationsService';
import type { NotificationData } from '@/services/notifications/types';

/** The system's settings name the channels as soon as the user has been asked. */
async function prepare(): Promise<void> {
  await NotificationsService.createNotificationChannel();
  await NotificationsService.registerForPushNotifications();
}

/** Hears of notifications as long as the tabs are there. It draws nothing. */
export function Push() {
  const dispatch = useDispatch();
  useEffect(() => {
    // Whoever leaves the question open still gets the messages that need no permission.
    void prepare();
    const open = (data: NotificationData) => dispatch(handleNotification(data));
    const ends = [
      NotificationsService.onNotificationForeground(open),
      NotificationsService.onNotification((title, body, data) => dispatch(filterNotification(title, body, data))),
      NotificationsService.onNotificationOpened(open),
    ];
    return () => {
      for (const end of ends) end();
    };
  }, [dispatch]);
  return null;
}
