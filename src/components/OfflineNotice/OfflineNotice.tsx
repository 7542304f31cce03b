import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { getStartEnvironment } from '@/config/launchArguments';
import { t } from '@/i18n/i18n';
import { useConnectionState } from '@/modules/connection/selectors';
import { EVENTS, EventBus } from '@/services/EventBus';
import { useNetworkWatch } from './useNetworkWatch';
import { useOfficeNetworkWatch } from './useOfficeNetworkWatch';

/** Their servers answer only callers from the office network. */
const INTERNAL_ENVIRONMENTS = ['support-aws', 'support-azure', 'preproduction-aws', 'preproduction-azure', 'dockwell'];

/** A video in full screen is not covered. */
function useIsHidden(): boolean {
  const [isHidden, setHidden] = useState(false);
  useEffect(() => {
    const subscription = EventBus.subscribe(EVENTS.REMOVE_NO_CONNECTION, (isFullScreen) =>
      setHidden(isFullScreen === true),
    );
    return () => EventBus.remove(subscription);
  }, []);
  return isHidden;
}

export function OfflineNotice() {
  const { isConnected, isVpnConnected } = useConnectionState();
  const environment = getStartEnvironment();
  const isInternal = isConnected && INTERNAL_ENVIRONMENTS.includes(environment);
  const isHidden = useIsHidden();
  useNetworkWatch();
  useOfficeNetworkWatch(isInternal);

  if (isInternal && !isVpnConnected) return <Notice text={`${environment} env requires VPN`} />;
  if (isConnected || isHidden) return null;
  return <Notice text={t('no_connection')} />;
}

const Notice = ({ text }: { text: string }) => (
  <View style={styles.row} role="status" aria-live="polite" testID="offline-notice">
    <Text numberOfLines={1}>{text}</Text>
  </View>
);

const styles = StyleSheet.create({
  row: { alignItems: 'center', padding: 10 },
});
