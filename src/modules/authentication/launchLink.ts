import { Endpoints } from '@/modules/mobileApi/constants';
import { links } from '@/platform/links';
import { LinkingService } from '@/services/linking/LinkingService';
import { type ParsedLink, parseLink } from '@/services/linking/parseLink';

/** What has arrived since the start and waits for the checks of a session. Other tabs have links of their own. */
let received: ParsedLink | undefined;

let isLaunchLinkTaken = false;

/** Has the link followed once somebody is signed in and may enter the app. */
export function keepLink(address: string | undefined): void {
  received = parseLink(address) ?? received;
}

/** The link that has started the app, for whoever asks first: nobody follows it twice. */
export async function takeLaunchLink(): Promise<ParsedLink | undefined> {
  if (isLaunchLinkTaken) return undefined;
  isLaunchLinkTaken = true;
  return LinkingService.getInitialLink();
}

const signsIn = ({ pathname }: ParsedLink): boolean =>
  pathname.includes('mobileauth') || pathname === Endpoints.ConnectOrRedirectStore;

/** Where a link leads whoever is signed in already: one that signs in names its page, or none. */
export function pageOf(link: ParsedLink): ParsedLink | undefined {
  const inner = link.pathname === '/link/' ? parseLink(link.query.deep_link_id) : link;
  return inner && signsIn(inner) ? parseLink(inner.query.originUrl) : link;
}

/** The link that is to be followed now, if any. */
export async function takeWaitingLink(): Promise<ParsedLink | undefined> {
  const launchLink = await takeLaunchLink();
  // What has arrived since the start is newer.
  const link = received ?? launchLink;
  received = undefined;
  return link && pageOf(link);
}

/** Whoever signs in next has not asked for it. */
export function dropWaitingLink(): void {
  received = undefined;
  isLaunchLinkTaken = true;
}

/** To be called right before the app starts itself anew: the next start begins with the link that nobody has followed. */
export async function handOverWaitingLink(): Promise<void> {
  await links.setNextLaunchAddress((await takeWaitingLink())?.href);
}
