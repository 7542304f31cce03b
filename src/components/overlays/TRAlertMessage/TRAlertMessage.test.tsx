import { act } from 'react';
import { Provider } from 'react-redux';
import { create } from 'react-test-renderer';
import { CloseCross } from '@/components/overlays/Dialog/CloseCross';
import { startStore } from '@/store/testStore';
import { TRAlertMessage } from './TRAlertMessage';

test('once closed it stays closed, also with another text', async () => {
  const { store } = await startStore([]);
  const onDismiss = jest.fn();
  const draw = (text: string, ending?: null) => (
    <Provider store={store}>
      <TRAlertMessage text={text} onDismiss={ending === null ? null : onDismiss} />
    </Provider>
  );
  const tree = await act(async () => create(draw('A', null)));
  expect(tree.root.findAllByType(CloseCross)).toEqual([]);

  await act(async () => tree.update(draw('A')));
  await act(async () => tree.root.findByType(CloseCross).props.onPress());
  await act(async () => tree.update(draw('B')));
  expect(tree.toJSON()).toBeNull();
  expect(onDismiss).toHaveBeenCalledTimes(1);
});
