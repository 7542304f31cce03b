import { StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { TRNotificationNumber } from '@/components/status/TRNotificationNumber/TRNotificationNumber';
import { t } from '@/i18n/i18n';
import { notificationCountSelector } from '@/modules/notifications/selectors';
import { device } from '@/platform/device';
import { defaultColors } from '@/theme/colors';
import { Spacing } from '@/theme/Spacing';
import { NavigationService } from '@/utils/navigation/NavigationService';

const BELL_SIZE = device.isTablet() ? 24 : 20;
const BADGE_SIZE = 15;

const openNotifications = () => NavigationService.navigate('Notifications', {});

/** Leads to the notifications, and counts those that were not read. */
export function TRHomeHeaderRight() {
  const count = useSelector(notificationCountSelector);
  return (
    <TRTouchableOpacity
      role="button"
      aria-label={count > 0 ? `${t('notifications')}, ${count}` : t('notifications')}
      onPress={openNotifications}
      style={styles.bell}
      testID="home-screen-header_notifications-badge"
    >
      <TRIcon name="fa-solid fa-bell" size={BELL_SIZE} color={defaultColors.grey.medium} />
      <TRNotificationNumber number={count} maxNumber={9} size={BADGE_SIZE} containerStyle={styles.badge} />
    </TRTouchableOpacity>
  );
}

const styles = StyleSheet.create({
  bell: { marginEnd: Spacing.PADDING },
  badge: {
    position: 'absolute',
    top: -BADGE_SIZE / 2,
    end: -BADGE_SIZE / 2,
    boxSizing: 'content-box',
    borderWidth: 1,
    borderColor: defaultColors.foundations.white,
  },
});
