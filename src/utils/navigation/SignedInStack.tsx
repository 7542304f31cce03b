import { useIsFocused } from '@react-navigation/native';
import { type ReactElement, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { PageInFront } from '@/components/overlays/Layers/Layer';
import { useTourGuideController } from '@/components/overlays/TourGuide';
import { AnalyticsService, EventName } from '@/services/AnalyticsService';
import { addSlices, restoreSlices } from '@/store/initStore';
import { startWorkflows } from '@/store/rootSaga';
import { slices } from '@/store/slices';
import { workflows } from '@/store/workflows';
import { RouteStack } from './RouteStack';
import { routes } from './routes';
import { screenOptionsFunction } from './screenOptions';
import { Tours } from './Tours';

addSlices(slices);

/** Behind the first page, whose requests wait for the workflows. They work on what the device holds. */
const followFirstPage = () => void restoreSlices().then(() => startWorkflows(workflows));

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
function Page({ name, children }: { name: string; children: ReactElement }) {
  const isPassedThrough = name === 'Redirection';
  useEffect(() => {
    if (!isPassedThrough) followFirstPage();
  }, [isPassedThrough]);

  const area = (
    <View role="main" style={styles.page}>
      {children}
    </View>
  );
  return <PageInFront value={useIsFocused()}>{name === 'Main' ? children : area}</PageInFront>;
}

const drawScreen = ({ route, children }: { route: { name: string }; children: ReactElement }) => (
  <Page name={route.name}>{children}</Page>
);

export const SignedInStack = () => (
  <Tours>
    <TourReports />
    <RouteStack routes={routes.signedIn} screenOptions={screenOptionsFunction} screenLayout={drawScreen} />
  </Tours>
);

const styles = StyleSheet.create({ page: { flex: 1 } });
