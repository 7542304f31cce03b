import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { TRSeparator } from '@/components/basics/TRSeparator/TRSeparator';
import { TRButton } from '@/components/buttons/TRButton/TRButton';
import { type Errors, withoutErrors } from '@/components/fields/FormRow/errors';
import { FormRow } from '@/components/fields/FormRow/FormRow';
import { useFields } from '@/components/fields/FormRow/useFields';
import { CustomField } from '@/components/fields/TRCustomField/CustomField';
import { TRFormInput } from '@/components/fields/TRFormInput/TRFormInput';
import { TRFormTextarea } from '@/components/fields/TRFormTextarea/TRFormTextarea';
import { TRPicker } from '@/components/fields/TRPicker/TRPicker';
import { TRKeyboardAvoidingScrollView } from '@/components/lists/TRKeyboardAvoidingScrollView/TRKeyboardAvoidingScrollView';
import { Dialog } from '@/components/overlays/Dialog/Dialog';
import { t } from '@/i18n/i18n';
import type { UserForm } from '@/modules/profile/types';
import type { UserTexts } from '@/modules/profile/userFields';
import { ToastsService } from '@/services/toasts/ToastsService';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { type Changes, findErrors, getAnswer, type ProfileField, toUserForm } from './profileForm';

interface TRProfileUpdateProfileProps {
  user: UserTexts;
  customFields: ProfileField[];
  timeZones: string[];
  /** The company's decision. Without it only the time zone can be changed. */
  allowPersonalDataEditing: boolean;
  isConnected: boolean;
  /** To begin with. */
  changes: Changes;
  onDismiss: () => void;
  /** Closes the form as well. The changes are for its next opening, should the platform not take them. */
  updateUser: (form: UserForm, changes: Changes) => void;
}

/** Above the time zone. The last one leads nowhere: nobody but the user opens a system's list. */
const INPUTS = [
  { name: 'email', label: 'email_address', next: 'firstname', autoCapitalize: 'none', autoComplete: 'email' },
  { name: 'firstname', label: 'first_name', next: 'lastname', autoCapitalize: 'words', autoComplete: 'given-name' },
  { name: 'lastname', label: 'last_name', next: 'phonenumber', autoCapitalize: 'words', autoComplete: 'family-name' },
  { name: 'phonenumber', label: 'phone', next: undefined, autoCapitalize: undefined, autoComplete: 'tel' },
] as const;

const LONGEST_BIOGRAPHY = 256;

export function TRProfileUpdateProfile({
  user,
  customFields,
  timeZones,
  allowPersonalDataEditing: canEdit,
  isConnected,
  changes,
  onDismiss,
  updateUser,
}: TRProfileUpdateProfileProps) {
  const [typed, setTyped] = useState(changes.typed);
  const [answers, setAnswers] = useState(changes.answers);
  const [errors, setErrors] = useState<Errors>({});
  const { formRef, inputRef, rowProps, enter, show } = useFields();
  const shown = { ...user, ...typed };
  const isChanged = Object.keys({ ...typed, ...answers }).length > 0;

  const change = (name: keyof UserTexts, text: string) => {
    setTyped({ ...typed, [name]: text });
    setErrors(withoutErrors(errors, [name]));
  };
  const answer = (id: string, value: string | Date) => {
    setAnswers({ ...answers, [id]: value });
    setErrors(withoutErrors(errors, [id]));
  };
  const submit = () => {
    const found = findErrors(shown, customFields, answers, canEdit);
    setErrors(found);
    const [first] = [...customFields.map(({ value }) => value), ...Object.keys(found)].filter((name) => found[name]);
    if (first) {
      show(first);
      return;
    }
    if (!isConnected) {
      ToastsService.showError(t('no_connection'));
      return;
    }
    updateUser(toUserForm(shown, customFields, answers), { typed, answers });
  };

  const bind = (name: keyof UserTexts) => ({
    editable: canEdit,
    onChangeText: (text: string) => change(name, text),
    ref: inputRef(name),
    selectTextOnFocus: canEdit,
    testID: `update-profile-${name}`,
    value: shown[name],
  });
  return (
    <Dialog
      show
      title={t('profile')}
      textAlignCenter
      onRequestClose={onDismiss}
      withScrollView={false}
      FooterComponent={
        <TRButton text={t('apply')} disabled={!isChanged} onPress={submit} testID="update-profile-apply" />
      }
      testID="update-profile-dialog"
    >
      <TRKeyboardAvoidingScrollView scrollViewProps={{ ref: formRef }} style={styles.column}>
        {INPUTS.map(({ name, label, next, ...input }) => (
          <FormRow key={name} {...rowProps(name)} error={errors[name]}>
            <TRFormInput
              {...input}
              {...bind(name)}
              autoCorrect={false}
              hasError={Boolean(errors[name])}
              label={t(label)}
              onSubmitEditing={() => next && enter(next)}
              returnKeyType="next"
              submitBehavior="submit"
            />
          </FormRow>
        ))}
        <FormRow {...rowProps('timezone')} error={errors.timezone} testID="update-profile-timezone">
          <TRPicker
            hasError={Boolean(errors.timezone)}
            items={timeZones.map((name) => ({ label: name, value: name }))}
            label={`${t('timezone')} *`}
            onValueChange={(name) => change('timezone', name)}
            selectedValue={shown.timezone}
          />
        </FormRow>
        <FormRow {...rowProps('description')} error={errors.description}>
          <TRFormTextarea {...bind('description')} label={t('biography')} maxLength={LONGEST_BIOGRAPHY} />
        </FormRow>
        {customFields.length > 0 && (
          <TRSeparator height={1} color={defaultColors.foundations.outlineCards} style={styles.divider} />
        )}
        {customFields.map((field) => (
          <FormRow key={field.value} {...rowProps(field.value)} error={errors[field.value]}>
            <CustomField
              ref={inputRef(field.value)}
              disabled={!canEdit}
              field={field}
              hasError={Boolean(errors[field.value])}
              onChange={(value) => answer(field.value, value)}
              testID={`update-profile-${field.value}`}
              value={getAnswer(field, answers)}
            />
          </FormRow>
        ))}
      </TRKeyboardAvoidingScrollView>
    </Dialog>
  );
}

const styles = StyleSheet.create({
  column: { alignItems: 'center', gap: Metrics.GRIDx3, paddingVertical: Metrics.PAGE_PADDING },
  divider: { alignSelf: 'stretch' },
});
