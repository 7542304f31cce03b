/** @jest-environment jsdom */
import BackHandler from './BackHandler';

test.each([
  ['goes back', {}, 1],
  ['that ends a conversion does not', { isComposing: true }, 0],
  ['that has ended one in Safari does not either', { keyCode: 229 }, 0],
])('Escape %s', (_, keys, times) => {
  const listener = jest.fn(() => true);
  const subscription = BackHandler.addEventListener('hardwareBackPress', listener);
  document.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape', ...keys }));
  subscription.remove();
  expect(listener).toHaveBeenCalledTimes(times);
});
