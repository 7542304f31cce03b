import { startPlatform } from '../startPlatform';

test('the second port has the worker, which knows the app, and nothing of the platform', async () => {
  const { port, packagesUrl, close } = await startPlatform();
  const ask = (path: string) => globalThis.fetch(packagesUrl + path);

  const worker = await ask('/packages/worker.js');
  expect(worker.headers.get('Service-Worker-Allowed')).toBe('/');
  expect(await (await ask('/packages/frame.js')).text()).toContain(`'${port}'`);
  expect((await ask('/packages/')).headers.get('Content-Type')).toContain('text/html');

  for (const path of ['/', '/sw.js', '/control/requests', '/mw/me', '/packages/..%2fsw.js']) {
    expect([path, (await ask(path)).status]).toEqual([path, 404]);
  }
  await close();
});
