/** @jest-environment jsdom */
import { act, fireEvent, screen } from '@testing-library/react';
import { TextInput } from 'react-native';
import { clearStore } from '@/modules/authentication/actions';
import { renderInApp } from '@/store/renderInApp';
import { dropDraft } from './actions';
import { useDraft } from './useDraft';

function Writer() {
  const [text, setText] = useDraft('comment 1082', '');
  return <TextInput value={text} onChangeText={setText} />;
}

test('what was typed is there when its writer opens again, until just that was sent, or the learner has left', async () => {
  const { store, unmount } = await renderInApp(<Writer />);
  const field = () => screen.getByRole<HTMLInputElement>('textbox');
  const write = (value: string) => fireEvent.change(field(), { target: { value } });
  write('a');
  unmount();
  await renderInApp(<Writer />, store);
  expect(field().value).toBe('a');

  write('ab');
  act(() => void store.dispatch(dropDraft('comment 1082', 'a')));
  expect(field().value).toBe('ab');
  act(() => void store.dispatch(dropDraft('comment 1082', 'ab')));
  expect(field().value).toBe('');

  write('c');
  act(() => void store.dispatch(clearStore()));
  expect(field().value).toBe('');
});
