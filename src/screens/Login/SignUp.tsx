import { StyleSheet, View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { t } from '@/i18n/i18n';
import { AuthMethods } from '@/modules/authentication/constants';
import { useUser } from '@/modules/authentication/User';
import { useKeyboard } from '@/platform/keyboard';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { NavigationService } from '@/utils/navigation/NavigationService';

const navigateToRegistration = () => NavigationService.navigate('Registration', {});

/** For companies where people may sign up. An open keyboard needs its room. */
export function SignUp() {
  const { isKeyboardOpened } = useKeyboard();
  const { allowed_auths: methods } = useUser();
  if (isKeyboardOpened || !methods.includes(AuthMethods.SIGNUP_ACTIVATED)) return null;

  return (
    <View style={styles.box} testID="whitelabel-sign-up-register-text">
      <View style={[styles.line, Metrics.LOGIN_INPUT_WIDTH]} />
      <View style={styles.row}>
        <TRStyledText>{`${t('register_user')} `}</TRStyledText>
        <TRTouchableOpacity
          role="link"
          onPress={navigateToRegistration}
          testID="login-page-classic-sign-up-register-text"
        >
          <TRStyledText type="bold" underline>
            {t('sign_up_register')}
          </TRStyledText>
        </TRTouchableOpacity>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { alignItems: 'center', gap: Metrics.GRIDx3 },
  line: { height: 1, backgroundColor: defaultColors.foundations.outlineCards },
  row: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center' },
});
