/** @jest-environment jsdom */
import { act, createRef } from 'react';
import { Provider } from 'react-redux';
import { create } from 'react-test-renderer';
import { TextEntry } from '@/platform/textFields';
import { startEmptyStore } from '@/store/testStore';
import { TRIconInput, type TRIconInputHandle } from './TRIconInput';

test('the field shows what is typed until its owner gives another value, and reports typing alone', async () => {
  const { store } = await startEmptyStore();
  const onChangeText = jest.fn();
  const handle = createRef<TRIconInputHandle>();
  const draw = (value?: string) => (
    <Provider store={store}>
      <TRIconInput ref={handle} iconName="fa-solid fa-user" value={value} onChangeText={onChangeText} />
    </Provider>
  );
  const tree = await act(async () => create(draw('given')));
  const getText = () => tree.root.findByType(TextEntry).props.value;
  expect(getText()).toBe('given');

  await act(async () => tree.root.findByType(TextEntry).props.onChangeText('typed'));
  expect(getText()).toBe('typed');
  await act(async () => tree.update(draw('given')));
  expect(getText()).toBe('typed');
  await act(async () => tree.update(draw()));
  expect(getText()).toBe('typed');
  await act(async () => tree.update(draw('another')));
  expect(getText()).toBe('another');

  await act(async () => handle.current?.replace('saved'));
  expect(getText()).toBe('saved');
  await act(async () => handle.current?.clear());
  expect(getText()).toBe('');
  expect(onChangeText.mock.calls).toEqual([['typed']]);
});
