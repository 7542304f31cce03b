import type { LaunchRecord } from '@/modules/scorm/types';
import { getErrorMessage } from '@/utils/errors';

/** Whose things the browser holds. */
const LEARNER = 'player-learner';

/** What removes each cookie among them, line by line. A page sees only those of its own folder. */
const COOKIES = 'player-cookies';

/** What stands there as long as no package clears the storage. */
let learner: string | undefined;
const removals = new Set<string>();

const listRemovals = (): string[] => localStorage.getItem(COOKIES)?.split('\n') ?? [];

function write(name: string, text: string): void {
  try {
    localStorage.setItem(name, text);
  } catch (error) {
    console.warn('A package has filled the storage:', getErrorMessage(error));
  }
}

/** Other tabs may have noted more. */
const writeRemovals = (): void => write(COOKIES, Array.from(new Set([...listRemovals(), ...removals])).join('\n'));

/** To be called once the package has gone. */
export function restoreNotes(): void {
  if (learner && localStorage.getItem(LEARNER) === null) write(LEARNER, learner);
  if (removals.size > 0) writeRemovals();
}

/** Where a cookie says nothing of its place, it belongs to the folder of its page. */
function toRemoval(text: string, { URL: address, baseURI }: Document): string {
  const [, name = ''] = /^([^=;]*)=/.exec(text) ?? [];
  const [, ...attributes] = text.split(';');
  const place = attributes.filter((attribute) =>
    /^\s*(?:domain|path\s*=\s*\/|samesite|secure|partitioned)/i.test(attribute),
  );
  const [, folder = '/'] = /^https?:\/\/[^/]+(\/[^?#]*)\//.exec(address.startsWith('about:') ? baseURI : address) ?? [];
  return [`${name}=0`, 'max-age=0', `path=${folder}`, ...place].join(';');
}

/** Notes from now on which cookies a page of a package writes. */
export function watchCookies({ document }: Window): void {
  // Those that the page has been given, where the browser refuses it its own, go with it.
  if (Object.hasOwn(document, 'cookie')) return;
  Object.defineProperty(document, 'cookie', {
    configurable: true,
    get: () => Reflect.get(Document.prototype, 'cookie', document),
    set: (text: unknown) => {
      Reflect.set(Document.prototype, 'cookie', text, document);
      const removal = toRemoval(String(text), document);
      if (removals.has(removal)) return;
      removals.add(removal);
      writeRemovals();
    },
  });
}

/** None where the browser refuses them to the page: it refuses them to packages, too. */
async function listDatabases(): Promise<IDBDatabaseInfo[]> {
  try {
    return await indexedDB.databases();
  } catch {
    return [];
  }
}

const deleteDatabase = (name: string): Promise<void> =>
  new Promise((resolve) => {
    const request = indexedDB.deleteDatabase(name);
    // One that another tab has open goes as soon as that lets it go.
    for (const event of ['success', 'error', 'blocked']) request.addEventListener(event, () => resolve());
  });

/** Packages keep names and answers in the browser. On a device that several people use, each finds only their own. */
export async function forgetFormerLearner({ companyId, userid }: LaunchRecord): Promise<void> {
  const next = `${companyId}/${userid}`;
  const former = localStorage.getItem(LEARNER);
  // Older notes have the number alone.
  if (former !== next && former !== String(userid)) {
    const databases = await listDatabases();
    await Promise.all(databases.map(({ name }) => name && deleteDatabase(name)));
    // biome-ignore lint/suspicious/noDocumentCookie: The other way is missing in older browsers, and without HTTPS.
    for (const removal of listRemovals()) document.cookie = removal;
    sessionStorage.clear();
    localStorage.clear();
  }
  for (const removal of listRemovals()) removals.add(removal);
  write(LEARNER, next);
  learner = next;
}
