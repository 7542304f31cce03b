import { storeCompanyInfos } from '@/modules/companyinfos/actions';
import type { CompanySettings } from '@/modules/companyinfos/types';
import { startTestStore } from '@/modules/middleware/testSession';
import * as policy from './policy';

const ABSENT = {
  passwordMinLengthSelector: 8,
  passwordTypeSelector: 'simple',
  passwordRepeatedCharLimitSelector: 0,
  passwordBannedListSelector: 0,
  passwordReuseLimitSelector: 0,
  allowPersonalDataEditingSelector: false,
  changePasswordPreventedSelector: false,
  simultaneousConnectionSelector: false,
  termsOfUseActivatedSelector: false,
  termsOfUseSelector: expect.stringMatching(/^There are no terms of use/),
};

const SET = {
  passwordMinLengthSelector: 12,
  passwordTypeSelector: 'special',
  passwordRepeatedCharLimitSelector: 2,
  passwordBannedListSelector: 1,
  passwordReuseLimitSelector: 5,
  allowPersonalDataEditingSelector: true,
  changePasswordPreventedSelector: true,
  simultaneousConnectionSelector: true,
  termsOfUseActivatedSelector: true,
  termsOfUseSelector: '<p>Be kind</p>',
};

const registration = {
  passwordminlength: '12',
  passwordtype: 'special',
  passwordrepeatedcharlimit: 2,
  passwordbannedlist: 1,
  passwordreuselimit: 5,
  allow_personal_data_editing: true,
  change_password_prevented: 1,
  simultaneousconnection: true,
};
const tos = { activated: true, text: '<p>Be kind</p>' };

test.each<[string, CompanySettings, object]>([
  ['set', { authenticationregistration: registration, tos }, SET],
  ['missing', {}, ABSENT],
  ['empty', { authenticationregistration: { passwordminlength: 0, passwordtype: '' }, tos: { text: '' } }, ABSENT],
  [
    'switched off',
    { authenticationregistration: { ...registration, activated: false }, tos: { ...tos, activated: false } },
    ABSENT,
  ],
])('a policy that is %s', async (_, settings, expected) => {
  const { store } = await startTestStore();
  store.dispatch(storeCompanyInfos({}, {}, {}, {}, settings, {}));
  const answers = Object.entries(policy).map(([name, selector]) => [name, selector(store.getState())]);
  expect(Object.fromEntries(answers)).toEqual(expected);
});
