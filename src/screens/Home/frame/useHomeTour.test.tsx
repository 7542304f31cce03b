/** @jest-environment jsdom */
import { act } from '@testing-library/react';
import { useContext } from 'react';
import { TourGuideContext, TourGuideProvider, useTourGuideController } from '@/components/overlays/TourGuide';
import { IS_LAST_STEP } from '@/components/overlays/TRTooltip/stopReasons';
import { TRTourGuideZone } from '@/components/overlays/TRTourGuideZone/TRTourGuideZone';
import { storeActionHistory, updateActionsHistory } from '@/modules/actionHistory/actions';
import { renderInApp } from '@/store/renderInApp';
import { startEmptyStore } from '@/store/testStore';
import { useHomeTour } from './useHomeTour';

const navigation = { isFocused: () => true, addListener: () => () => undefined };
jest.mock('@react-navigation/native', () => ({ useNavigation: () => navigation }));

const ALL = { 1: true, 2: true, 3: true, 4: true };

let stop: ((reason?: string) => void) | undefined;
function Home() {
  const { tourGuideZoneProps } = useHomeTour(true, ALL).listProps;
  stop = useContext(TourGuideContext).stop;
  return [1, 2].map((zone) => <TRTourGuideZone key={zone} zone={zone} {...tourGuideZoneProps} />);
}

/** Around the home screen, with a tour of their own. */
function Tabs() {
  useTourGuideController('tabs');
  return <Home />;
}

test('the section that the tour begins with counts as explained, also when nothing was drawn since it came', async () => {
  const { store } = await startEmptyStore();
  store.dispatch(storeActionHistory({ product_tour: { product_tour_dashboard_navbar_viewed: 1 } }));
  const dispatch = jest.spyOn(store, 'dispatch');
  jest.useFakeTimers();
  await renderInApp(
    <TourGuideProvider>
      <Tabs />
    </TourGuideProvider>,
    store,
  );
  await act(() => jest.advanceTimersByTimeAsync(1000));
  act(() => stop?.(IS_LAST_STEP));
  const told = dispatch.mock.calls.flatMap(([action]) =>
    updateActionsHistory.match(action) ? action.payload.target : [],
  );
  expect(told).toEqual(['product_tour_dashboard_upcoming_session']);
});
