import type { BrowserContext } from '@playwright/test';
import { type Subscription, startPushService } from '../server/pushStandIn';

interface SubscriptionOfPage extends Subscription {
  /** By which the browser knows the platform. */
  serverKey: string;
}

type Task = 'find' | 'subscribe' | 'unsubscribe';

declare global {
  interface Window {
    pushService: (task: Task, serverKey?: string) => Promise<SubscriptionOfPage | undefined>;
  }
}

/** Runs in the page. The browser's own service needs the internet. */
function replaceService(): void {
  const toBytes = (text: string) =>
    Uint8Array.from(atob(text.replaceAll('-', '+').replaceAll('_', '/')), (letter) => letter.charCodeAt(0));

  const toSubscription = ({ endpoint, keys, serverKey }: SubscriptionOfPage) => ({
    endpoint,
    options: { userVisibleOnly: true, applicationServerKey: toBytes(serverKey).buffer },
    toJSON: () => ({ endpoint, expirationTime: null, keys }),
    unsubscribe: async () => {
      if (!navigator.onLine) throw new DOMException('The push service is out of reach', 'AbortError');
      await window.pushService('unsubscribe');
      return true;
    },
  });

  const ask = async (...task: Parameters<Window['pushService']>) => {
    const found = await window.pushService(...task);
    return found ? toSubscription(found) : null;
  };

  Object.assign(PushManager.prototype, {
    getSubscription: () => ask('find'),
    subscribe: ({ applicationServerKey }: { applicationServerKey: string }) => ask('subscribe', applicationServerKey),
  });
}

/** Of the worker. */
declare const registration: ServiceWorkerRegistration;
declare const NotificationEvent: new (type: string, content: { notification: Notification }) => Event;

/**
 * Runs in the page and in the worker. Whoever asks the browser for its notifications while one is about to appear makes it
 * forget that one: of 100 it lost 14.
 */
function showInTurn(): void {
  const { showNotification } = ServiceWorkerRegistration.prototype;
  ServiceWorkerRegistration.prototype.showNotification = function show(...content) {
    return navigator.locks.request('shown', () => showNotification.apply(this, content));
  };
}

/** Runs in the worker. */
const listNotifications = () =>
  navigator.locks.request('shown', async () => (await registration.getNotifications()).map(({ title }) => title));

/** Hands messages to the app's worker, as the browser does. It has a page of its own for that, which is none of the app's. */
async function reachWorker(context: BrowserContext, address: string) {
  const session = await context.newCDPSession(await context.newPage());
  const registrations = new Map<string, string>();
  session.on('ServiceWorker.workerRegistrationUpdated', ({ registrations: changed }) => {
    for (const { scopeURL, registrationId } of changed) registrations.set(scopeURL, registrationId);
  });
  await session.send('ServiceWorker.enable');
  return async (data: string) => {
    const registrationId = registrations.get(`${address}/`);
    if (!registrationId) throw new Error('The app has no worker');
    await session.send('ServiceWorker.deliverPushMessage', { origin: address, registrationId, data });
  };
}

/** Runs in the page. The browser may never call a page idle that has nothing to draw. */
const untilIdle = () => new Promise((resolve) => requestIdleCallback(resolve, { timeout: 2000 }));

/** Runs in the worker. Only a real press lets it open or focus a page, so the journey does that. */
async function pressNotification(title: string): Promise<void> {
  const notification = (await registration.getNotifications()).find((shown) => shown.title === title);
  if (!notification) throw new Error(`There is no notification "${title}"`);
  const press = new NotificationEvent('notificationclick', { notification });
  const work: Promise<unknown>[] = [];
  // Its own takes no work from an event that a script has made.
  Object.assign(press, { waitUntil: (next: Promise<unknown>) => work.push(next) });
  dispatchEvent(press);
  await Promise.allSettled(work);
}

/**
 * Stands in for the push service of one browser: what the platform sends reaches the app's worker. To be called before the
 * app opens.
 */
export async function openPushService(context: BrowserContext, address: string) {
  const service = await startPushService(await reachWorker(context, address));
  let subscription: SubscriptionOfPage | undefined;
  await context.exposeFunction('pushService', (task: Task, serverKey = '') => {
    if (task === 'subscribe') subscription ??= { ...service.subscribe(), serverKey };
    if (task === 'unsubscribe') {
      service.unsubscribe();
      subscription = undefined;
    }
    return subscription;
  });
  await context.addInitScript(replaceService);
  await context.addInitScript(showInTurn);
  context.on('serviceworker', (worker) => void worker.evaluate(showInTurn));

  const findWorker = () => {
    const worker = context.serviceWorkers().find((candidate) => candidate.url() === `${address}/sw.js`);
    if (!worker) throw new Error('The app has no worker');
    return worker;
  };
  return {
    /** The titles of what the browser shows. */
    list: () => findWorker().evaluate(listNotifications),
    press: async (title: string) => {
      // A page that is too busy to answer leaves the notification to a new window, which only a real press opens.
      await Promise.all(context.pages().map((page) => page.evaluate(untilIdle)));
      await findWorker().evaluate(pressNotification, title);
    },
    close: service.close,
  };
}
