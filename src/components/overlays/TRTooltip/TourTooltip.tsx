import { useLoaded } from '@/components/hooks/useLoaded';
import type { TooltipProps } from '@/components/overlays/TourGuide';

const loadTooltip = async () => (await import('./TRTooltip')).TRTooltip;

/** The tooltip for tours. It comes with the first one, not with the first page. */
export function TourTooltip(props: TooltipProps) {
  const Tooltip = useLoaded(true, loadTooltip, props.handleStop);
  return Tooltip && <Tooltip {...props} />;
}
