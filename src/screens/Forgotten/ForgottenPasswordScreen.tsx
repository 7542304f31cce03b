import { useState } from 'react';
import { useDispatch } from 'react-redux';
import { t } from '@/i18n/i18n';
import { resetPassword } from '@/modules/authentication/actions';
import { FLAGS } from '@/modules/authentication/constants';
import { useLocalFlag } from '@/modules/flags/selectors';
import { useKeyboard } from '@/platform/keyboard';
import { TRLoginForgottenForm } from './TRLoginForgottenForm';

/** The route "ForgottenPassword": has a link sent that resets the password. */
export function ForgottenPasswordScreen() {
  const dispatch = useDispatch();
  const { closeKeyboard } = useKeyboard();
  const isLoading = useLocalFlag(FLAGS.RESET_PASSWORD_LOADING);
  const [username, setUsername] = useState('');

  const send = () => {
    closeKeyboard();
    dispatch(resetPassword(username.trim()));
  };
  return (
    <TRLoginForgottenForm
      introText={t('forgotten_password_intro')}
      isDisabled={username === ''}
      isLoading={isLoading}
      onPress={send}
      onUsernameChange={setUsername}
    />
  );
}
