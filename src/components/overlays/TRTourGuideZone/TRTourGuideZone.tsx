import { TourGuideZone, type TourGuideZoneProps } from '@/components/overlays/TourGuide';
import { writeStepText } from '@/components/overlays/TRTooltip/stepText';

export interface TRTourGuideZoneProps extends Omit<TourGuideZoneProps, 'text'> {
  title?: string;
  description?: string;
  /** A change mounts the children anew: with it go typed texts and scroll positions. */
  useTourGuide?: boolean;
}

/** Makes its children a step of a tour, with what the tooltip says there. */
export function TRTourGuideZone({
  title = '',
  description = '',
  useTourGuide = true,
  children,
  ...zone
}: TRTourGuideZoneProps) {
  if (!useTourGuide) return children;
  return (
    <TourGuideZone {...zone} text={writeStepText({ title, description })}>
      {children}
    </TourGuideZone>
  );
}
