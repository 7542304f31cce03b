import type { ReactNode } from 'react';
import { View } from 'react-native';
import { TRTourGuideZone, type TRTourGuideZoneProps } from '@/components/overlays/TRTourGuideZone/TRTourGuideZone';
import { t } from '@/i18n/i18n';
import { device } from '@/platform/device';
import { Spacing } from '@/theme/Spacing';
import { type StepNumbers, type TourSection, type ViewedSections, viewedFlagOf, ZONES } from './sections';

export interface HomeTourProps {
  /** What all zones of the tour have in common. */
  tourGuideZoneProps: Partial<TRTourGuideZoneProps>;
  productTourForHomeSections: ViewedSections;
  productTourSections: StepNumbers;
  /** Hears how far below the top of the list a section begins. */
  setOnLayout?: (section: TourSection, top: number) => void;
}

interface HomeZoneProps extends HomeTourProps {
  section: TourSection;
  /** Goes over what the zone has by itself. */
  look?: Partial<TRTourGuideZoneProps>;
  children: ReactNode;
}

/** What stands above a section, and belongs to it. */
export const MASK_MARGIN = device.isTablet() ? Spacing.BIGGER_PADDING : Spacing.VERTICAL_PADDING;

/** One section, as a step of the tour until the learner has seen that. */
export function HomeZone({
  section,
  tourGuideZoneProps,
  productTourForHomeSections,
  productTourSections,
  setOnLayout,
  look,
  children,
}: HomeZoneProps) {
  const { title, description, stepKey, testID } = ZONES[section];
  const isDue = productTourForHomeSections[viewedFlagOf(section)] === false;
  return (
    <View onLayout={({ nativeEvent }) => setOnLayout?.(section, nativeEvent.layout.y)} testID={testID}>
      <TRTourGuideZone
        tooltipBottomOffset={113}
        maskMarginTop={MASK_MARGIN}
        maskLessHeight={MASK_MARGIN}
        {...tourGuideZoneProps}
        {...look}
        zone={section}
        title={t(title)}
        description={t(description)}
        currentStepNumber={productTourSections[stepKey]}
        // Without the zone around them, the cards would be mounted anew once the tour has ended.
        active={isDue && tourGuideZoneProps.active !== false}
      >
        {children}
      </TRTourGuideZone>
    </View>
  );
}
