import { decodeName } from './decodeName';

interface CompanyAddress {
  subdomain: string;
  /** The organisation from which somebody comes to the company. */
  partnerName?: string;
}

const PARTNER = '/external/';

/** What people type can hold a percent sign of its own. */
const ENCODED = /(?:%[\da-f]{2})+/gi;

const withoutLastSlashes = (text: string): string => {
  const trimmed = text.trim();
  return trimmed.length > 1 ? trimmed.replace(/\/+$/, '').trim() : trimmed;
};

/** People copy it from where their browser shows it. */
export const withoutProtocol = (text: string): string => text.trim().replace(/^https?:\/\//i, '');

/** Reads what people type as their company: "acme", "learn.acme.example", "acme/external/partner". For addresses. */
export function getSubdomainParsed(text = ''): CompanyAddress {
  const { host, pathname } = new URL(`https://${text}`);
  const subdomain = encodeURIComponent(withoutLastSlashes(host));
  const [, partnerName] = withoutLastSlashes(pathname.replace(ENCODED, decodeName)).toLowerCase().split(PARTNER);
  return partnerName === undefined ? { subdomain } : { subdomain, partnerName: encodeURIComponent(partnerName) };
}
