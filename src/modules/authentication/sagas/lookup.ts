import { call, delay, put, race, type SagaGenerator, select } from 'typed-redux-saga';
import { buildValues } from '@/config/buildValues';
import { WhiteLabelConfig } from '@/config/whiteLabelConfig';
import { t } from '@/i18n/i18n';
import { User } from '@/modules/authentication/User';
import { Communicate } from '@/modules/Communicate';
import { isConnectedSelector } from '@/modules/connection/selectors';
import { storeCustomizations } from '@/modules/customization/actions';
import { formatCustomization } from '@/modules/customization/formatters';
import { EnvironmentName } from '@/modules/environment/constants';
import { currentEnvSelector } from '@/modules/environment/selectors';
import { storeFlag } from '@/modules/flags/actions';
import { withinSession } from '@/modules/middleware/withinSession';
import { partnerIdSelector } from '@/modules/profile/selectors';
import { withLoading } from '@/modules/workflows/loading';
import { reportFailure } from '@/services/crashReports/reportFailure';
import { loadFont } from '@/services/fonts/fonts';
import { KeychainHelper } from '@/services/KeychainHelper';
import { getSubdomainParsed } from '@/utils/companyAddress';
import { getErrorMessage } from '@/utils/errors';
import { setCurrentScreen, storeSubdomain, type validateSubdomain } from '../actions';
import { AuthMethods, AuthScreens, FLAGS } from '../constants';

/** What the platform tells about a company before anybody is signed in. */
export interface CompanyAuthInfos {
  code: number;
  idcompany: number | string;
  subdomain: string;
  /** The allowed login methods. */
  message: string[];
  front_url: string;
  partnerId: number | string | null;
  customization: Record<string, unknown> | null;
}

const { VALIDATE_SUBDOMAIN_LOADING, VALIDATE_SUBDOMAIN_ERROR } = FLAGS;

const FOUND = 200;
const UNKNOWN = 201;
const LONGEST_FONT_WAIT = 3000;

/** A company that the platform answers under another name than the one it is known by. */
const KEEPS_ITS_NAME = 'vandrel';

/** Null when the call has failed. An answer that comes after a login is of no use: it would mix two companies. */
function* askForCompany(path: string, server: string): SagaGenerator<CompanyAuthInfos | null> {
  const address = `/mobiles/getCompanyAuthInfos/${path}`;
  try {
    const ask = Communicate.sendWithoutToken<CompanyAuthInfos | null>;
    return yield* withinSession(call(ask, 'GET', address, null, null, server));
  } catch (error) {
    console.warn('The company could not be looked up:', getErrorMessage(error));
    return null;
  }
}

/** In this order: a text chooses its font when it is drawn, and the stored record draws them all. */
function* applyCustomization(block: CompanyAuthInfos['customization']) {
  const customization = formatCustomization(block);
  yield* withinSession(race([call(loadFont, customization.font), delay(LONGEST_FONT_WAIT)]));
  yield* put(storeCustomizations(customization));
}

/** Looks up a company that is already known, and keeps what the login needs of it. Nothing when there is none. */
export function* fetchCompanyAuthInfos(
  subdomain: string = WhiteLabelConfig.app.subdomain,
  server: string = WhiteLabelConfig.app.server,
) {
  const partnerId = yield* select(partnerIdSelector);
  const partner = partnerId ? `&partnerId=${encodeURIComponent(partnerId)}` : '';
  const infos = yield* askForCompany(`${encodeURIComponent(subdomain)}?customDomainFirst=1${partner}`, server);
  if (infos?.code !== FOUND) return undefined;

  yield* applyCustomization(infos.customization);
  Object.assign(User, {
    subdomain: subdomain === KEEPS_ITS_NAME ? subdomain : infos.subdomain,
    allowed_auths: infos.message,
    front_url: infos.front_url,
    server,
  });
  return infos;
}

export const fetchCompanyAuthInfosSaga = withLoading(
  { loading: 'COMPANY_AUTH_INFOS_LOADING', error: 'COMPANY_AUTH_INFOS_ERROR' },
  function* () {
    if (!(yield* call(fetchCompanyAuthInfos))) throw new Error('The edition’s own company was not found');
  },
);

const OVH_ONLY: string[] = [EnvironmentName.preproductionAzure, EnvironmentName.supportAzure];

/** The domain under which a server family of the production serves its companies, if the build sets one. */
const hasProductDomain = (text: string, record: string): boolean => {
  const domain = buildValues.environments[record]?.PRODUCT_DOMAIN;
  return domain ? text.includes(domain) : false;
};

/** The server families that may know the company, the likeliest first. */
function getFamilies(environment: string, text: string): string[] {
  if (OVH_ONLY.includes(environment)) return ['ovh'];
  if (environment !== EnvironmentName.production || hasProductDomain(text, 'productionAws')) return ['aws'];
  return hasProductDomain(text, 'productionOvh') ? ['ovh'] : ['aws', 'ovh'];
}

/** What each server family answers, until one knows the company. */
function* findCompany(text: string) {
  const { subdomain, partnerName = 'null' } = getSubdomainParsed(text);
  const path = `${subdomain}?customDomainFirst=1&partnerName=${partnerName}`;
  const { ENV } = yield* select(currentEnvSelector);

  const answers: { infos: CompanyAuthInfos | null; server: string }[] = [];
  for (const server of getFamilies(ENV, text)) {
    const infos = yield* askForCompany(path, server);
    answers.push({ infos, server });
    if (infos?.code === FOUND) break;
  }
  return answers;
}

function* openLogin(infos: CompanyAuthInfos, server: string) {
  yield* applyCustomization(infos.customization);
  Object.assign(User, {
    id_company: infos.idcompany,
    subdomain: infos.subdomain,
    allowed_auths: infos.message,
    front_url: infos.front_url,
    server,
    partnerId: infos.partnerId,
  });
  yield* put(storeSubdomain(infos.subdomain));

  const hasSignOn = [AuthMethods.SSO_AUTH, AuthMethods.SSO_OAUTH].some((method) => infos.message.includes(method));
  yield* put(setCurrentScreen(hasSignOn ? AuthScreens.AUTH_STATE : AuthScreens.CLASSIC_AUTH_STATE));
}

function* lookUp(text: string) {
  const answers = yield* call(findCompany, text);
  const last = answers.at(-1);
  if (last?.infos?.code === FOUND) {
    yield* openLogin(last.infos, last.server);
    return;
  }
  if (last?.infos?.code !== UNKNOWN) throw new Error('No server has answered');
  // One that was silent may know the company.
  const isUnknown = answers.every(({ infos }) => infos);
  yield* put(storeFlag(VALIDATE_SUBDOMAIN_ERROR, t(isUnknown ? 'company_not_found' : 'something_went_wrong')));
}

/** When it fails, the credentials that were kept for the company are not tried again. */
export function* validateSubdomainSaga({ payload: { subdomain } }: ReturnType<typeof validateSubdomain>) {
  try {
    if (!subdomain || !(yield* select(isConnectedSelector))) throw new Error('There is no text, or no network');
    yield* put(storeFlag(VALIDATE_SUBDOMAIN_ERROR, ''));
    yield* put(storeFlag(VALIDATE_SUBDOMAIN_LOADING, true));
    yield* call(lookUp, subdomain);
  } catch (error) {
    reportFailure('The company lookup has failed:', error);
    yield* put(storeFlag(VALIDATE_SUBDOMAIN_ERROR, t('something_went_wrong')));
    yield* call(KeychainHelper.deleteCurrentCompanyCredentials);
  } finally {
    yield* put(storeFlag(VALIDATE_SUBDOMAIN_LOADING, false));
  }
}
