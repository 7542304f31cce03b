import { AppStorage } from '@/services/AppStorage';
import { entriesOf, isObject } from '@/utils/records';

/** The company at whose own page somebody signs in. */
export interface SignOnCompany {
  subdomain: string | null;
  frontUrl: string | null;
  server: string | null;
}

const MARK = 'pending_sign_on';

/** In milliseconds. */
const LIFETIME = 10 * 60 * 1000;

const readText = (value: unknown): string | null => (typeof value === 'string' ? value : null);

async function readMark(): Promise<SignOnCompany | undefined> {
  const mark = await AppStorage.getItem(MARK, true);
  await AppStorage.removeItem(MARK);
  if (!isObject(mark)) return undefined;
  const { begunAt, subdomain, frontUrl, server } = Object.fromEntries(entriesOf(mark));
  if (Date.now() - Number(begunAt) > LIFETIME) return undefined;
  return { subdomain: readText(subdomain), frontUrl: readText(frontUrl), server: readText(server) };
}

let latest: Promise<unknown> = Promise.resolve();

/**
 * Says whether a link that ends a sign-on belongs to one that was begun here. Any page or app can send such a link, and
 * would sign the user in to an account of its choice. It is stored: the system may end the app meanwhile.
 */
export const pendingSignOn = {
  /** To be called at the press that opens the company's page. */
  begin: (company: SignOnCompany): Promise<void> => AppStorage.storeItem(MARK, { ...company, begunAt: Date.now() }),

  /** Good once: a system may deliver the same link twice, even at the same time. */
  take(): Promise<SignOnCompany | undefined> {
    const mark = latest.then(readMark);
    latest = mark;
    return mark;
  },
};
