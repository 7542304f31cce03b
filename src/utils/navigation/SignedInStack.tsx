import { useEffect } from 'react';
import { useTourGuideController } from '@/components/TourGuide';
import { AnalyticsService, EventName } from '@/services/AnalyticsService';
import { RouteStack } from './RouteStack';
import { routes } from './routes';
import { screenOptionsFunction } from './screenOptions';
import { Tours } from './Tours';

/** The tour without a name hears of the start of every other. */
function TourReports() {
  const { eventEmitter } = useTourGuideController();

  useEffect(() => {
    const report = (tour?: { tourKey: string }) =>
      AnalyticsService.logEvent(EventName.ProductTourStarted, { tour_type: tour });
    eventEmitter?.on('start', report);
    return () => eventEmitter?.off('start', report);
  }, [eventEmitter]);

  return null;
}

export const SignedInStack = () => (
  <Tours>
    <TourReports />
    <RouteStack routes={routes.signedIn} screenOptions={screenOptionsFunction} />
  </Tours>
);
