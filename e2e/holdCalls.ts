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

/** The platform acts at once, and its answers to these calls are on their way for so many milliseconds. */
export async function slowAnswers(page: Pick<Page, 'route'>, address: string | RegExp, delay: number): Promise<void> {
  await page.route(address, async (route) => {
    const response = await route.fetch();
    await new Promise((resolve) => setTimeout(resolve, delay));
    await route.fulfill({ response });
  });
}
