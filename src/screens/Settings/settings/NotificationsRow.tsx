import { useState } from 'react';
import { TRToggleSwitch } from '@/components/fields/TRToggleSwitch/TRToggleSwitch';
import { t } from '@/i18n/i18n';
import { NotificationsHelp } from './NotificationsHelp';
import { SettingRow } from './SettingRow';
import { useNotifications } from './useNotifications';

/** The switch only shows what the system says. Pressed, it explains where that can be changed. */
export function NotificationsRow() {
  const [isHelping, setHelping] = useState(false);
  const { isPossible, isOn, canAsk, ask } = useNotifications();
  if (!isPossible) return null;

  return (
    <SettingRow label={t('push_notifications')}>
      <TRToggleSwitch aria-label={t('push_notifications')} isOn={isOn} onToggle={() => setHelping(true)} />
      <NotificationsHelp
        isOpen={isHelping}
        isOn={isOn}
        onAsk={canAsk ? ask : undefined}
        onClose={() => setHelping(false)}
      />
    </SettingRow>
  );
}
