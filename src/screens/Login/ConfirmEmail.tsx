import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { t } from '@/i18n/i18n';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { LoginCard } from './LoginCard';

const TEXT = {
  align: 'center',
  color: defaultColors.default.blue.secondary900,
  style: Metrics.LOGIN_INPUT_WIDTH,
} as const;

/** After a sign-up: the account waits for a link in an e-mail. */
export const ConfirmEmail = () => (
  <LoginCard entrance="none" testID="registration-page-confirm-email-view">
    <TRStyledText {...TEXT} type="xxlBold" role="heading">
      {t('register_form.sign_up_confirm')}
    </TRStyledText>
    <TRStyledText {...TEXT} type="l">
      {t('register_form.sign_up_message')}
    </TRStyledText>
  </LoginCard>
);
