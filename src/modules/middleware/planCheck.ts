import { buildValues } from '@/config/buildValues';
import { subdomainSelector } from '@/modules/authentication/selectors/session';
import { User } from '@/modules/authentication/User';
import { fetchWithTimeout, readAnswer } from '@/platform/http';
import { failOnTrouble } from './answers';
import { getState, prepareEnvironment, send } from './request';
import type { Grant, GrantAnswer } from './types';

const PUBLIC_ADDRESS_LIMIT = 1000;
const IP_ADDRESS = /^(?:\d{1,3}(?:\.\d{1,3}){3}|[\da-f]*:[\da-f:.]+)$/i;

/** The address under which the device appears to the outside. The check works without it. */
async function findPublicAddress(): Promise<string> {
  try {
    const response = await fetchWithTimeout(buildValues.publicAddressUrl, { timeout: PUBLIC_ADDRESS_LIMIT });
    const text = (await response.text()).trim();
    return IP_ADDRESS.test(text) ? text : '';
  } catch {
    return '';
  }
}

/** Gives the grant back when the company's plan lets the user in from here, else the refusal. */
export async function canConnect(grant: Grant, server?: string, subdomain?: string | null): Promise<GrantAnswer> {
  return canConnectWithTokens(grant, await findPublicAddress(), server, subdomain);
}

/** `subdomain` is the company that the grant was asked for. A grant by a one-time token names its own. */
export async function canConnectWithTokens(
  grant: Grant,
  address: string,
  server?: string,
  subdomain?: string | null,
): Promise<GrantAnswer> {
  const response = await send(prepareEnvironment(server), {
    method: 'GET',
    path: `/companyplans/canConnect/${address}`,
    accessToken: grant.access_token,
    subdomain: grant.subdomain || subdomain || User.subdomain || subdomainSelector(getState()),
    type: 'application/json',
  });
  failOnTrouble('canConnect', response);
  const answer: GrantAnswer = await readAnswer(response.json());
  return answer === 'ok' ? grant : answer;
}
