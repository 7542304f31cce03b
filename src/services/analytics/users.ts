import { getSetting } from '@/config/buildSettings';
import { WhiteLabelConfig } from '@/config/whiteLabelConfig';
import type { AnalyticsUser } from './types';

/** What both services are told beside the user's id. */
const describe = (user: AnalyticsUser) => ({
  whitemark: WhiteLabelConfig.app.whiteLabel,
  intervalVersion: getSetting('intervalVersion'),
  bundle: getSetting('bundle'),
  environment: user.environment,
  isCatalogActivated: user.catalogActivated,
  isCommunityActivated: user.communityActivated,
  isBoostActivated: user.sprintActivated,
});

/** In the store's build only real users have a name, and they are those of the production servers. */
export function toProductUser(user: AnalyticsUser, isScreenReaderEnabled: boolean): object | undefined {
  const id = user.analyticsData.visitor?.id;
  if (getSetting('environment') === 'store' && !String(id).includes('prod')) return undefined;
  const { username, subdomain, role } = user;
  return { id, username, subdomain, role, ...describe(user), isScreenReaderEnabled };
}

export const toGuidanceUser = (user: AnalyticsUser): object => ({
  visitor: { ...user.analyticsData.visitor, ...describe(user), OS: 'android' },
  account: user.analyticsData.account,
});
