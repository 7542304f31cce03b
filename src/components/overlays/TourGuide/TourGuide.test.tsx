/** @jest-environment jsdom */
import { act, type RenderResult } from '@testing-library/react';
import { type ReactNode, useContext } from 'react';
import { ScreenOrientation } from '@/platform/orientation/ScreenOrientation';
import { renderInApp } from '@/store/renderInApp';
import { startEmptyStore } from '@/store/testStore';
import { TourGuideContext, TourGuideProvider, TourGuideZone, useTourGuideController } from '.';

const lock = jest.spyOn(ScreenOrientation, 'lockPortrait');
const unlock = jest.spyOn(ScreenOrientation, 'allowLandscape');

type Controller = ReturnType<typeof useTourGuideController>;

const controllers: Record<string, Controller | undefined> = {};
let setTourKey: ((tourKey: string) => void) | undefined;
let view: RenderResult;

function Screen({ tourKey, children }: { tourKey: string; children?: ReactNode }) {
  controllers[tourKey] = useTourGuideController(tourKey);
  setTourKey = useContext(TourGuideContext).setTourKey;
  return children;
}

const draw = (...screens: ReactNode[]) => <TourGuideProvider>{screens}</TourGuideProvider>;
const show = (...screens: ReactNode[]) => act(async () => view.rerender(draw(...screens)));
const wait = (milliseconds: number) => act(async () => void jest.advanceTimersByTime(milliseconds));

const zone = (key: string) => <TourGuideZone key={key} tourKey="catalog" zone={1} />;
const catalog = (...zones: ReactNode[]) => (
  <Screen key="catalog" tourKey="catalog">
    {zones}
  </Screen>
);
const boards = (isActive: boolean) => (
  <Screen key="boards" tourKey="boards">
    <TourGuideZone tourKey="boards" zone={1} active={isActive} />
  </Screen>
);

const onStop = jest.fn();

beforeEach(async () => {
  jest.clearAllMocks();
  const { store } = await startEmptyStore();
  jest.useFakeTimers();
  view = await renderInApp(draw(catalog(zone('a'))), store);
  controllers.catalog?.eventEmitter?.on('stop', onStop);
});
afterEach(() => void jest.useRealTimers());

test('a tour can start once it is the active one and a zone comes', async () => {
  expect(controllers.catalog?.canStart).toBe(true);
  await show(boards(false), catalog(zone('a')));
  act(() => setTourKey?.('catalog'));
  await show(boards(true), catalog(zone('a')));
  // Whoever starts it all the same has to hear of its first step.
  expect(controllers.boards).toMatchObject({ canStart: undefined, eventEmitter: { on: expect.any(Function) } });

  await show(boards(false), catalog(zone('a')));
  act(() => setTourKey?.('boards'));
  await show(boards(true), catalog(zone('a')));
  expect(controllers.boards?.canStart).toBe(true);
});

test('the tour outlives a zone that is made anew, and ends when it stays away', async () => {
  await act(async () => controllers.catalog?.start());
  await show(catalog());
  await wait(339);
  await show(catalog(zone('b')));
  await wait(1000);
  expect(onStop).not.toHaveBeenCalled();

  await show(catalog());
  await wait(340);
  expect(onStop.mock.calls).toEqual([[undefined]]);
  expect(controllers.catalog?.getCurrentStep()).toBeUndefined();
});

test('the step in view follows its zone into another language', async () => {
  await act(async () => controllers.catalog?.start());
  await show(catalog(<TourGuideZone key="a" tourKey="catalog" zone={1} text="Hier" />));
  await wait(1000);
  expect(onStop).not.toHaveBeenCalled();
  expect(controllers.catalog?.getCurrentStep()).toMatchObject({ text: 'Hier' });
});

test('phones stay upright while a tour shows, and no longer when another one takes its place', async () => {
  await act(async () => controllers.catalog?.start());
  expect(lock).toHaveBeenCalledTimes(1);
  expect(unlock).not.toHaveBeenCalled();

  await show(catalog(zone('a')), boards(false));
  expect(unlock).toHaveBeenCalledTimes(1);
  expect(onStop).not.toHaveBeenCalled();
});

test('without a provider the screen works, only without a tour', async () => {
  const warn = jest.spyOn(console, 'warn').mockReturnValue();
  await act(async () => view.rerender(catalog(zone('a'))));
  await act(async () => view.rerender(catalog()));
  expect(warn.mock.calls).toEqual([['context undefined'], ['unregisterStep undefined']]);
  expect(controllers.catalog).toMatchObject({ canStart: undefined, eventEmitter: undefined });
  expect(controllers.catalog?.start()).toBeUndefined();
});
