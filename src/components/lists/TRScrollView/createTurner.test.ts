import { createTurner } from './createTurner';

/** Five boxes of 240 points, of which 390 points are in view, in a system that counts from the far end. */
function createView() {
  const scrollTo = jest.fn();
  const view = { scrollTo, scrollToEnd: jest.fn() };
  const turner = createTurner();
  turner.turnHandle(view);
  const layOut = () => {
    turner.resize({ visible: 390 });
    turner.resize({ content: 1200 });
  };
  return { view, turner, layOut, sentTo: () => scrollTo.mock.calls.map(([{ x }]) => x) };
}

test('places count from where reading starts', () => {
  const { view, turner, layOut, sentTo } = createView();
  layOut();
  view.scrollTo({ x: 480 });
  view.scrollTo({ x: 0 });
  view.scrollToEnd();
  expect(sentTo()).toEqual([330, 810, 0]);

  const nativeEvent = {
    contentOffset: { x: 330, y: 0 },
    contentSize: { width: 1200, height: 70 },
    layoutMeasurement: { width: 390, height: 70 },
  };
  expect(turner.turnEvent({ nativeEvent }).nativeEvent.contentOffset.x).toBe(480);
});

test('a view that changes its size stays where it was sent, until a finger moves it', () => {
  const { view, turner, layOut, sentTo } = createView();
  view.scrollTo({ x: 240 });
  expect(sentTo()).toEqual([]);
  layOut();
  turner.resize({ content: 2400 });
  turner.letGo();
  turner.resize({ content: 1200 });
  expect(sentTo()).toEqual([570, 1770]);
});
