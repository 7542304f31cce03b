import { getSetting } from '@/config/buildSettings';
import { buildValues } from '@/config/buildValues';
import type { EnvSettings } from '@/modules/environment/types';

/** Pages that show a step's content. The last part keeps an old copy from being shown. */
export const buildDocumentUrl = (frontUrl: string, stepId: number, accessToken: string): string =>
  `${frontUrl}/Mobile/document/${stepId}?token=${accessToken}&refresh=${Date.now()}`;

/** The player's page can load itself anew through a link back into the app. */
export function buildScormUrl(baseUrl: string, trainingId: number, stepId: number, accessToken: string): string {
  const link = `${getSetting('deepLinkPrefix')}://tarvion/Scorm/mobile?trainingId=${trainingId}&stepId=${stepId}`;
  const query = `token=${accessToken}&deepLinkRedirectUri=${encodeURIComponent(link)}`;
  return `${baseUrl}/Mobile/scorm/${trainingId}/${stepId}?${query}`;
}

/** Empty without an environment or a webcast. */
export function buildWebcastUrl(
  environment: Pick<EnvSettings, 'DOCUMENT_SUBDOMAIN' | 'CDN_DOMAIN'> | null | undefined,
  webcastId: string | null | undefined,
): string {
  if (!environment || !webcastId) return '';
  const { DOCUMENT_SUBDOMAIN, CDN_DOMAIN } = environment;
  return `https://${DOCUMENT_SUBDOMAIN}.${CDN_DOMAIN}/${encodeURIComponent(webcastId.trim())}`;
}

/** Hosts below the platform speak as the platform does, which needs no certificate on a developer's machine. */
export function withPlatformScheme(address: string): string {
  const { protocol, host } = new URL(buildValues.platformUrl);
  const isBelow = URL.canParse(address) && new URL(address).host.endsWith(`.${host}`);
  return isBelow ? address.replace(/^https:/, protocol) : address;
}

/** With the mobile API's token for pages inside the app. */
export const buildCertificateUrl = (frontUrl: string, certificateId: number, token: string): string =>
  `${frontUrl}/api-mobile/certificates/view/${certificateId}?bearer=${token}`;

export const buildCertificateUrlLegacy = (frontUrl: string, certificateId: number, accessToken: string): string =>
  `${frontUrl}/CertificateAdministration/viewMobile/${certificateId}?token=${accessToken}`;
