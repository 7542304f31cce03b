import { type ComponentType, createElement, useContext, useEffect, useEffectEvent, useMemo } from 'react';
import { TourGuideContext } from './TourGuideContext';
import { TourGuideZone } from './TourGuideZone';
import { TourGuideZoneByPosition } from './TourGuideZoneByPosition';
import { DEFAULT_TOUR } from './tours';

const bindZone =
  <Props extends { tourKey?: string }>(Zone: ComponentType<Props>, tourKey: string) =>
  (props: Props) =>
    createElement(Zone, { ...props, tourKey });

/**
 * One tour in the hands of its screen.
 *
 * `canStart` changes only while the tour is the active one, which is the tour whose controller mounted or started last.
 * A screen among others therefore keeps its zones' `active` off at first. Once it has the focus and its data, and no
 * other tour shows, it claims its tour and turns them on, both in one effect:
 *
 *     setTourKey?.(tourKey); // of TourGuideContext
 *     setZonesActive(true);
 */
export function useTourGuideController(tourKey: string = DEFAULT_TOUR) {
  const { setTourKey, start, stop, getCurrentStep, eventEmitter, canStart } = useContext(TourGuideContext);

  const claim = useEffectEvent(() => setTourKey?.(tourKey));
  useEffect(() => claim(), []);

  // Always the same: zones of a new kind would mount anew with every drawing of the screen.
  const controls = useMemo(
    () => ({
      tourKey,
      /** From the named step, by default the first. */
      start: (stepName?: string): void => {
        setTourKey?.(tourKey);
        start?.(tourKey, stepName);
      },
      /** Ends the tour that shows, whichever it is. */
      stop: (): void => stop?.(tourKey),
      /** The same for this tour alone, and as one that ended by itself: without a reason. */
      abandon: (): void => {
        if (getCurrentStep?.(tourKey)?.name !== undefined) stop?.();
      },
      getCurrentStep: () => getCurrentStep?.(tourKey),
      TourGuideZone: bindZone(TourGuideZone, tourKey),
      TourGuideZoneByPosition: bindZone(TourGuideZoneByPosition, tourKey),
    }),
    [tourKey, setTourKey, start, stop, getCurrentStep],
  );

  return {
    ...controls,
    /** Whether a zone is registered. */
    canStart: canStart[tourKey],
    /** Absent until a zone has registered. */
    eventEmitter: eventEmitter?.[tourKey],
  };
}
