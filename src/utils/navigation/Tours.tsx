import type { ReactNode } from 'react';
import { TourGuideProvider } from '@/components/overlays/TourGuide';
import { TourTooltip } from '@/components/overlays/TRTooltip/TourTooltip';
import { defaultColors } from '@/theme/colors';

/** Leads the tours of all screens inside. */
export const Tours = ({ children }: { children: ReactNode }) => (
  <TourGuideProvider
    tooltipComponent={TourTooltip}
    preventOutsideInteraction
    animationDuration={300}
    backdropColor={defaultColors.foundations.miscellaneous.overlayProductTour}
    androidStatusBarVisible
  >
    {children}
  </TourGuideProvider>
);
