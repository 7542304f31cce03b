import type { Page } from '@playwright/test';

/** Of these calls, for data or files, the platform does not hear before the result is called. */
export async function holdCalls(page: Pick<Page, 'route'>, address: string | RegExp): Promise<() => void> {
  let send = () => {};
  const isSent = new Promise<void>((resolve) => {
    send = resolve;
  });
  await page.route(address, (route) => isSent.then(() => route.continue()));
  return send;
}
