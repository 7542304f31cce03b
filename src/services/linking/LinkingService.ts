import { getSetting } from '@/config/buildSettings';
import { t } from '@/i18n/i18n';
import { inAppBrowser } from '@/platform/browser';
import type { BrowserOptions, BrowserResult } from '@/platform/browser/types';
import { links } from '@/platform/links';
import { CrashReportService } from '@/services/crashReports/CrashReportService';
import { ToastsService } from '@/services/toasts/ToastsService';
import { createTimeout } from '@/utils/createTimeout';
import { getErrorMessage } from '@/utils/errors';
import { type ParsedLink, parseLink } from './parseLink';

type Address = string | null | undefined;

/** In milliseconds. */
const LAUNCH_LINK_TIMEOUT = 5000;

/** What comes after it may hold a token. */
const withoutQuery = (url: string): string => url.replace(/[?#].*/s, '');

const isWebUrl = (text: Address): boolean => /^https?:\/\//.test(text ?? '');

function reportInvalidLink(breadcrumb: string): void {
  ToastsService.showError(t('invalid_link'));
  CrashReportService.captureGeneralBreadcrumb(breadcrumb);
}

/** Call it right in a press: a browser lets no page open a tab after a wait. */
async function openUrl(url: Address): Promise<void> {
  if (!url) return;
  const address = URL.canParse(url) ? new URL(url) : undefined;
  if (!address || !links.schemes.includes(address.protocol)) {
    reportInvalidLink(`Can't open link ${withoutQuery(url)}`);
    return;
  }

  // What was checked is what opens: the system may read the text itself in another way.
  const { href } = address;
  try {
    await links.open(href);
  } catch (error) {
    const shown = withoutQuery(href);
    reportInvalidLink(`Error when opening link ${shown}: ${getErrorMessage(error).replaceAll(href, shown)}`);
    CrashReportService.captureMessage('[linking-service] Error when opening a link');
  }
}

/** Shows a page over the app, where the system can. */
async function openUrlInAppBrowser(url: Address, options?: BrowserOptions): Promise<BrowserResult | undefined> {
  if (!url) return undefined;
  try {
    if (inAppBrowser && isWebUrl(url) && (await inAppBrowser.isAvailable())) {
      return await inAppBrowser.open(url, options);
    }
  } catch {
    ToastsService.showError(t('invalid_link'));
    return undefined;
  }
  await openUrl(url);
  return undefined;
}

/** The link that has started the app, the same at every call. In a browser it leaves the page's address. */
async function getInitialLink(): Promise<ParsedLink | undefined> {
  if (getSetting('restrictedVersion')) return undefined;
  const address = await Promise.race([links.getLaunchAddress(), createTimeout(LAUNCH_LINK_TIMEOUT)]);
  const link = parseLink(address || undefined);
  const wrapped = link?.query.link;
  const followed = wrapped ? parseLink(wrapped) : link;
  // The app itself, which is open already.
  return followed?.pathname === '/' ? undefined : followed;
}

/** Routes a link that comes from outside. So far the app knows no path, so it says so and drops the link. */
function onLinkReceived(link: ParsedLink | undefined): void {
  // The start-up check has signed in with the second kind.
  if (!link?.pathname || link.pathname.includes('mobileauth')) return;
  console.log(`Linking Service | (onLinkReceived) callHandler does not exist. >> ${link.pathname} <<`);
  CrashReportService.captureMessage('[linking-service] onLinkReceived callHandler does not exist.');
}

/** The app's one door for addresses, in both directions. */
export const LinkingService = { openUrl, openUrlInAppBrowser, isWebUrl, parseLink, getInitialLink, onLinkReceived };
