import { i18n } from '@/i18n/i18n';
import { links } from '@/platform/links';
import { CrashReportService } from '@/services/crashReports/CrashReportService';
import { ToastsService } from '@/services/toasts/ToastsService';
import { LinkingService } from './LinkingService';

const { openUrl, openUrlLater, openUrlInAppBrowser, parseLink, getInitialLink } = LinkingService;

const open = jest.spyOn(links, 'open').mockResolvedValue();
const warn = jest.spyOn(ToastsService, 'showError').mockReturnValue();
const note = jest.spyOn(CrashReportService, 'captureGeneralBreadcrumb').mockReturnValue();
const report = jest.spyOn(CrashReportService, 'captureMessage').mockReturnValue();

jest.useFakeTimers();

beforeAll(() => i18n.load('en'));
beforeEach(() => jest.clearAllMocks());

test.each([
  ['https://acme.example/a?b=c#d', 'https://acme.example/a?b=c#d'],
  ['HTTPS://acme.example', 'https://acme.example/'],
  // Some systems would read it as an address without a host.
  ['https:\\\\acme.example', 'https://acme.example/'],
  ['mailto:help@acme.example', 'mailto:help@acme.example'],
  ['tel:+33123', 'tel:+33123'],
])('%s opens within the press', (url, opened) => {
  void openUrl(url);
  expect(open).toHaveBeenCalledWith(opened);
});

test.each([
  'javascript:alert(1)',
  ' java\nscript:alert(1)',
  'data:text/html,<script>alert(1)</script>',
  'blob:https://acme.example/1',
  'file:///etc/passwd',
  'intent://scan#Intent;scheme=https;end',
  'about:blank',
  '//acme.example',
  'acme.example',
])('%s opens nowhere', async (url) => {
  await openUrl(url);
  expect(open).not.toHaveBeenCalled();
  expect(warn).toHaveBeenCalledWith('Could not open this link');
});

test('a place is looked for on a map as a whole', async () => {
  await LinkingService.openMap('3 & 4, Rua de São João #2');
  expect(open).toHaveBeenCalledWith(
    'https://www.openstreetmap.org/search?query=3%20%26%204%2C%20Rua%20de%20S%C3%A3o%20Jo%C3%A3o%20%232',
  );
});

test('an address that fails is reported without what may be a token', async () => {
  const url = 'https://acme.example/sign?token=secret#secret';
  open.mockRejectedValueOnce(new Error(`Could not open URL '${url}'`));
  await openUrl(url);
  expect(warn).toHaveBeenCalledWith('Could not open this link');
  const shown = 'https://acme.example/sign';
  expect(note).toHaveBeenCalledWith(`Error when opening link ${shown}: Could not open URL '${shown}'`);
  expect(report).toHaveBeenCalledWith('[linking-service] Error when opening a link');

  await openUrl('intent:x?token=secret');
  expect(note).toHaveBeenLastCalledWith("Can't open link intent:x");
});

test('a page of somebody else opens outside, even if the app has one for its path', async () => {
  const openInApp = jest.fn().mockReturnValueOnce(true);
  LinkingService.addListener({ open: openInApp, receive: jest.fn() });
  const url = 'https://partner.example/training/view/1';
  await openUrlInAppBrowser(url);
  expect([openInApp, open].map(({ mock }) => mock.calls)).toEqual([[[url]], []]);
  await openUrlInAppBrowser(url, { isForeign: true });
  expect([openInApp, open].map(({ mock }) => mock.calls)).toEqual([[[url]], [[url]]]);
  LinkingService.removeListener();
});

test('whoever waits for an address hears that it fails, and the tab does not stay', async () => {
  const release = jest.fn();
  jest.spyOn(links, 'reserveTab').mockReturnValue({ open: links.open, release });
  await expect(openUrlLater(Promise.reject(new Error('offline')))).rejects.toThrow('offline');
  expect(release).toHaveBeenCalled();
  expect(open).not.toHaveBeenCalled();
});

test('a link is taken apart, its query decoded', () => {
  expect(parseLink('tarvion://tarvion/SigninSaml/mobile?access_token=a%2Bb&id=1&id=2&__proto__=x')).toEqual({
    href: 'tarvion://tarvion/SigninSaml/mobile?access_token=a%2Bb&id=1&id=2&__proto__=x',
    hostname: 'tarvion',
    pathname: '/SigninSaml/mobile',
    query: Object.fromEntries([
      ['access_token', 'a+b'],
      ['id', ['1', '2']],
      ['__proto__', 'x'],
    ]),
  });
  expect(parseLink(['https://a.example/b', 'https://c.example'])?.pathname).toBe('/b');
  expect(parseLink('')).toBeUndefined();
  expect(parseLink('no address')).toBeUndefined();
});

const APP = 'https://acme.example/';

test.each([
  ['a link', `${APP}training/view/3?a=b`, `${APP}training/view/3?a=b`],
  ['a link inside of another', `${APP}?link=${encodeURIComponent(`${APP}catalog?a=b`)}`, `${APP}catalog?a=b`],
  ['the app itself', APP, undefined],
  ['nothing', null, undefined],
])('started by %s', async (_case, address, followed) => {
  jest.spyOn(links, 'getLaunchAddress').mockResolvedValue(address);
  expect((await getInitialLink())?.href).toBe(followed);
});

test('a system that does not tell the launch link keeps nobody waiting for long', async () => {
  jest.spyOn(links, 'getLaunchAddress').mockReturnValue(new Promise(() => undefined));
  const isOver = jest.fn();
  getInitialLink().then(isOver);
  await jest.advanceTimersByTimeAsync(5000);
  expect(isOver).toHaveBeenCalledWith(undefined);
});

test('a link that arrives is heard by the latest listener alone', () => {
  const system = new Set<(address: string) => void>();
  jest.spyOn(links, 'subscribe').mockImplementation((onAddress) => {
    system.add(onAddress);
    return () => system.delete(onAddress);
  });
  const arrive = (address: string) => {
    for (const onAddress of system) onAddress(address);
  };
  const [former, latest] = [jest.fn(), jest.fn()];
  LinkingService.addListener({ open: () => false, receive: former });
  LinkingService.addListener({ open: () => false, receive: latest });

  arrive(`${APP}?link=${encodeURIComponent(`${APP}catalog`)}`);
  expect(latest.mock.calls).toMatchObject([[{ pathname: '/catalog' }]]);
  LinkingService.removeListener();
  arrive(`${APP}catalog`);
  expect(latest).toHaveBeenCalledTimes(1);
  expect(former).not.toHaveBeenCalled();
});
