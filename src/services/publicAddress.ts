import { buildValues } from '@/config/buildValues';
import { fetchWithTimeout } from '@/platform/http';

const TIMEOUT = 1000;

/** The address under which the device appears to the outside. */
export async function fetchPublicAddress(): Promise<string> {
  const response = await fetchWithTimeout(`${buildValues.publicAddressUrl}?format=json`, { timeout: TIMEOUT });
  const { ip } = await response.json();
  if (typeof ip !== 'string' || !/^[\da-f.:]+$/i.test(ip)) throw new Error('The answer holds no address');
  return ip;
}
