import edFlex from '@/images/external/edflex.svg';
import edFlexLandscape from '@/images/external/edflex_landscape.svg';
import edFlexTabletLandscape from '@/images/external/edflex_tablet_landscape.svg';
import udemy from '@/images/external/udemy.svg';
import udemyLandscape from '@/images/external/udemy_landscape.svg';
import udemyTabletLandscape from '@/images/external/udemy_tablet_landscape.svg';
import type { ExternalContent } from '@/modules/catalog/types';
import { device } from '@/platform/device';

const PICTURES = {
  udemy: { narrow: udemy, wide: udemyLandscape, widest: udemyTabletLandscape },
  edFlex: { narrow: edFlex, wide: edFlexLandscape, widest: edFlexTabletLandscape },
} as const;

const [UPRIGHT, LANDSCAPE] = device.isTablet() ? (['wide', 'widest'] as const) : (['narrow', 'wide'] as const);

export const getBannerPicture = (type: ExternalContent['type'], isLandscape: boolean) =>
  PICTURES[type][isLandscape ? LANDSCAPE : UPRIGHT];
