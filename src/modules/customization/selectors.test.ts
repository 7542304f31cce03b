/*
 * Checks that a colour stored as rgb() is read as hex digits: 230, 15 and 125 become E6, 0F and
 * 7D.
 */
import { startEmptyStore } from '@/store/testStore';
import { storeCustomizations } from './actions';
import { primaryColorSelector } from './selectors';

test('the company may write its colour in any way, the notifications of devices read one', async () => {
  const { store } = await startEmptyStore();
  // Without activated the default colour would be read.
  store.dispatch(storeCustomizations({ activated: true, primaryColor: 'rgb(230, 15, 125)' }));
  expect(primaryColorSelector(store.getState())).toBe('#E60F7D');
});
