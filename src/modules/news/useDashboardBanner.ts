import { useSelector } from 'react-redux';
import { ScreenOrientation } from '@/platform/orientation/ScreenOrientation';
import { useScreenOrientation } from '@/platform/orientation/useScreenOrientation';
import { dashboardBannerGenerator } from './selectors';

const { LANDSCAPE, PORTRAIT } = ScreenOrientation;

/** All who ask share the lists, and what is drawn from them. */
const BANNERS = {
  [LANDSCAPE]: dashboardBannerGenerator(LANDSCAPE),
  [PORTRAIT]: dashboardBannerGenerator(PORTRAIT),
};

export const useDashboardBanner = () => useSelector(BANNERS[useScreenOrientation()]);
