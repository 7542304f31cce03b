import { type ReactNode, type RefObject, useRef } from 'react';
import { StyleSheet, type TextInput, View } from 'react-native';
import { useSelector } from 'react-redux';
import { FadeIn } from '@/components/basics/FadeIn/FadeIn';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRFormInput } from '@/components/fields/TRFormInput/TRFormInput';
import { TRIconInput, type TRIconInputHandle } from '@/components/fields/TRIconInput/TRIconInput';
import { TRPicker } from '@/components/fields/TRPicker/TRPicker';
import type { TRPickerHandle } from '@/components/fields/TRPicker/types';
import { TRKeyboardAvoidingScrollView } from '@/components/lists/TRKeyboardAvoidingScrollView/TRKeyboardAvoidingScrollView';
import { t } from '@/i18n/i18n';
import { languagesDropDownGenerator } from '@/modules/profile/formFields';
import { useKeyboard } from '@/platform/keyboard';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { Agreement } from './Agreement';
import { CustomField } from './CustomField';
import type { Errors, SignUpField, Values } from './signUpErrors';

interface SignUpFormProps {
  fields: SignUpField[];
  values: Values;
  errors: Errors;
  onChange: (name: string, value: string | Date) => void;
  onSubmit: () => void;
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

const toText = (value: string | Date | undefined): string => (typeof value === 'string' ? value : '');
const focusOn = (field: RefObject<{ focus: () => void } | null>) => () => field.current?.focus();

export function SignUpForm({ fields, values, errors, onChange, onSubmit }: SignUpFormProps) {
  const languages = useSelector(languagesSelector);
  const { isKeyboardOpened } = useKeyboard();
  const password = useRef<TRIconInputHandle>(null);
  const confirmation = useRef<TRIconInputHandle>(null);
  const firstName = useRef<TextInput>(null);
  const lastName = useRef<TextInput>(null);
  const language = useRef<TRPickerHandle>(null);

  const bind = (name: string) => ({
    hasError: Boolean(errors[name]),
    onChangeText: (text: string) => onChange(name, text),
    value: toText(values[name]),
  });
  return (
    <>
      <TRKeyboardAvoidingScrollView scrollViewProps={{ testID: 'registration-page-scroll-view' }} style={styles.column}>
        <Row error={errors.email}>
          <TRFormInput
            {...NEXT}
            {...bind('email')}
            autoCapitalize="none"
            autoComplete="username"
            inputMode="email"
            label={`${t('email_address')} *`}
            onSubmitEditing={focusOn(password)}
            testID="registration-page-email"
          />
        </Row>
        <Row error={errors.password}>
          <TRIconInput
            {...PASSWORD}
            {...bind('password')}
            ref={password}
            label={`${t('password')} *`}
            onSubmitEditing={focusOn(confirmation)}
            testID="registration-page-password"
          />
        </Row>
        <Row error={errors.confirmPassword}>
          <TRIconInput
            {...PASSWORD}
            {...bind('confirmPassword')}
            ref={confirmation}
            label={`${t('confirm_password')} *`}
            onSubmitEditing={focusOn(firstName)}
            testID="registration-page-confirm-password"
          />
        </Row>
        <Row error={errors.firstName}>
          <TRFormInput
            {...NEXT}
            {...bind('firstName')}
            ref={firstName}
            autoCapitalize="words"
            autoComplete="given-name"
            label={`${t('first_name')} *`}
            onSubmitEditing={focusOn(lastName)}
            testID="registration-page-first-name"
          />
        </Row>
        <Row error={errors.lastName}>
          <TRFormInput
            {...NEXT}
            {...bind('lastName')}
            ref={lastName}
            autoCapitalize="words"
            autoComplete="family-name"
            label={`${t('last_name')} *`}
            onSubmitEditing={() => language.current?.display()}
            testID="registration-page-last-name"
          />
        </Row>
        <Row error={errors.language} testID="registration-page-picker">
          <TRPicker
            ref={language}
            hasError={Boolean(errors.language)}
            items={languages}
            label={`${t('language')} *`}
            onValueChange={(id) => onChange('language', id)}
            selectedValue={toText(values.language)}
          />
        </Row>
        {fields.map((field) => (
          <Row key={field.value} error={errors[field.value]}>
            <CustomField
              field={field}
              hasError={Boolean(errors[field.value])}
              onChange={(value) => onChange(field.value, value)}
              value={values[field.value]}
            />
          </Row>
        ))}
      </TRKeyboardAvoidingScrollView>
      {!isKeyboardOpened && <Agreement onSubmit={onSubmit} />}
    </>
  );
}

interface RowProps {
  error: string | undefined;
  testID?: string;
  children: ReactNode;
}

const Row = ({ error, testID, children }: RowProps) => (
  <View style={Metrics.LOGIN_INPUT_WIDTH} testID={testID}>
    {children}
    {error && (
      <FadeIn duration={500}>
        <TRStyledText type="s" color={defaultColors.toast.danger} role="alert">
          {error}
        </TRStyledText>
      </FadeIn>
    )}
  </View>
);

const styles = StyleSheet.create({
  column: { alignItems: 'center', gap: Metrics.GRIDx3, paddingVertical: Metrics.PAGE_PADDING },
});
