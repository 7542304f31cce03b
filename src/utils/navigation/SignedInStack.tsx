import { type ReactElement, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useTourGuideController } from '@/components/overlays/TourGuide';
import { AnalyticsService, EventName } from '@/services/AnalyticsService';
import { startWorkflows } from '@/store/rootSaga';
import { workflows } from '@/store/workflows';
import { RouteStack } from './RouteStack';
import { routes } from './routes';
import { screenOptionsFunction } from './screenOptions';
import { Tours } from './Tours';

// The screens below ask for their data as soon as they show.
startWorkflows(workflows);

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

/** Each page has one main area. The tabs have theirs, beside their bar. */
const drawScreen = ({ route, children }: { route: { name: string }; children: ReactElement }) =>
  route.name === 'Main' ? (
    children
  ) : (
    <View role="main" style={styles.page}>
      {children}
    </View>
  );

export const SignedInStack = () => (
  <Tours>
    <TourReports />
    <RouteStack routes={routes.signedIn} screenOptions={screenOptionsFunction} screenLayout={drawScreen} />
  </Tours>
);

const styles = StyleSheet.create({ page: { flex: 1 } });
