import { Alert } from 'react-native';
import { t } from '@/i18n/i18n';

/** Tells that a required question is left, and leads there. */
export const askForMissing = (onPress: () => void): void =>
  Alert.alert(t('mandatory_alert_title'), t('mandatory_alert_body'), [{ text: t('ok'), onPress }]);
