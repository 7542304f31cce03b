import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { useAppEvent } from '@/components/hooks/useAppEvent';
import { t } from '@/i18n/i18n';
import { useConnectionState } from '@/modules/connection/selectors';
import { OFFICE_ENVIRONMENTS } from '@/modules/environment/constants';
import { useCurrentEnv } from '@/modules/environment/selectors';
import { device } from '@/platform/device';
import { EVENTS } from '@/services/EventBus';
import { defaultColors } from '@/theme/colors';
import { DeviceInsets } from '@/theme/DeviceInsets';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';
import { useNetworkWatch } from './useNetworkWatch';
import { useOfficeNetworkWatch } from './useOfficeNetworkWatch';

const { contextual, foundations, grey } = defaultColors;

const BOTTOM_SPACE = DeviceInsets.getBottomSpace(Spacing.NORMAL_PADDING);

/** For screens that keep clear of the notice. */
export const TEXT_HEIGHT = BOTTOM_SPACE + (device.isTablet() ? Metrics.GRIDx5 : Metrics.GRIDx6);

/** A video in full screen is not covered. */
function useIsHidden(): boolean {
  const [isHidden, setHidden] = useState(false);
  useAppEvent(EVENTS.REMOVE_NO_CONNECTION, (isFullScreen) => setHidden(isFullScreen === true));
  return isHidden;
}

export function OfflineNotice() {
  const { isConnected, isVpnConnected } = useConnectionState();
  const { ENV: environment } = useCurrentEnv();
  const isInternal = isConnected && OFFICE_ENVIRONMENTS.includes(environment);
  const isHidden = useIsHidden();
  useNetworkWatch();
  useOfficeNetworkWatch(isInternal);

  if (isInternal && !isVpnConnected) {
    return <Notice text={`${environment} env requires VPN`} color={contextual.toastWarning} />;
  }
  if (isConnected || isHidden) return null;
  return <Notice text={t('no_connection')} color={grey.medium} />;
}

const Notice = ({ text, color }: { text: string; color: string }) => (
  <View style={[styles.row, { backgroundColor: color }]} role="status" aria-live="polite" testID="offline-notice">
    <TRStyledText type="sSemiBold" color={foundations.white} useDefaultLineHeight align="center" numberOfLines={1}>
      {text}
    </TRStyledText>
  </View>
);

const styles = StyleSheet.create({
  row: {
    height: TEXT_HEIGHT,
    paddingBottom: DeviceInsets.getBottomSpace(),
    alignItems: 'center',
    justifyContent: 'center',
  },
});
