import { t } from '@/i18n/i18n';
import { settingGenerator } from '@/modules/companyinfos/selectors';
import type { FirstState } from '@/store/current';

type PasswordType = 'simple' | 'alphanum' | 'special';

const SECTION = 'authenticationregistration';

/** Some servers give numbers as texts. */
const numberSelector =
  (key: string, absent = 0) =>
  (state: FirstState): number =>
    Number(settingGenerator(SECTION, key)(state)) || absent;

const switchSelector =
  (section: string, key: string) =>
  (state: FirstState): boolean =>
    Boolean(settingGenerator(section, key)(state));

export const passwordMinLengthSelector = numberSelector('passwordminlength', 8);
/** The longest run of one character; 0 is no limit. */
export const passwordRepeatedCharLimitSelector = numberSelector('passwordrepeatedcharlimit');
/** Above 0 the server's list of banned passwords applies. */
export const passwordBannedListSelector = numberSelector('passwordbannedlist');
/** How many of the last passwords may not be used again. */
export const passwordReuseLimitSelector = numberSelector('passwordreuselimit');

export function passwordTypeSelector(state: FirstState): PasswordType {
  const type = settingGenerator(SECTION, 'passwordtype')(state);
  return type === 'alphanum' || type === 'special' ? type : 'simple';
}

export const allowPersonalDataEditingSelector = switchSelector(SECTION, 'allow_personal_data_editing');
export const changePasswordPreventedSelector = switchSelector(SECTION, 'change_password_prevented');
/** Off, a login ends the user's older sessions. */
export const simultaneousConnectionSelector = switchSelector(SECTION, 'simultaneousconnection');

export const termsOfUseActivatedSelector = switchSelector('tos', 'activated');

/** The company's text, as HTML. */
export const termsOfUseSelector = (state: FirstState): string =>
  String(settingGenerator('tos', 'text')(state) ?? t('no_terms_of_service'));
