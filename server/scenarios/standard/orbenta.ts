import { PLAIN_COMPANY } from '../plainCompany';
import type { Company, CustomField } from '../types';
import { SETTINGS } from './settings';
import { SIGN_UP_FIELDS } from './signUpFields';
import { LEARNER } from './users';

const linkField = (customfieldId: number, customfieldLabel: string): CustomField => ({
  customfieldId,
  customfieldType: 'short_text',
  customfieldLabel,
  customfieldMandatory: false,
  customfieldchoices: [],
});

/** Has the app made for itself. Its subdomain is a whole domain, and people may sign up. */
export const ORBENTA: Company = {
  ...PLAIN_COMPANY,
  subdomain: 'learn.palvex.example',
  name: 'Orbenta',
  host: 'orbenta',
  id: 44,
  family: 'aws',
  loginMethods: ['normal', 'sso', 'signupactivated'],
  settings: SETTINGS,
  signUpFields: SIGN_UP_FIELDS,
  accountFields: [linkField(51, 'Holidays page'), linkField(52, 'Pay slips page')],
  users: [{ ...LEARNER, profile: { ...LEARNER.profile, fields: { 51: '/site/holidays', 52: '/site/pay-slips' } } }],
};
