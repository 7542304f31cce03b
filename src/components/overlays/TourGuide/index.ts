// The overlay is missing here: it comes with the first tour, and the first page does without it.
export type { TourEmitter } from './emitter';
export { Tooltip } from './Tooltip';
export { TourGuideContext } from './TourGuideContext';
export { TourGuideProvider } from './TourGuideProvider';
export { TourGuideZone, type TourGuideZoneProps } from './TourGuideZone';
export { TourGuideZoneByPosition } from './TourGuideZoneByPosition';
export type { TooltipProps, TourStep } from './types';
export { useTourEvent } from './useTourEvent';
export { useTourGuideController } from './useTourGuideController';
