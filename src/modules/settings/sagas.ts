import { call, put, select } from 'typed-redux-saga';
import { storeSubdomain } from '@/modules/authentication/actions';
import { User } from '@/modules/authentication/User';
import { Communicate } from '@/modules/Communicate';
import { fetchCompanyInfoSettings } from '@/modules/companyinfos/actions';
import { FLAGS as COMPANY_FLAGS } from '@/modules/companyinfos/constants';
import { askCompany, fetchCompanyInfos, lookupServerSelector } from '@/modules/companyinfos/sharedSagas';
import { withLoading } from '@/modules/workflows/loading';
import { watchEvery } from '@/modules/workflows/watchers';
import { fetchCustomFieldsAuth, fetchLanguages, storeCustomFieldsAuth, storeLanguages } from './actions';
import { FLAGS } from './constants';
import { type CustomFieldAnswer, formatCustomFields, formatLanguages, type LanguageAnswer } from './formatters';

const fetchLanguagesSaga = withLoading(
  { loading: FLAGS.FETCH_LANGUAGES_LOADING, error: FLAGS.FETCH_LANGUAGES_ERROR },
  function* () {
    const server = yield* select(lookupServerSelector);
    const ask = Communicate.sendWithoutToken<LanguageAnswer[] | null>;
    yield* put(storeLanguages(formatLanguages(yield* call(ask, 'GET', '/languages', null, null, server))));
  },
);

const fetchCustomFieldsAuthSaga = withLoading(
  { loading: FLAGS.FETCH_CUSTOM_FIELDS_LOADING, error: FLAGS.FETCH_CUSTOM_FIELDS_ERROR },
  function* () {
    const path = '/customfields/getCustomfieldsForSignup?customDomainFirst=1';
    yield* put(storeCustomFieldsAuth(formatCustomFields(yield* call(askCompany<CustomFieldAnswer[] | null>, path))));
  },
);

const fetchCompanySettingsSaga = withLoading(
  { loading: COMPANY_FLAGS.FETCH_COMPANY_SETTINGS_LOADING, error: COMPANY_FLAGS.FETCH_COMPANY_SETTINGS_ERROR },
  function* () {
    yield* put(storeSubdomain(User.subdomain));
    yield* call(fetchCompanyInfos);
    yield* call(fetchCustomFieldsAuthSaga);
    yield* call(fetchLanguagesSaga);
  },
);

/** What the login and the registration have to know of the platform and of the company. */
export const companySettingsSagas = [
  watchEvery(fetchLanguages, fetchLanguagesSaga),
  watchEvery(fetchCustomFieldsAuth, fetchCustomFieldsAuthSaga),
  watchEvery(fetchCompanyInfoSettings, fetchCompanySettingsSaga),
];
