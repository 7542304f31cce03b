import { buildValues } from '@/config/buildValues';
import { doNothing } from '@/utils/doNothing';
import { isObject } from '@/utils/records';
import { createPresses } from './createPresses';
import type { Notifications, Press, PushMessage } from './types';
import { workerNotes } from './workerNotes';

// The worker receives the messages and the presses: see public/push.js. It asks the pages who takes them.

/** The names of what page and worker both write. */
const PRESS = 'press';
/** Whoever the messages were for has logged out. From then on the worker shows none, until there is a new token. */
const LOGGED_OUT = 'logged-out';

/** Milliseconds after which a press counts no more. */
const PRESS_LIFETIME = 60_000;

/** Some logins start the page anew. No other tab sees what it holds. */
const heldPress = {
  get: () => JSON.parse(globalThis.sessionStorage?.getItem(PRESS) ?? 'null') ?? undefined,
  set: (press?: Press) => globalThis.sessionStorage?.setItem(PRESS, JSON.stringify(press ?? null)),
};
const presses = createPresses(heldPress);
const messageListeners = new Set<(message: PushMessage) => void>();
/** Taken while one page gave way to another, and nobody listened. */
let unheard: PushMessage[] = [];

function tellListeners(message: PushMessage): void {
  if (messageListeners.size === 0) unheard.push(message);
  for (const listener of [...messageListeners]) listener(message);
}

const isPress = (note: unknown): note is Press & { time: number } => isObject(note) && 'time' in note;

/** Several pages may look for it, and one gets it. */
async function readPress(): Promise<void> {
  const press = await workerNotes.read(PRESS);
  const isOwn = isPress(press) && (await workerNotes.remove(PRESS));
  if (isOwn && Date.now() - press.time < PRESS_LIFETIME) presses.add(press);
}

/** What this page takes, by the worker's question. */
const TAKERS: Record<string, { isReady: () => boolean; take: (content: PushMessage) => void }> = {
  press: { isReady: () => true, take: () => void readPress() },
  message: {
    isReady: () => messageListeners.size > 0,
    take: tellListeners,
  },
};

function answerWorker({ data: question, ports: [port] }: MessageEvent<string>): void {
  const taker = TAKERS[question];
  if (!port || !taker?.isReady()) return;
  port.onmessage = ({ data }: MessageEvent<PushMessage>) => taker.take(data);
  port.postMessage('here');
}

const serviceWorker = globalThis.navigator?.serviceWorker;
serviceWorker?.addEventListener('message', answerWorker);
/** The page may have been opened by a press. */
const launch = readPress().catch((error) => console.warn('Nobody knows whether a press has opened the app:', error));

const getRegistration = async () => navigator.serviceWorker?.getRegistration();

const findSubscription = async () => (await getRegistration())?.pushManager?.getSubscription();

/** As the browser was given it. */
function keyOf({ options }: PushSubscription): string {
  const bytes = new Uint8Array(options.applicationServerKey ?? []);
  return btoa(String.fromCharCode(...bytes))
    .replaceAll('+', '-')
    .replaceAll('/', '_')
    .replaceAll('=', '');
}

async function endSubscription(subscription: PushSubscription): Promise<void> {
  if (!(await subscription.unsubscribe())) throw new Error('The browser keeps the subscription');
}

export const notifications: Notifications = {
  system: 'web',

  show: async ({ id, title, body, data }) => {
    // The worker may have shown it already.
    if (globalThis.Notification?.permission !== 'granted' || 'isShown' in data) return;
    // A phone's browser lets only the worker show some.
    await (await getRegistration())?.showNotification(title, { body, data, tag: id });
  },

  clear: async () => {
    const shown = await (await getRegistration())?.getNotifications();
    for (const notification of shown ?? []) notification.close();
  },

  getToken: async () => {
    const { pushKey } = buildValues;
    if (!pushKey || !navigator.serviceWorker || !globalThis.PushManager) return null;
    await notifications.deleteLeftToken();
    const { pushManager } = await navigator.serviceWorker.ready;
    const former = await pushManager.getSubscription();
    // The browser refuses a second one beside it.
    if (former && keyOf(former) !== pushKey) await endSubscription(former);
    const subscription = await pushManager.subscribe({ userVisibleOnly: true, applicationServerKey: pushKey });
    await workerNotes.remove(LOGGED_OUT);
    return JSON.stringify(subscription);
  },
  deleteToken: async (token) => {
    const subscription = await findSubscription();
    // Somebody may have signed in meanwhile, in another tab.
    if (!subscription || (token && JSON.parse(token).endpoint !== subscription.endpoint)) return;
    await workerNotes.write(LOGGED_OUT, true);
    try {
      await endSubscription(subscription);
    } finally {
      // Until the note was there the worker showed messages, which nobody else may read.
      await notifications.clear();
    }
  },
  deleteLeftToken: async () => {
    if (!(await workerNotes.read(LOGGED_OUT))) return;
    const subscription = await findSubscription();
    if (subscription) await endSubscription(subscription);
  },

  onMessage: (listener) => {
    messageListeners.add(listener);
    const late = unheard;
    unheard = [];
    for (const message of late) listener(message);
    return () => void messageListeners.delete(listener);
  },
  onPress: presses.subscribe,
  takePress: async () => {
    await launch;
    return presses.take();
  },
  // That is the worker's.
  watchBackground: doNothing,
};
