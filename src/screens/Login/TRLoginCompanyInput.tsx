import { useEffect, useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { TRButton } from '@/components/buttons/TRButton/TRButton';
import { TRIconInput } from '@/components/fields/TRIconInput/TRIconInput';
import { t } from '@/i18n/i18n';
import { validateSubdomain } from '@/modules/authentication/actions';
import { FLAGS } from '@/modules/authentication/constants';
import { createFlagSelector, useLocalFlag } from '@/modules/flags/selectors';
import { useKeyboard } from '@/platform/keyboard';
import { AppStorage } from '@/services/AppStorage';
import { Metrics } from '@/theme/Metrics';
import { withoutProtocol } from '@/utils/companyAddress';
import { LAST_TYPED_COMPANY } from './constants';
import { Form } from './Form';
import { LoginCard } from './LoginCard';
import { LoginError } from './LoginError';
import { QRCodeButton } from './QRCodeButton';
import { TRLoginWaiting } from './TRLoginWaiting';

const errorSelector = createFlagSelector<string>(FLAGS.VALIDATE_SUBDOMAIN_ERROR, '');

/** Asks for the company's platform, and offers the one of the last time. */
export function TRLoginCompanyInput() {
  const dispatch = useDispatch();
  const isLoading = useLocalFlag(FLAGS.VALIDATE_SUBDOMAIN_LOADING);
  const error = useSelector(errorSelector);
  const { closeKeyboard } = useKeyboard();
  const [company, setCompany] = useState('');

  useEffect(() => {
    // Whoever types before it is there knows better.
    AppStorage.getItem(LAST_TYPED_COMPANY).then((last) => setCompany((typed) => typed || (last ?? '')));
  }, []);

  const submit = () => {
    console.log('User validated company', company);
    closeKeyboard();
    void AppStorage.storeItem(LAST_TYPED_COMPANY, company);
    dispatch(validateSubdomain(withoutProtocol(company)));
  };

  if (isLoading) return <TRLoginWaiting />;
  return (
    <LoginCard testID="login-page-company">
      {error !== '' && <LoginError text={error} testID="login-page-company-error-text" />}
      <Form onSubmit={submit}>
        <TRIconInput
          autoCapitalize="none"
          autoCorrect={false}
          forceLTR
          iconName="fa-solid fa-globe"
          keyboardType="url"
          onChangeText={setCompany}
          onSubmitEditing={submit}
          placeholder={t('company_question_platform')}
          returnKeyType="done"
          style={Metrics.LOGIN_INPUT_WIDTH}
          testID="login-page-company-input"
          value={company}
        />
        <TRButton
          disabled={company.trim() === ''}
          onPress={submit}
          style={Metrics.LOGIN_INPUT_WIDTH}
          testID="login-page-company-validate-button"
          text={t('validate')}
        />
      </Form>
      <QRCodeButton />
    </LoginCard>
  );
}
