import type { CustomField } from '../types';

export const SIGN_UP_FIELDS: CustomField[] = [
  {
    customfieldId: 1,
    customfieldType: 'short_text',
    customfieldLabel: 'Employee number',
    customfieldMandatory: true,
    customfieldchoices: [],
  },
  {
    customfieldId: 2,
    customfieldType: 'dropdown',
    customfieldLabel: 'Site',
    customfieldMandatory: false,
    customfieldchoices: [
      { customfieldchoiceId: 21, customfieldchoiceLabel: 'Lyon', customfieldchoiceDisabled: false },
      { customfieldchoiceId: 22, customfieldchoiceLabel: 'Porto', customfieldchoiceDisabled: false },
      { customfieldchoiceId: 23, customfieldchoiceLabel: 'Ghent (closed)', customfieldchoiceDisabled: true },
    ],
  },
  {
    customfieldId: 3,
    customfieldType: 'date',
    customfieldLabel: 'First day at work',
    customfieldMandatory: false,
    customfieldchoices: [],
  },
];
