/** @jest-environment jsdom */
import { act } from '@testing-library/react';
import { useContext } from 'react';
import { layers } from '@/components/overlays/Layers/layers';
import { TourGuideContext, TourGuideProvider } from '@/components/overlays/TourGuide';
import type { TourGuide } from '@/components/overlays/TourGuide/TourGuideContext';
import { IS_LAST_STEP } from '@/components/overlays/TRTooltip/stopReasons';
import { storeActionHistory, updateActionsHistory } from '@/modules/actionHistory/actions';
import { renderInApp } from '@/store/renderInApp';
import { startEmptyStore } from '@/store/testStore';
import { TRTourGuideZone } from './TRTourGuideZone';
import { useOnceTour } from './useOnceTour';

const view = { isFocused: true };
jest.mock('@react-navigation/native', () => ({ useIsFocused: () => view.isFocused }));

const TOUR = { tourKey: 'goals', target: 'product_tour_goal_page', isReady: true, isForAll: true };

let tours: TourGuide;
function Goals() {
  const { isActive } = useOnceTour(TOUR);
  tours = useContext(TourGuideContext);
  return isActive && <TRTourGuideZone zone={1} tourKey={TOUR.tourKey} />;
}

const sheet = { id: 'sheet', layer: 'sheets', content: null, onBack: () => undefined } as const;

test('a tour waits for a free page, and counts as seen once somebody could see it', async () => {
  const { store } = await startEmptyStore();
  store.dispatch(storeActionHistory({ product_tour: {} }));
  const dispatch = jest.spyOn(store, 'dispatch');
  jest.useFakeTimers();
  const page = () => (
    <TourGuideProvider>
      <Goals />
    </TourGuideProvider>
  );
  const { rerender } = await renderInApp(page(), store);
  const isShowing = () => tours.getCurrentStep?.(TOUR.tourKey)?.name !== undefined;
  const visit = async (isFocused: boolean) => {
    view.isFocused = isFocused;
    rerender(page());
    await act(() => jest.advanceTimersByTimeAsync(1000));
  };

  act(() => layers.show(sheet));
  await visit(true);
  expect(isShowing()).toBe(false);
  act(() => layers.remove('sheet'));
  await visit(true);
  expect(isShowing()).toBe(true);

  await visit(false);
  expect(isShowing()).toBe(false);
  expect(dispatch.mock.calls.flat().filter(updateActionsHistory.match)).toEqual([]);

  await visit(true);
  act(() => tours.stop?.(IS_LAST_STEP));
  expect(dispatch.mock.calls.flat().filter(updateActionsHistory.match)).toHaveLength(1);
});
