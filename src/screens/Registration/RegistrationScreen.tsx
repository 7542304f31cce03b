import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { type Errors, withoutErrors } from '@/components/fields/FormRow/errors';
import { useOpening } from '@/components/hooks/useOpening';
import { FirstLoadFailure } from '@/components/status/LoadFailure/FirstLoadFailure';
import { registerUser } from '@/modules/authentication/actions';
import { FLAGS } from '@/modules/authentication/constants';
import { passwordMinLengthSelector, passwordTypeSelector } from '@/modules/authentication/selectors/policy';
import { fetchCompanyInfoSettings } from '@/modules/companyinfos/actions';
import { FLAGS as COMPANY_FLAGS } from '@/modules/companyinfos/constants';
import { useLocalFlag } from '@/modules/flags/selectors';
import { authCustomFieldsSelector } from '@/modules/profile/formFields';
import { isSignUpIncompleteSelector } from '@/modules/settings/selectors';
import { defaultColors } from '@/theme/colors';
import { validatePasswords } from '@/utils/passwords';
import { SignUpForm } from './SignUpForm';
import { findErrors, trimCompared, type Values } from './signUpErrors';

const PASSWORDS = ['password', 'confirmPassword'];

/** The route "Registration": somebody new makes an account. */
export function RegistrationScreen() {
  const dispatch = useDispatch();
  const fields = useSelector(authCustomFieldsSelector);
  const minLength = useSelector(passwordMinLengthSelector);
  const passwordType = useSelector(passwordTypeSelector);
  const isSending = useLocalFlag(FLAGS.REGISTER_USER_LOADING);
  const isFetching = useLocalFlag(COMPANY_FLAGS.FETCH_COMPANY_SETTINGS_LOADING);
  const isError = useLocalFlag(COMPANY_FLAGS.FETCH_COMPANY_SETTINGS_ERROR);
  const isIncomplete = useSelector(isSignUpIncompleteSelector);
  // Kept here, where they outlive the form: it goes while something is loaded.
  const [values, setValues] = useState<Values>({});
  const [errors, setErrors] = useState<Errors>({});

  const fetchSettings = () => dispatch(fetchCompanyInfoSettings());
  useOpening(fetchSettings);

  const change = (name: string, value: string | Date) => {
    const changed = { ...values, [name]: value };
    setValues(changed);
    if (!PASSWORDS.includes(name)) {
      setErrors(withoutErrors(errors, [name]));
      return;
    }
    const [password = '', confirmation = ''] = PASSWORDS.map((field) => changed[field] && String(changed[field]));
    setErrors({
      ...withoutErrors(errors, PASSWORDS),
      ...validatePasswords(password, confirmation, passwordType, minLength),
    });
  };
  const submit = () => {
    const trimmed = trimCompared(values, fields);
    const found = { ...errors, ...findErrors(trimmed, fields) };
    setErrors(found);
    if (Object.keys(found).length > 0) return found;
    const form = Object.fromEntries(Object.entries(trimmed).map(([name, value]) => [name.toLowerCase(), value]));
    dispatch(registerUser(form));
    return found;
  };

  if (isSending || isFetching) return <TRLoader />;
  if (isError || isIncomplete) return <FirstLoadFailure onRetry={fetchSettings} />;
  return (
    <View style={styles.page} testID="registration-page-main-container">
      <SignUpForm fields={fields} values={values} errors={errors} onChange={change} onSubmit={submit} />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: defaultColors.foundations.white } });
