import { AppStorage } from '@/services/AppStorage';
import { LinkingService } from '@/services/linking/LinkingService';
import type { ParsedLink } from '@/services/linking/parseLink';

/** A link that waits for the next login. */
export const STORED_LINK = 'initial_deep_link';

let isTaken = false;

/** The link that has started the app, for whoever asks first: nobody follows it twice. */
export async function takeLaunchLink(): Promise<ParsedLink | undefined> {
  if (isTaken) return undefined;
  isTaken = true;
  return LinkingService.getInitialLink();
}

export async function takeStoredLink(): Promise<ParsedLink | undefined> {
  const address = await AppStorage.getItem(STORED_LINK);
  if (address) await AppStorage.removeItem(STORED_LINK);
  return LinkingService.parseLink(address);
}
