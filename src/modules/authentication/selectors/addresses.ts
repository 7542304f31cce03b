import { getSetting } from '@/config/buildSettings';
import { buildValues } from '@/config/buildValues';
import { getArg, isEndToEndTest } from '@/config/launchArguments';
import { User } from '@/modules/authentication/User';
import { EnvironmentName } from '@/modules/environment/constants';
import { currentEnvSelector } from '@/modules/environment/selectors';
import { getDockwellFrontURL } from '@/modules/environment/settings';
import type { CurrentEnv } from '@/modules/environment/types';
import type { FirstState } from '@/store/current';
import { toBase64 } from '@/utils/base64';
import { accessTokenSelector, jwtTokenSelector, subdomainSelector } from './session';

const { local, preproductionAws, preproductionAzure, preproductionCustomer, supportAws, supportAzure } =
  EnvironmentName;

/** Outside production a company has no address of its own. */
const FRONT_ORIGINS: Record<string, string | undefined> = {
  [local]: 'http://',
  [preproductionAws]: 'https://preprod.',
  [preproductionAzure]: 'https://preprod.',
  [supportAws]: 'https://support.',
  [supportAzure]: 'https://support.',
  [preproductionCustomer]: 'https://preprod-customer.',
};

type Environment = Pick<CurrentEnv, 'ENV' | 'FRONT_DOMAIN' | 'dockwellNumber'>;

/** The company's web address. */
export function getFrontUrl(
  environment: Environment | null | undefined,
  subdomain?: string | null,
  frontUrl?: string | null,
): string | null {
  if (!environment) return frontUrl ?? null;
  const { ENV, FRONT_DOMAIN, dockwellNumber } = environment;

  const origin = FRONT_ORIGINS[ENV];
  if (origin) return origin + FRONT_DOMAIN;
  if (ENV === EnvironmentName.dockwell) return getDockwellFrontURL(dockwellNumber);
  if (frontUrl) return frontUrl;
  if (!subdomain) return `https://${FRONT_DOMAIN}`;
  // A company on a domain of its own.
  if (subdomain.includes('.')) return `https://${subdomain}`;
  return `https://${subdomain}.${FRONT_DOMAIN}`;
}

export const frontUrlSelector = (state: FirstState): string =>
  getFrontUrl(currentEnvSelector(state), subdomainSelector(state), state.authentication.frontUrl ?? User.front_url) ??
  '';

/** Of the mobile API. */
export function baseUrlSelector(state: FirstState): string {
  const frontUrl = frontUrlSelector(state);
  if (!isEndToEndTest()) return `${frontUrl}/api-mobile`;
  return `${frontUrl.replace(/:\d+$/, '')}:${getArg('TARVION_E2E_TEST_PORT', '3002')}/api-mobile`;
}

/** Names the company to the mobile API. */
export const companyValueSelector = (state: FirstState): string =>
  toBase64(JSON.stringify({ name: subdomainSelector(state) ?? null, custom: 0 }));

export const serverCookiesSelector = (state: FirstState): string => `tarvion-subdomain=${companyValueSelector(state)};`;

/** The app's own credentials at the middleware. */
export const basicAuthenticationTokenHeaderSelector = (state: FirstState): string =>
  `Basic ${toBase64(`${currentEnvSelector(state).APP_NAME}:${buildValues.appKey}`)}`;

export const bearerAuthenticationTokenHeaderSelector = (state: FirstState): string =>
  `Bearer ${accessTokenSelector(state)}`;

export function jwtAuthenticationTokenHeaderSelector(state: FirstState): string | null {
  const token = jwtTokenSelector(state);
  return token ? `Bearer ${token}` : null;
}

export const termsOfUseUrlSelector = (state: FirstState): string =>
  `${frontUrlSelector(state)}/Information/termsofsale`;

/** A sign-on page of the company, which leads back into the app by `returnPath`. */
function getSignOnUrl(state: FirstState, path: string, returnPath?: string): string {
  const subdomain = encodeURIComponent(subdomainSelector(state) ?? '');
  const address = `${frontUrlSelector(state)}${path}?subdomain=${subdomain}`;
  if (!returnPath) return address;
  const returnLink = encodeURIComponent(`${getSetting('deepLinkPrefix')}://tarvion${returnPath}`);
  return `${address}&deepLinkUrlPrefix=${returnLink}&returnTo=mobile`;
}

// The server takes the page for the browser with a slash before the question mark, the one for a web view without.
export const samlSSOUrlRedirectionSelector = (state: FirstState): string =>
  getSignOnUrl(state, '/SigninSaml/login/mobile/', '/SigninSaml/mobile');
export const samlSSOUrlSelector = (state: FirstState): string => getSignOnUrl(state, '/SigninSaml/login/mobile');
export const oauthSSOUrlSelector = (state: FirstState): string =>
  getSignOnUrl(state, '/SigninOauth/auth/mobile', '/SigninOauth/mobile');

/** Companies of the maker's own group. */
export const isPalvexCustomerSelector = (state: FirstState): boolean =>
  buildValues.groupSubdomains.includes(subdomainSelector(state) ?? '');
