import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { TRButton } from '@/components/buttons/TRButton/TRButton';
import { TRIconInput, type TRIconInputHandle } from '@/components/fields/TRIconInput/TRIconInput';
import { t } from '@/i18n/i18n';
import { logInByForm } from '@/modules/authentication/actions';
import { AuthMethods, FLAGS } from '@/modules/authentication/constants';
import { User } from '@/modules/authentication/User';
import { useCustomization } from '@/modules/customization/selectors';
import { storeFlag } from '@/modules/flags/actions';
import { createFlagSelector, useLocalFlag } from '@/modules/flags/selectors';
import { focus } from '@/platform/focus';
import { useKeyboard } from '@/platform/keyboard';
import { AppStorage } from '@/services/AppStorage';
import { KeychainHelper } from '@/services/KeychainHelper';
import { Metrics } from '@/theme/Metrics';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { evenOutTyping } from '@/utils/typedText';
import { LAST_TYPED_COMPANY } from './constants';
import { Form } from './Form';
import { LoginCard } from './LoginCard';
import { LoginError } from './LoginError';
import { SignUp } from './SignUp';
import { TRLoginWaiting } from './TRLoginWaiting';

const EMPTY = { login: '', password: '', twofa: '' };

const errorSelector = createFlagSelector<string>(FLAGS.CLASSIC_LOGIN_ERROR, '');

const goToForgottenPassword = () => NavigationService.navigate('ForgottenPassword', {});

async function findSavedCredentials() {
  const company = await AppStorage.getItem(LAST_TYPED_COMPANY);
  if (!company || !(await KeychainHelper.hasCredentials(company))) return undefined;
  return KeychainHelper.getCredentials(company);
}

/** User name and password and, where the company asks for it, the code of a second factor. */
export function TRLoginClassicAuth({ displayHelpPopup }: { displayHelpPopup: () => void }) {
  const dispatch = useDispatch();
  const { helpPopupMessage } = useCustomization();
  const { closeKeyboard } = useKeyboard();
  const isWaiting = useLocalFlag(FLAGS.CLASSIC_LOGIN_LOADING);
  const error = useSelector(errorSelector);
  const [isTwofa] = useState(() => User.allowed_auths.includes(AuthMethods.TWO_AUTH));
  const [values, setValues] = useState(EMPTY);
  const passwordField = useRef<TRIconInputHandle>(null);
  const codeField = useRef<TRIconInputHandle>(null);
  const errorBox = useRef<View>(null);

  const change = (name: keyof typeof EMPTY) => (text: string) => setValues((former) => ({ ...former, [name]: text }));

  const submit = ({ login, password, twofa } = values) => {
    closeKeyboard();
    dispatch(logInByForm(login, password, isTwofa ? evenOutTyping(twofa).replace(/[\s\p{Pd}]/gu, '') : undefined));
  };

  const submitSaved = useEffectEvent((saved: Pick<typeof EMPTY, 'login' | 'password'>) => {
    // Whoever has begun to type wants something else.
    if (values !== EMPTY) return;
    setValues({ ...EMPTY, ...saved });
    submit({ ...EMPTY, ...saved });
  });

  useEffect(() => {
    let isShown = true;
    findSavedCredentials().then((saved) => {
      if (saved && isShown) submitSaved({ login: saved.username, password: saved.password });
    });
    return () => {
      isShown = false;
      // The next form begins without this one's message.
      dispatch(storeFlag(FLAGS.CLASSIC_LOGIN_ERROR, ''));
    };
  }, [dispatch]);

  // The form had made room for the sign of waiting, and whoever was in it goes on from here.
  const isRefused = !isWaiting && error !== '';
  useEffect(() => {
    if (isRefused) focus.enter(errorBox);
  }, [isRefused]);

  if (isWaiting) return <TRLoginWaiting label={t('connection')} />;

  const isComplete = Boolean(values.login.trim() && values.password.trim() && (!isTwofa || values.twofa));
  return (
    <LoginCard
      entrance="rise"
      duration={Metrics.AUTHS_BUTTONS_ANIMATION_DURATION}
      testID="login-page-classic-auth-screen"
    >
      {isRefused && (
        <View ref={errorBox}>
          <LoginError text={error} testID="login-page-classic-auth-error-text" />
        </View>
      )}
      <Form onSubmit={submit}>
        <TRIconInput
          {...PLAIN}
          autoComplete="username"
          iconName="fa-solid fa-user"
          keyboardType="email-address"
          onChangeText={change('login')}
          onSubmitEditing={() => passwordField.current?.focus()}
          placeholder={t('login')}
          returnKeyType="next"
          submitBehavior="submit"
          testID="login-page-classic-auth-user-input"
          value={values.login}
        />
        <TRIconInput
          {...PLAIN}
          ref={passwordField}
          autoComplete="current-password"
          iconName="fa-solid fa-lock-keyhole"
          onChangeText={change('password')}
          onSubmitEditing={() => (isTwofa ? codeField.current?.focus() : submit())}
          placeholder={t('password')}
          returnKeyType={isTwofa ? 'next' : 'done'}
          secureTextEntry
          submitBehavior="submit"
          testID="login-page-classic-auth-password-input"
          value={values.password}
        />
        {isTwofa && (
          <TRIconInput
            {...PLAIN}
            ref={codeField}
            autoComplete="one-time-code"
            iconName="fa-solid fa-key"
            keyboardType="number-pad"
            onChangeText={change('twofa')}
            onSubmitEditing={() => submit()}
            placeholder={t('twofa_code')}
            returnKeyType="done"
            testID="login-page-classic-auth-code-input"
            value={values.twofa}
          />
        )}
        <TRButton
          disabled={!isComplete}
          onPress={() => submit()}
          style={Metrics.LOGIN_INPUT_WIDTH}
          testID="login-page-classic-auth-validate-button"
          text={t('connection')}
        />
      </Form>
      {helpPopupMessage !== '' && (
        <TRTouchableOpacity role="button" onPress={displayHelpPopup} testID="login-help-text">
          <TRStyledText type="bold">{t('need_help')}</TRStyledText>
        </TRTouchableOpacity>
      )}
      <TRTouchableOpacity
        role="link"
        onPress={goToForgottenPassword}
        testID="login-page-classic-auth-forgotten-password"
      >
        <TRStyledText align="center" numberOfLines={2}>
          {t('forgotten_password')}
        </TRStyledText>
      </TRTouchableOpacity>
      <SignUp />
    </LoginCard>
  );
}

const PLAIN = { autoCapitalize: 'none', autoCorrect: false, style: Metrics.LOGIN_INPUT_WIDTH } as const;
