import { useRef } from 'react';
import { StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import type { Errors } from '@/components/fields/FormRow/errors';
import { FormRow } from '@/components/fields/FormRow/FormRow';
import { useFields } from '@/components/fields/FormRow/useFields';
import { CustomField } from '@/components/fields/TRCustomField/CustomField';
import { TRFormInput } from '@/components/fields/TRFormInput/TRFormInput';
import { TRIconInput } from '@/components/fields/TRIconInput/TRIconInput';
import { TRPicker } from '@/components/fields/TRPicker/TRPicker';
import type { TRPickerHandle } from '@/components/fields/TRPicker/types';
import { TRKeyboardAvoidingScrollView } from '@/components/lists/TRKeyboardAvoidingScrollView/TRKeyboardAvoidingScrollView';
import { t } from '@/i18n/i18n';
import { languagesDropDownGenerator } from '@/modules/profile/formFields';
import { useKeyboard } from '@/platform/keyboard';
import { Metrics } from '@/theme/Metrics';
import { Agreement } from './Agreement';
import type { SignUpField, Values } from './signUpErrors';

interface SignUpFormProps {
  fields: SignUpField[];
  values: Values;
  errors: Errors;
  onChange: (name: string, value: string | Date) => void;
  /** Tells what keeps the form from being sent. */
  onSubmit: () => Errors;
}

const languagesSelector = languagesDropDownGenerator(true, true, true);

const NEXT = { autoCorrect: false, returnKeyType: 'next', submitBehavior: 'submit' } as const;
const PASSWORD = {
  ...NEXT,
  autoCapitalize: 'none',
  autoComplete: 'new-password',
  iconName: 'fa-solid fa-lock-keyhole',
  secureTextEntry: true,
} as const;

/** From the first to the last. What the company asks comes after them. */
const NAMES = ['email', 'password', 'confirmPassword', 'firstName', 'lastName', 'language'];

const toText = (value: string | Date | undefined): string => (typeof value === 'string' ? value : '');

export function SignUpForm({ fields, values, errors, onChange, onSubmit }: SignUpFormProps) {
  const languages = useSelector(languagesSelector);
  const { isKeyboardOpened } = useKeyboard();
  const { formRef, inputRef, rowProps, enter, show } = useFields();
  const language = useRef<TRPickerHandle>(null);

  const submit = () => {
    const found = onSubmit();
    const first = [...NAMES, ...fields.map(({ value }) => value)].find((name) => found[name]);
    if (first) show(first);
  };
  const bind = (name: string) => ({
    ref: inputRef(name),
    hasError: Boolean(errors[name]),
    onChangeText: (text: string) => onChange(name, text),
    value: toText(values[name]),
  });
  return (
    <>
      <TRKeyboardAvoidingScrollView
        scrollViewProps={{ ref: formRef, testID: 'registration-page-scroll-view' }}
        style={styles.column}
      >
        <FormRow {...rowProps('email')} error={errors.email}>
          <TRFormInput
            {...NEXT}
            {...bind('email')}
            autoCapitalize="none"
            autoComplete="username"
            inputMode="email"
            label={`${t('email_address')} *`}
            onSubmitEditing={() => enter('password')}
            testID="registration-page-email"
          />
        </FormRow>
        <FormRow {...rowProps('password')} error={errors.password}>
          <TRIconInput
            {...PASSWORD}
            {...bind('password')}
            label={`${t('password')} *`}
            onSubmitEditing={() => enter('confirmPassword')}
            testID="registration-page-password"
          />
        </FormRow>
        <FormRow {...rowProps('confirmPassword')} error={errors.confirmPassword}>
          <TRIconInput
            {...PASSWORD}
            {...bind('confirmPassword')}
            label={`${t('confirm_password')} *`}
            onSubmitEditing={() => enter('firstName')}
            testID="registration-page-confirm-password"
          />
        </FormRow>
        <FormRow {...rowProps('firstName')} error={errors.firstName}>
          <TRFormInput
            {...NEXT}
            {...bind('firstName')}
            autoCapitalize="words"
            autoComplete="given-name"
            label={`${t('first_name')} *`}
            onSubmitEditing={() => enter('lastName')}
            testID="registration-page-first-name"
          />
        </FormRow>
        <FormRow {...rowProps('lastName')} error={errors.lastName}>
          <TRFormInput
            {...NEXT}
            {...bind('lastName')}
            autoCapitalize="words"
            autoComplete="family-name"
            label={`${t('last_name')} *`}
            onSubmitEditing={() => language.current?.display()}
            testID="registration-page-last-name"
          />
        </FormRow>
        <FormRow {...rowProps('language')} error={errors.language} testID="registration-page-picker">
          <TRPicker
            ref={language}
            hasError={Boolean(errors.language)}
            items={languages}
            label={`${t('language')} *`}
            onValueChange={(id) => onChange('language', id)}
            selectedValue={toText(values.language)}
          />
        </FormRow>
        {fields.map((field) => (
          <FormRow key={field.value} {...rowProps(field.value)} error={errors[field.value]}>
            <CustomField
              ref={inputRef(field.value)}
              field={field}
              hasError={Boolean(errors[field.value])}
              onChange={(value) => onChange(field.value, value)}
              testID={`registration-page-custom-field-${field.label}`}
              value={values[field.value]}
            />
          </FormRow>
        ))}
      </TRKeyboardAvoidingScrollView>
      {!isKeyboardOpened && <Agreement onSubmit={submit} />}
    </>
  );
}

const styles = StyleSheet.create({
  column: { alignItems: 'center', gap: Metrics.GRIDx3, paddingVertical: Metrics.PAGE_PADDING },
});
