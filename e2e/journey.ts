import { type BrowserContext, test as base, type CDPSession, expect, type Page, type Response } from '@playwright/test';
import { startPlatform } from '../server/startPlatform';
import { steer } from '../server/steer';

export { expect };

export interface WorkerOptions {
  /** Folder of the built app that the journeys go through. */
  webRoot: string;
}

interface WorkerFixtures {
  address: string;
}

interface JourneyOptions {
  /** Files that the journey's pages ask for in vain. All others have to be there. */
  missingFiles: RegExp | undefined;
}

/** Narrower ones are phones, whose screens are sharp. */
const NARROWEST_TABLET = 600;

/** Calls may well be answered so. */
const isMissingFile = (response: Response): boolean =>
  response.status() === 404 && !['fetch', 'xhr'].includes(response.request().resourceType());

/** Some browsers let a page that opens while the network is cut believe that it is online. */
function tellPagesOfNetwork(context: BrowserContext): void {
  let isCut = false;
  // What a session has told the browser lasts as long as the session.
  const sessions = new WeakMap<Page, Promise<CDPSession>>();
  const tell = async (page: Page): Promise<void> => {
    const session = sessions.get(page) ?? context.newCDPSession(page);
    sessions.set(page, session);
    const unlimited = { latency: 0, downloadThroughput: -1, uploadThroughput: -1 };
    await (await session).send('Network.overrideNetworkState', { offline: isCut, ...unlimited });
  };

  const setOffline = context.setOffline.bind(context);
  context.setOffline = async (offline) => {
    isCut = offline;
    await setOffline(offline);
    await Promise.all(context.pages().map(tell));
  };
  context.on('page', (page) => {
    page.on('framenavigated', (frame) => {
      // A page that is closed meanwhile needs it no longer.
      if (isCut && frame === page.mainFrame()) tell(page).catch(() => undefined);
    });
  });
}

/** A journey on fresh data. Through `platform` it steers the local platform and reads what arrived there. */
export const test = base.extend<
  JourneyOptions & { platform: ReturnType<typeof steer> },
  WorkerOptions & WorkerFixtures
>({
  webRoot: ['', { option: true, scope: 'worker' }],
  address: [
    async ({ webRoot }, use) => {
      const platform = await startPlatform({ webRoot, build: { EDITION: 'companies' } });
      await use(platform.url);
      await platform.close();
    },
    { scope: 'worker' },
  ],
  baseURL: ({ address }, use) => use(address),
  deviceScaleFactor: ({ viewport }, use) => use(viewport && viewport.width < NARROWEST_TABLET ? 2 : 1),
  missingFiles: [undefined, { option: true }],
  context: async ({ context, missingFiles }, use) => {
    tellPagesOfNetwork(context);
    const missing: string[] = [];
    context.on('response', (response) => {
      if (isMissingFile(response) && !missingFiles?.test(response.url())) missing.push(response.url());
    });
    await use(context);
    expect(missing, 'files that are missing').toEqual([]);
  },
  platform: [
    async ({ address, browser }, use) => {
      const platform = steer({ url: address });
      await platform.reset();
      await use(platform);
      // Whoever else took part would be online in the next journey too.
      await Promise.all(browser.contexts().map((context) => context.close()));
    },
    { auto: true },
  ],
});
