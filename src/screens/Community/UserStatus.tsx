import { StyleSheet, View } from 'react-native';
import { t } from '@/i18n/i18n';
import { highContrast } from '@/platform/highContrast';
import { defaultColors } from '@/theme/colors';

interface UserStatusProps {
  isOnline: boolean;
  size: number;
}

const BORDER = 2;

/** Lies over the corner of an avatar, and tells whether its owner is there. */
export const UserStatus = ({ isOnline, size }: UserStatusProps) => (
  <View
    role="img"
    aria-label={t(isOnline ? 'users_connected' : 'users_disconnected')}
    style={[styles.dot, { width: size, height: size, borderRadius: size / 2 }, isOnline && styles.online]}
    testID={isOnline ? 'user-online' : 'user-offline'}
  />
);

const styles = StyleSheet.create({
  dot: {
    ...highContrast.ownColors,
    position: 'absolute',
    bottom: -BORDER,
    end: -BORDER,
    borderWidth: BORDER,
    borderColor: defaultColors.foundations.white,
    backgroundColor: defaultColors.grey.medium,
  },
  online: { backgroundColor: defaultColors.contextual.toastSuccess },
});
