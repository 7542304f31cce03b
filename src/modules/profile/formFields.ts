import { createSelector } from '@reduxjs/toolkit';
import { t } from '@/i18n/i18n';
import { customFieldsSelector, languagesSelector } from '@/modules/settings/selectors';
import type { CustomField } from '@/modules/settings/types';
import { GlobalDateFormats, TimeHelper } from '@/utils/TimeHelper';
import { customUserInfoFieldSelector } from './selectors';
import type { UserCustomField } from './types';

interface Option {
  value: string;
  label: string;
}

/** A custom field as forms show it. The first option chooses nothing. */
const toFormField = ([id, field]: [string, CustomField]) => ({
  value: id,
  type: field.type,
  label: field.isRequired ? `${field.label} *` : field.label,
  isRequired: field.isRequired,
  options: [
    { value: '', label: field.label },
    ...Object.entries(field.options).map(([value, { label }]): Option => ({ value, label })),
  ],
});

const toShownValue = ({ type, valueSelected }: UserCustomField) =>
  type === 'date' ? TimeHelper.formatDate(valueSelected, GlobalDateFormats.mysql) : valueSelected;

/** The same for somebody who only reads it. */
export const toReadableValue = ({ type, valueSelected }: Pick<UserCustomField, 'type' | 'valueSelected'>): string =>
  type === 'date' ? TimeHelper.formatDate(valueSelected, t('date_day_format')) : String(valueSelected ?? '');

/** Those of the account, with the user's answers. Each screen makes a selector of its own. */
export const customFieldsGenerator = () =>
  createSelector(customUserInfoFieldSelector, (fields) =>
    Object.entries(fields).map(([id, field]) => ({ ...toFormField([id, field]), valueSelected: toShownValue(field) })),
  );

/** Those that the company asks for at the sign-up. */
export const authCustomFieldsSelector = createSelector(customFieldsSelector, (fields) =>
  Object.entries(fields ?? {}).map(toFormField),
);

/** The languages to choose from. Each screen makes a selector of its own. */
export const languagesDropDownGenerator = (withEmpty: boolean, useNativeName: boolean, useKey: boolean) =>
  createSelector(languagesSelector, (languages): Option[] => {
    const options = Object.entries(languages ?? {}).map(([id, { value, label, nativeName }]) => ({
      value: useKey ? id : value,
      label: useNativeName ? nativeName : label,
    }));
    options.sort((a, b) => a.label.localeCompare(b.label));
    return withEmpty ? [{ value: '', label: t('language') }, ...options] : options;
  });
