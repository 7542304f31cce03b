import { getSetting } from '@/config/buildSettings';
import { User } from '@/modules/authentication/User';
import { reportFailure } from '@/services/crashReports/reportFailure';
import { LinkingService } from '@/services/linking/LinkingService';
import { pendingSignOn } from '@/services/linking/pendingSignOn';

/** Leads through the company's own page and back. Call it right in the press. */
export async function signOnAt(url: string): Promise<void> {
  const { subdomain, front_url: frontUrl, server } = User;
  try {
    // Not waited for: a browser opens a window only while the press lasts.
    const mark = pendingSignOn.begin({ subdomain, frontUrl, server });
    await LinkingService.warmUpInAppBrowser();
    const result = await LinkingService.openAuthUrlInAppBrowser(url, `${getSetting('deepLinkPrefix')}://`);
    await mark;
    if (result && 'url' in result) LinkingService.onLinkReceived(LinkingService.parseLink(result.url));
  } catch (error) {
    reportFailure('Error on validateAndNavigateToSSO', error);
  }
}
