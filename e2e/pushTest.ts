import { test as base } from './journey';
import { openPushService } from './pushService';

/** A journey whose browser gets messages. */
export const test = base.extend<{ isAllowed: boolean; pushes: Awaited<ReturnType<typeof openPushService>> }>({
  isAllowed: [true, { option: true }],
  pushes: [
    async ({ context, address, isAllowed }, use) => {
      const pushes = await openPushService(context, address);
      if (isAllowed) await context.grantPermissions(['notifications'], { origin: address });
      await use(pushes);
      pushes.close();
    },
    { auto: true },
  ],
});
