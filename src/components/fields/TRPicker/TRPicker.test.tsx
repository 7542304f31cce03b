/** @jest-environment jsdom */
import { act, createRef, type ReactElement, type ReactNode } from 'react';
import { Provider } from 'react-redux';
import { create } from 'react-test-renderer';
import { SystemList } from '@/platform/systemList';
import { startEmptyStore } from '@/store/testStore';
import { PickerField as WheelField } from './PickerField.ios';
import { TRPicker } from './TRPicker';
import type { TRPickerHandle } from './types';

jest.mock('@/components/overlays/Layers/Layer', () => ({ Layer: ({ children }: { children: ReactNode }) => children }));

const items = [
  { label: 'Yes', value: true },
  { label: 'No', value: false },
  { label: 'Later', value: 'later' },
];

async function draw(field: ReactElement) {
  const { store } = await startEmptyStore();
  const inApp = (content: ReactElement) => <Provider store={store}>{content}</Provider>;
  const tree = await act(async () => create(inApp(field)));
  return { root: tree.root, update: (changed: ReactElement) => act(async () => tree.update(inApp(changed))) };
}

test('the list follows the chosen value and reports another one as it is', async () => {
  const onValueChange = jest.fn();
  const picker = (selectedValue: boolean | string, disabled = false) => (
    <TRPicker items={items} selectedValue={selectedValue} onValueChange={onValueChange} disabled={disabled} />
  );
  const { root, update } = await draw(picker(''));
  const getList = () => root.findByType(SystemList).props;
  expect(getList()).toMatchObject({ position: -1, hasNone: true, isEnabled: true });
  getList().onPick(0);

  await update(picker(true, true));
  expect(getList()).toMatchObject({ position: 0, hasNone: false, isEnabled: false });
  getList().onPick(0);
  getList().onPick(1);
  expect(onValueChange.mock.calls).toEqual([[true], [false]]);
});

test('a wheel chooses only by its button, and starts anew each time', async () => {
  // The browser's animations have no driver of their own, and say so.
  jest.spyOn(console, 'warn').mockReturnValue();
  const onValueChange = jest.fn();
  const handle = createRef<TRPickerHandle>();
  const { root } = await draw(
    <WheelField
      ref={handle}
      isEnabled
      items={items}
      onValueChange={onValueChange}
      selectedValue="later"
      spokenLabel="Answer"
      trigger={{ label: 'Later' }}
    />,
  );
  const open = () => act(async () => handle.current?.display());
  const turn = (position: number) => act(async () => root.findByType(SystemList).props.onPick(position));
  const press = (button: 'dismiss' | 'choose_text') =>
    act(async () => root.findAllByProps({ testID: `general_picker_${button}` })[0]?.props.onPress());
  expect(root.findAllByType(SystemList)).toEqual([]);

  await open();
  await turn(0);
  await press('dismiss');
  await open();
  expect(root.findByType(SystemList).props.position).toBe(2);
  await turn(1);
  expect(onValueChange).not.toHaveBeenCalled();
  await press('choose_text');
  expect(onValueChange.mock.calls).toEqual([[false]]);
  await act(async () => new Promise((resolve) => setTimeout(resolve, 400)));
  expect(root.findAllByType(SystemList)).toEqual([]);
});
