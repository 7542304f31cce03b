import { useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { TRButton } from '@/components/buttons/TRButton/TRButton';
import { type Errors, withoutErrors } from '@/components/fields/FormRow/errors';
import { FormRow } from '@/components/fields/FormRow/FormRow';
import { TRIconInput, type TRIconInputHandle } from '@/components/fields/TRIconInput/TRIconInput';
import { useAppEvent } from '@/components/hooks/useAppEvent';
import { TRKeyboardAvoidingScrollView } from '@/components/lists/TRKeyboardAvoidingScrollView/TRKeyboardAvoidingScrollView';
import { Dialog } from '@/components/overlays/Dialog/Dialog';
import { t } from '@/i18n/i18n';
import type { PasswordForm } from '@/modules/profile/types';
import { useKeyboard } from '@/platform/keyboard';
import { EVENTS } from '@/services/EventBus';
import { Metrics } from '@/theme/Metrics';
import { type PasswordType, validatePasswords } from '@/utils/passwords';

interface TRProfileChangePasswordProps {
  showChangePasswordModal: boolean;
  onDismissPasswordModal: () => void;
  passwordType: PasswordType;
  passwordMinLength: number;
  /** 0 is no limit. */
  passwordRepeatedCharLimit: number;
  updatePassword: (form: PasswordForm) => void;
  isLoading: boolean;
}

const EMPTY = { existingPassword: '', password: '', confirmPassword: '' };

type Field = keyof typeof EMPTY;

const FIELDS = [
  { name: 'existingPassword', label: 'existing_password', autoComplete: 'current-password' },
  { name: 'password', label: 'new_password', autoComplete: 'new-password' },
  { name: 'confirmPassword', label: 'confirm_new_password', autoComplete: 'new-password' },
] as const;

/** They are judged together. */
const NEW: Field[] = ['password', 'confirmPassword'];

const findMissing = (form: typeof EMPTY): Errors =>
  Object.fromEntries(
    Object.entries(form).flatMap(([name, value]) => (value.trim() ? [] : [[name, t('register_form.field_required')]])),
  );

export function TRProfileChangePassword({
  showChangePasswordModal,
  onDismissPasswordModal,
  passwordType,
  passwordMinLength,
  passwordRepeatedCharLimit,
  updatePassword,
  isLoading,
}: TRProfileChangePasswordProps) {
  const { closeKeyboard } = useKeyboard();
  const [form, setForm] = useState(EMPTY);
  const [errors, setErrors] = useState<Errors>({});
  // The platform knows whether the existing password is right: until the next change that field stays marked.
  const [isRefused, setRefused] = useState(false);
  const inputs = useRef<Partial<Record<Field, TRIconInputHandle | null>>>({});

  const close = () => {
    closeKeyboard();
    setForm(EMPTY);
    setErrors({});
    setRefused(false);
    onDismissPasswordModal();
  };
  useAppEvent(EVENTS.HIDE_CHANGE_PASSWORD_DIALOG, () => showChangePasswordModal && close());
  useAppEvent(EVENTS.INCORRECT_PASSWORD, () => showChangePasswordModal && setRefused(true));

  const change = (name: Field, text: string) => {
    const changed = { ...form, [name]: text };
    setForm(changed);
    if (name === 'existingPassword') {
      setRefused(false);
      setErrors(withoutErrors(errors, [name]));
      return;
    }
    const { password, confirmPassword } = changed;
    setErrors({
      ...withoutErrors(errors, NEW),
      ...validatePasswords(password, confirmPassword, passwordType, passwordMinLength, passwordRepeatedCharLimit),
    });
  };

  const submit = () => {
    if (isLoading) return;
    const found = { ...errors, ...findMissing(form) };
    setErrors(found);
    if (Object.keys(found).length > 0) return;
    closeKeyboard();
    const { existingPassword, password, confirmPassword } = form;
    updatePassword({ password, confirmpassword: confirmPassword, existingpassword: existingPassword });
  };
  const enterNext = (index: number) => {
    const next = FIELDS[index + 1];
    if (next) inputs.current[next.name]?.focus();
    else submit();
  };

  return (
    <Dialog
      show={showChangePasswordModal}
      title={t('change_password')}
      onRequestClose={close}
      withScrollView={false}
      removeFlex
      FooterComponent={<TRButton text={t('apply')} isLoading={isLoading} onPress={submit} testID="apply-password" />}
      testID="change-password-dialog"
    >
      <TRKeyboardAvoidingScrollView style={styles.column}>
        {FIELDS.map(({ name, label, autoComplete }, index) => (
          <FormRow key={name} error={errors[name]}>
            <TRIconInput
              ref={(input) => {
                inputs.current[name] = input;
              }}
              autoComplete={autoComplete}
              // What is on its way can no longer be changed.
              editable={!isLoading}
              hasError={Boolean(errors[name]) || (name === 'existingPassword' && isRefused)}
              iconName="fa-solid fa-lock-keyhole"
              label={`${t(label)} *`}
              onChangeText={(text) => change(name, text)}
              onSubmitEditing={() => enterNext(index)}
              returnKeyType="next"
              secureTextEntry
              submitBehavior="submit"
              testID={`change-password-${name}`}
              value={form[name]}
            />
          </FormRow>
        ))}
      </TRKeyboardAvoidingScrollView>
    </Dialog>
  );
}

const styles = StyleSheet.create({
  column: { alignItems: 'center', gap: Metrics.GRIDx3, paddingVertical: Metrics.PAGE_PADDING },
});
