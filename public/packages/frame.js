// Packages are served at an origin of their own, on the app's host and at another port. There a small page, framed by the
// app, joins the worker that answers them to the app that has their files.

/** Whoever serves this folder fills in the app's port. Without it the app has the usual one. */
const APP_PORT = '%APP_PORT%';

self.APP = Object.assign(new URL(location.origin), { port: APP_PORT.startsWith('%') ? '' : APP_PORT }).origin;

/** Runs in the page. It travels as text, so it knows nothing but itself. */
self.joinApp = (app) => {
  // Nobody but the app hears it, whoever frames the page.
  const tell = (message, ports) => parent.postMessage(message, app, ports);

  async function join() {
    const { serviceWorker } = navigator;
    serviceWorker.addEventListener('message', ({ data, ports }) => tell(data, ports));
    serviceWorker.startMessages();
    await serviceWorker.register('/packages/worker.js', { scope: '/', updateViaCache: 'none' });
    await serviceWorker.ready;
  }
  join().then(
    () => tell('ready'),
    (error) => tell(String(error)),
  );
};
