import { StyleSheet } from 'react-native';
import { useDispatch } from 'react-redux';
import { TRButton } from '@/components/buttons/TRButton/TRButton';
import { t } from '@/i18n/i18n';
import { logOut } from '@/modules/authentication/actions';
import { AppStorage } from '@/services/AppStorage';
import { KeychainHelper } from '@/services/KeychainHelper';
import { Metrics } from '@/theme/Metrics';

export function LogOutButton() {
  const dispatch = useDispatch();
  const leave = async () => {
    // First: the login page that comes next would fill them in.
    await KeychainHelper.deleteCurrentCompanyCredentials();
    await AppStorage.removeItem('last_typed_subdomain');
    dispatch(logOut('settings', 'user logout'));
  };
  return (
    <TRButton
      text={t('disconnection')}
      onPress={() => void leave()}
      style={styles.button}
      testID="SettingsScreen_LogoutButton"
    />
  );
}

const styles = StyleSheet.create({ button: { alignSelf: 'center', marginVertical: Metrics.PAGE_PADDING } });
