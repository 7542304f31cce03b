/*
 * Derives from the state what the home screen shows and what the sagas need to know before a load.
 * The banner builds on the list in reading order and puts at most one picture in front of it. Each
 * call of dashboardBannerGenerator makes a selector with a memory of its own, so a caller should
 * keep the one it got and not make a new one for each read.
 */
import { createSelector } from '@reduxjs/toolkit';
import { isRTLMode } from '@/i18n/direction';
import { settingGenerator } from '@/modules/companyinfos/selectors';
import { customizationSelectorFormatted } from '@/modules/customization/selectors';
import type { CustomizationState } from '@/modules/customization/types';
import { device } from '@/platform/device';
import { type Orientation, ScreenOrientation } from '@/platform/orientation/ScreenOrientation';
import type { FirstState } from '@/store/current';
import type { BannerEntry } from './types';

/** In the order in which they are read. */
export const newsSelector = createSelector(
  (state: FirstState) => state.news.list,
  (list) => (isRTLMode() ? list.toReversed() : [...list]),
);

export const lastFetchDateSelector = (state: FirstState) => state.news.lastFetchDate;

const newsSettingSelector = settingGenerator('customization', 'news');

export const isNewsConfigActivated = (state: FirstState): boolean => Boolean(newsSettingSelector(state));

type Pictures = Pick<
  CustomizationState,
  'customDashboardImageTabletUrl' | 'customDashboardImageMobileUrl' | 'defaultCustomDashboardUrl'
>;

function choosePicture(pictures: Pictures, orientation: Orientation): string {
  // Every orientation other than landscape counts as upright. A phone never gets the tablet
  // picture.
  const isUprightTablet = device.isTablet() && orientation !== ScreenOrientation.LANDSCAPE;
  return (
    (isUprightTablet && pictures.customDashboardImageTabletUrl) ||
    pictures.customDashboardImageMobileUrl ||
    pictures.defaultCustomDashboardUrl
  );
}

/** What the home screen shows above all else: the company's picture, if it has one, and the news. */
export const dashboardBannerGenerator = (orientation: Orientation) =>
  createSelector(newsSelector, customizationSelectorFormatted, (news, customization): BannerEntry[] => {
    // False when customization is not activated, and empty when no address is set. Either way the
    // news array itself is returned, without a copy.
    const image = customization.activated && choosePicture(customization, orientation);
    return image ? [{ type: 'custom_dashboard_image', image }, ...news] : news;
  });
