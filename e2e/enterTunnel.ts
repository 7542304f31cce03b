import type { Page } from '@playwright/test';

/** The platform acts on the next such call. Then the network is gone for so many milliseconds, and the answer with it. */
export async function enterTunnel(page: Page, address: string, time: number): Promise<void> {
  const context = page.context();
  await page.route(
    address,
    async (route) => {
      await route.fetch();
      await context.setOffline(true);
      await route.abort('internetdisconnected');
      setTimeout(() => void context.setOffline(false), time);
    },
    { times: 1 },
  );
}
