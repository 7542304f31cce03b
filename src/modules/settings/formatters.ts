import type { CustomFields, Languages } from './types';

export interface LanguageAnswer {
  id: number | string;
  traduce?: string | null;
  culture?: string | null;
  fullname?: string | null;
}

export interface CustomFieldAnswer {
  customfieldId: number | string;
  customfieldType?: string | null;
  customfieldLabel?: string | null;
  customfieldMandatory?: unknown;
  customfieldchoices?: ChoiceAnswer[] | null;
}

interface ChoiceAnswer {
  customfieldchoiceId: number | string;
  customfieldchoiceLabel?: string | null;
  customfieldchoiceDisabled?: unknown;
}

export function formatLanguages(list?: LanguageAnswer[] | null): Languages {
  if (!list?.length) return [];
  return Object.fromEntries(
    list.map(({ id, traduce, culture, fullname }) => [
      id,
      { label: traduce ?? '', value: culture ?? '', nativeName: fullname ?? '' },
    ]),
  );
}

const formatChoices = (choices?: ChoiceAnswer[] | null) =>
  Object.fromEntries(
    (choices ?? [])
      .filter(({ customfieldchoiceDisabled }) => !customfieldchoiceDisabled)
      .map(({ customfieldchoiceId, customfieldchoiceLabel }) => [
        customfieldchoiceId,
        { label: customfieldchoiceLabel ?? '' },
      ]),
  );

export function formatCustomFields(list?: CustomFieldAnswer[] | null): CustomFields {
  if (!list?.length) return [];
  return Object.fromEntries(
    list.map((field) => [
      field.customfieldId,
      {
        type: field.customfieldType ?? '',
        label: field.customfieldLabel ?? '',
        options: formatChoices(field.customfieldchoices),
        isRequired: Boolean(field.customfieldMandatory),
      },
    ]),
  );
}
