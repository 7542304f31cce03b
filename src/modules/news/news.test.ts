/*
 * Dispatches real actions to a test store and reads the results through its state and the banner
 * selector. The first two tests store news by hand and fake only the kind of device or the reading
 * direction. The last one runs the sagas against a test platform, where both the flags and the
 * list have to come out right.
 */
import * as direction from '@/i18n/direction';
import { storeCompanyInfos } from '@/modules/companyinfos/actions';
import { storeCustomizations } from '@/modules/customization/actions';
import type { CustomizationState } from '@/modules/customization/types';
import { startTestPlatform, startTestSession, startTestStore } from '@/modules/middleware/testSession';
import { device } from '@/platform/device';
import type { Orientation } from '@/platform/orientation/ScreenOrientation';
import { cacheImage } from '@/platform/pictures';
import { createTimeout } from '@/utils/createTimeout';
import { fetchNews, refreshNews, storeNews } from './actions';
import { formatNews } from './formatters';
import { newsSagas } from './sagas';
import { dashboardBannerGenerator } from './selectors';

jest.mock('@/platform/pictures', () => ({ cacheImage: jest.fn() }));

/**
 * Without an image in these items, formatting them asks the picture cache for nothing.
 */
const NEWS = formatNews([{ title: 'First' }, { title: 'Second' }]);

const PICTURES = {
  customDashboardImageTabletUrl: 'tablet.png',
  customDashboardImageMobileUrl: 'phone.png',
  defaultCustomDashboardUrl: 'default.png',
};

// Each row ends with the picture expected first. In the fourth, landscape passes over the tablet
// picture and the phone's is empty, so the choice falls through to the default.
test.each<[Orientation, boolean, Partial<CustomizationState>, string | undefined]>([
  ['portrait', true, { activated: true, ...PICTURES }, 'tablet.png'],
  ['landscape', true, { activated: true, ...PICTURES }, 'phone.png'],
  ['portrait', false, { activated: true, ...PICTURES }, 'phone.png'],
  ['landscape', true, { activated: true, ...PICTURES, customDashboardImageMobileUrl: '' }, 'default.png'],
  ['portrait', false, { activated: false, ...PICTURES }, undefined],
  ['portrait', false, { activated: true }, undefined],
])('%s, on a tablet: %s, the banner of %j begins with %p', async (orientation, isTablet, customization, image) => {
  const tablet = jest.spyOn(device, 'isTablet').mockReturnValue(isTablet);
  const { store } = await startTestStore();
  store.dispatch(storeNews(NEWS));
  store.dispatch(storeCustomizations(customization));
  const banner = dashboardBannerGenerator(orientation)(store.getState());
  expect(banner).toEqual([...(image ? [{ type: 'custom_dashboard_image', image }] : []), ...NEWS]);
  tablet.mockRestore();
});

test('where one reads from the right, the news begin with the last', async () => {
  const isRTLMode = jest.spyOn(direction, 'isRTLMode').mockReturnValue(true);
  const { store } = await startTestStore();
  store.dispatch(storeNews([...NEWS]));
  expect(dashboardBannerGenerator('portrait')(store.getState())).toEqual(NEWS.toReversed());
  isRTLMode.mockRestore();
});

test('news are waited for only while there were never any, and stay when they cannot be had', async () => {
  const platform = await startTestPlatform();
  const { store } = await startTestSession(newsSagas);
  const { dispatch, getState } = store;
  // The flag is read straight after the dispatch, before anything is awaited, because it is
  // lowered again as soon as the load ends.
  const run = async (action: { type: string }, flag: 'NEWS_LOADING' | 'NEWS_REFRESHING') => {
    const calls = (await platform.requests()).length;
    dispatch(action);
    const isAwaited = getState().flags[flag];
    // The count shows that a request went out, the flag that a load which raised it has ended.
    // Where the flag never rises, as in the second fetch, the count alone ends the loop.
    while ((await platform.requests()).length === calls || getState().flags[flag]) await createTimeout(5);
    return isAwaited;
  };

  // The setting is still off here, so the saga returns before it touches the flag, which stays
  // undefined rather than false.
  dispatch(fetchNews());
  expect(getState().flags.NEWS_LOADING).toBeUndefined();
  dispatch(storeCompanyInfos({}, {}, {}, {}, { customization: { news: true } }, {}));
  expect(await run(fetchNews(), 'NEWS_LOADING')).toBe(true);
  const { list } = getState().news;
  expect(list.map(({ title }) => title)).toEqual(['Help is near', 'New canteen', 'Partner academy']);
  expect(list[0]?.link).toMatch(/^http:\/\/acme\.localhost:\d+\/training\/view\/101$/);
  expect(cacheImage).toHaveBeenCalledWith(list[0]?.image);
  // The first load has left a fetch date, so this one goes on without raising the flag.
  expect(await run(fetchNews(), 'NEWS_LOADING')).toBe(false);

  await platform.addFault({ method: 'GET', path: '/mw/home/mobile/getNews', status: 500 });
  expect(await run(refreshNews(), 'NEWS_REFRESHING')).toBe(true);
  // Compared by identity: a failed load stores nothing, so the very array of the first load has to
  // be there still.
  expect(getState().news.list).toBe(list);
  await platform.close();
});
