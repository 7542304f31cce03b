import { getSetting } from '@/config/buildSettings';
import { NotificationsService } from '@/services/NotificationsService';

/** Hears of notifications while the app is away. The system may run it for that, without a screen. */
export function watchBackground(): void {
  if (!getSetting('restrictedVersion')) NotificationsService.onNotificationBackground();
}
