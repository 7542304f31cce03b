import { useRef, useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRButton } from '@/components/buttons/TRButton/TRButton';
import { TRIconInput, type TRIconInputHandle } from '@/components/fields/TRIconInput/TRIconInput';
import { usePageTitle } from '@/components/hooks/usePageTitle';
import { t } from '@/i18n/i18n';
import { changePassword } from '@/modules/authentication/actions';
import { FLAGS } from '@/modules/authentication/constants';
import { passwordMinLengthSelector, passwordTypeSelector } from '@/modules/authentication/selectors/policy';
import { useLocalFlag } from '@/modules/flags/selectors';
import { usernameSelector } from '@/modules/profile/selectors';
import { Form } from '@/screens/Login/Form';
import { LoginCard } from '@/screens/Login/LoginCard';
import { LoginError } from '@/screens/Login/LoginError';
import { Entrance } from '@/screens/Login/motion';
import { TRLoginPage } from '@/screens/Login/page/TRLoginPage';
import { Metrics } from '@/theme/Metrics';
import { NavigationService } from '@/utils/navigation/NavigationService';
import type { RouteParams } from '@/utils/navigation/routeParams';
import { getPasswordErrorMessage } from '@/utils/passwords';

const ERROR_DURATION = 500;

const FIELD = {
  autoCapitalize: 'none',
  autoComplete: 'new-password',
  autoCorrect: false,
  iconName: 'fa-solid fa-lock-keyhole',
  secureTextEntry: true,
  style: Metrics.LOGIN_INPUT_WIDTH,
} as const;

/** The route "PasswordChange": nobody passes it without a new password. */
export function PasswordChangeScreen(props: { route?: { params?: RouteParams['PasswordChange'] } }) {
  usePageTitle(t('password_change'));
  const dispatch = useDispatch();
  const minLength = useSelector(passwordMinLengthSelector);
  const type = useSelector(passwordTypeSelector);
  const username = useSelector(usernameSelector);
  const isLoading = useLocalFlag(FLAGS.CHANGE_PASSWORD_LOADING);
  const [password, setPassword] = useState('');
  const [confirmation, setConfirmation] = useState('');
  const confirmationField = useRef<TRIconInputHandle>(null);

  const isComplete = password !== '' && confirmation !== '';
  const error = isComplete ? getPasswordErrorMessage(minLength, type, password, confirmation) : '';
  const isReady = isComplete && error === '';

  const submit = () => {
    if (!isReady || isLoading) return;
    const passwordExpired = NavigationService.getParam(props, 'passwordExpired', false);
    dispatch(changePassword(password, passwordExpired, NavigationService.getParam(props, 'nextScreens')));
  };

  return (
    <TRLoginPage showBackButton={false}>
      <LoginCard entrance="none" testID="password-change-page">
        <TRStyledText type="lBold" align="center" role="heading">
          {t('password_change')}
        </TRStyledText>
        {error !== '' && (
          <Entrance kind="fade" duration={ERROR_DURATION}>
            <LoginError text={error} testID="password-change-error-text" />
          </Entrance>
        )}
        <Form onSubmit={submit} username={username}>
          <TRIconInput
            {...FIELD}
            editable={!isLoading}
            onChangeText={setPassword}
            onSubmitEditing={() => confirmationField.current?.focus()}
            placeholder={t('password')}
            returnKeyType="next"
            submitBehavior="submit"
            testID="password-change-password-input"
            value={password}
          />
          <TRIconInput
            {...FIELD}
            editable={!isLoading}
            ref={confirmationField}
            onChangeText={setConfirmation}
            onSubmitEditing={submit}
            placeholder={t('confirm_password')}
            returnKeyType="done"
            testID="password-change-confirmation-input"
            value={confirmation}
          />
          <TRButton
            disabled={!isReady}
            isLoading={isLoading}
            onPress={submit}
            style={Metrics.LOGIN_INPUT_WIDTH}
            testID="password-change-button"
            text={t('change_my_password')}
          />
        </Form>
      </LoginCard>
    </TRLoginPage>
  );
}
