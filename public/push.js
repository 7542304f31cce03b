// What the push service brings to the browser, and the presses on notifications. The app's pages have their side in
// src/platform/notifications.

/** What pages and worker tell each other, also when only one of them runs. */
const NOTES = 'notifications';
const addressOfNote = (name) => `/notes/${name}`;

async function readNote(name) {
  const note = await (await caches.open(NOTES)).match(addressOfNote(name));
  return note?.json();
}

async function writeNote(name, content) {
  await (await caches.open(NOTES)).put(addressOfNote(name), Response.json(content));
}

/** Milliseconds that a page has to say that it is there. After a second, some browsers let a press open nothing. */
const TIME_TO_ANSWER = 500;

/** Resolves to the page and a line to it, unless it is another page than the app's, or has no use for it. */
function ask(page, question) {
  const { port1: line, port2 } = new MessageChannel();
  return new Promise((resolve) => {
    const giveUp = setTimeout(() => {
      // The page may have been too busy, and must not take what somebody else has got by now.
      line.close();
      resolve();
    }, TIME_TO_ANSWER);
    line.onmessage = () => {
      clearTimeout(giveUp);
      resolve({ page, line });
    };
    page.postMessage(question, [port2]);
  });
}

/** The first that takes it. The browser gives them in the order in which they were last in front. */
async function findTaker(question, isAsked = () => true) {
  const pages = await self.clients.matchAll({ type: 'window', includeUncontrolled: true });
  const answers = pages.filter(isAsked).map((page) => ask(page, question));
  for (const answer of answers) {
    const taker = await answer;
    if (taker) return taker;
  }
}

const raiseBadge = () =>
  navigator.locks.request('badge', async () => {
    const count = ((await readNote('badge')) ?? 0) + 1;
    await writeNote('badge', count);
    // Not every browser knows it.
    await navigator.setAppBadge?.(count);
  });

/** By it the worker knows its own notifications from those of the app. */
const OF_MESSAGE = 'message/';

async function show({ title = '', body = '', data = {} }) {
  if (!title && !body) return;
  await self.registration.showNotification(title, { body, data, tag: OF_MESSAGE + crypto.randomUUID() });
}

/** Safari ends the subscription after three messages that the worker has not shown itself. */
const hasToShow = () => /AppleWebKit(?!.*Chrome)/.test(navigator.userAgent);

async function receive(message) {
  const taker = await findTaker('message', ({ visibilityState }) => visibilityState === 'visible');
  // Whoever it was for has logged out, without a network or while the pages were asked. Nobody else may read it.
  if (await readNote('logged-out')) {
    await (await self.registration.pushManager.getSubscription())?.unsubscribe();
    return;
  }
  if (taker) {
    const isShown = hasToShow();
    taker.line.postMessage(isShown ? { ...message, data: { ...message.data, isShown } } : message);
    if (isShown) await show(message);
    return;
  }
  await show(message);
  if (message.data?.notificationKey) await raiseBadge();
}

async function followPress({ tag, data }) {
  // A page that opens now has to find it.
  await writeNote('press', { data: data ?? {}, isOfMessage: tag.startsWith(OF_MESSAGE), time: Date.now() });
  const taker = await findTaker('press');
  if (!taker) {
    await self.clients.openWindow('/');
    return;
  }
  taker.line.postMessage('noted');
  await taker.page.focus();
}

self.addEventListener('push', (event) => event.waitUntil(receive(event.data?.json() ?? {})));

self.addEventListener('notificationclick', (event) => {
  event.notification.close();
  event.waitUntil(followPress(event.notification));
});
