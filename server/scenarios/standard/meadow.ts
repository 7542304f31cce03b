import { PLAIN_COMPANY } from '../plainCompany';
import type { Company, CustomField } from '../types';
import { SETTINGS } from './settings';
import { SIGN_UP_FIELDS } from './signUpFields';
import { LEARNER, SUSPENDED } from './users';

const CITY: CustomField = {
  customfieldId: 5,
  customfieldType: 'text_dropdown',
  customfieldLabel: 'City',
  customfieldMandatory: true,
  customfieldchoices: [
    { customfieldchoiceId: 51, customfieldchoiceLabel: 'Paris', customfieldchoiceDisabled: false },
    { customfieldchoiceId: 52, customfieldchoiceLabel: 'Lyon', customfieldchoiceDisabled: false },
  ],
};

const PHOTO: CustomField = {
  customfieldId: 6,
  customfieldType: 'upload',
  customfieldLabel: 'Photo',
  customfieldMandatory: true,
  customfieldchoices: [],
};

/** Lets its people in by accounts of its own, and lets strangers sign up. */
export const MEADOW: Company = {
  ...PLAIN_COMPANY,
  subdomain: 'meadow',
  name: 'Meadow',
  id: 45,
  family: 'aws',
  loginMethods: ['normal', 'sso', 'sso_oauth', 'signupactivated'],
  settings: {
    ...SETTINGS,
    authenticationregistration: { ...SETTINGS.authenticationregistration, passwordtype: 'alphanum' },
  },
  signUpFields: [CITY, ...SIGN_UP_FIELDS, PHOTO],
  users: [LEARNER, SUSPENDED],
};
