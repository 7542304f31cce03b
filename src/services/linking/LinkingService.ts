import { getSetting } from '@/config/buildSettings';
import { t } from '@/i18n/i18n';
import { inAppBrowser } from '@/platform/browser';
import type { BrowserOptions, BrowserResult } from '@/platform/browser/types';
import { links } from '@/platform/links';
import type { Links } from '@/platform/links/types';
import { signOnBrowser } from '@/platform/signOn';
import type { SignOnResult } from '@/platform/signOn/types';
import { CrashReportService } from '@/services/crashReports/CrashReportService';
import { ToastsService } from '@/services/toasts/ToastsService';
import { createTimeout } from '@/utils/createTimeout';
import { getErrorMessage } from '@/utils/errors';
import { type ParsedLink, parseLink, withoutQuery } from './parseLink';

type Address = string | null | undefined;

/** What the app does with links itself. This service knows none of its pages. */
export interface LinkReceiver {
  /** Shows the app's own page for an address. False where it has none, or may not show it now. */
  open(url: string): boolean;
  /** Takes a link from outside. */
  receive(link: ParsedLink): void;
  /**
   * The same address with a token that works, or an empty one where the session has ended. Nothing for one without a token
   * of the session.
   */
  renew?(url: string): Promise<string> | undefined;
}

/** In milliseconds. */
const LAUNCH_LINK_TIMEOUT = 5000;

let receiver: LinkReceiver | undefined;
let stopListening: (() => void) | undefined;

const isWebUrl = (text: Address): boolean => /^https?:\/\//.test(text ?? '');

function reportInvalidLink(breadcrumb: string): void {
  ToastsService.showError(t('invalid_link'));
  CrashReportService.captureGeneralBreadcrumb(breadcrumb);
}

async function leaveApp({ open }: Pick<Links, 'open'>, url: string): Promise<void> {
  const address = URL.canParse(url) ? new URL(url) : undefined;
  if (!address || !links.schemes.includes(address.protocol)) {
    reportInvalidLink(`Can't open link ${withoutQuery(url)}`);
    return;
  }

  // What was checked is what opens: the system may read the text itself in another way.
  const { href } = address;
  try {
    await open(href);
  } catch (error) {
    const shown = withoutQuery(href);
    reportInvalidLink(`Error when opening link ${shown}: ${getErrorMessage(error).replaceAll(href, shown)}`);
    CrashReportService.captureMessage('[linking-service] Error when opening a link');
  }
}

async function openBy(tab: Pick<Links, 'open'>, url: Address): Promise<void> {
  if (url && !receiver?.open(url)) await leaveApp(tab, url);
}

/** Tokens run out while the page with the button stands open, and outside of the app nobody renews them. */
const renew = (url: Address): Promise<string> | undefined => (url ? receiver?.renew?.(url) : undefined);

/** Call it right in a press: a browser lets no page open a tab after a wait. */
function openUrl(url: Address): Promise<void> {
  const renewed = renew(url);
  return renewed ? openUrlLater(renewed) : openBy(links, url);
}

/** Looks for a place on the device's map. Call it right in a press, too. */
const openMap = (place: string): Promise<void> => openUrl(links.mapSearch + encodeURIComponent(place));

/** Call it right in a press as well: the address may come at any time, or not at all. */
async function openUrlLater(address: Promise<Address>): Promise<void> {
  const tab = links.reserveTab();
  try {
    await openBy(tab, await address);
  } finally {
    tab.release();
  }
}

/** Shows a page over the app, where the system can. `isForeign` says that the app's own pages are not meant. */
async function openUrlInAppBrowser(
  url: Address,
  { isForeign = false, ...options }: BrowserOptions & { isForeign?: boolean } = {},
): Promise<BrowserResult | undefined> {
  if (!url) return undefined;
  try {
    if (inAppBrowser && isWebUrl(url) && (await inAppBrowser.isAvailable())) {
      const address = await (renew(url) ?? url);
      return address ? await inAppBrowser.open(address, options) : undefined;
    }
  } catch {
    ToastsService.showError(t('invalid_link'));
    return undefined;
  }
  await (isForeign ? leaveApp(links, url) : openUrl(url));
  return undefined;
}

/** Call it in the press, before `openAuthUrlInAppBrowser`. */
async function warmUpInAppBrowser(): Promise<void> {
  if (await signOnBrowser.isAvailable()) await signOnBrowser.warmUp();
}

/** Shows a page that leads back into the app, by an address that begins with `redirect`. */
async function openAuthUrlInAppBrowser(url: Address, redirect: string): Promise<SignOnResult | undefined> {
  if (!url) return undefined;
  try {
    if (await signOnBrowser.isAvailable()) return await signOnBrowser.open(url, redirect);
  } catch {
    ToastsService.showError(t('invalid_link'));
    return undefined;
  }
  await openUrl(url);
  return undefined;
}

/** A link can be wrapped into another one. */
function unwrap(address: string | null | undefined): ParsedLink | undefined {
  const link = parseLink(address);
  return link?.query.link ? parseLink(link.query.link) : link;
}

/** The link that has started the app, the same at every call. In a browser it leaves the page's address. */
async function getInitialLink(): Promise<ParsedLink | undefined> {
  if (getSetting('restrictedVersion')) return undefined;
  const address = await Promise.race([links.getLaunchAddress(), createTimeout(LAUNCH_LINK_TIMEOUT)]);
  const link = unwrap(address || undefined);
  // The app itself, which is open already.
  return link?.pathname === '/' ? undefined : link;
}

function onLinkReceived(link: ParsedLink | undefined): void {
  if (link?.pathname) receiver?.receive(link);
}

function removeListener(): void {
  stopListening?.();
  stopListening = undefined;
}

/** From now on the app follows the links that arrive, and opens its own pages for those that are pressed. */
function addListener(newReceiver: LinkReceiver): void {
  removeListener();
  receiver = newReceiver;
  stopListening = links.subscribe((address) => onLinkReceived(unwrap(address)));
}

/** The app's one door for addresses, in both directions. */
export const LinkingService = {
  openUrl,
  openMap,
  openUrlLater,
  openUrlInAppBrowser,
  warmUpInAppBrowser,
  openAuthUrlInAppBrowser,
  isWebUrl,
  parseLink,
  getInitialLink,
  addListener,
  removeListener,
  onLinkReceived,
};
