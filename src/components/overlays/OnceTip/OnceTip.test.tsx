/** @jest-environment jsdom */
import { act } from '@testing-library/react';
import { type LayerName, layers } from '@/components/overlays/Layers/layers';
import { renderInApp } from '@/store/renderInApp';
import { startEmptyStore } from '@/store/testStore';
import { OnceTip } from './OnceTip';

jest.mock('@react-navigation/native', () => ({ useIsFocused: () => true }));
afterEach(() => void jest.useRealTimers());

test('a tip does not lie over what was chosen in a sheet, and comes once that is closed', async () => {
  const { store } = await startEmptyStore();
  jest.useFakeTimers();
  const open = (layer: LayerName) => act(() => layers.show({ id: layer, layer, content: null, onBack: jest.fn() }));
  const close = (layer: LayerName) => act(() => layers.remove(layer));
  const isThere = (milliseconds: number) => {
    act(() => void jest.advanceTimersByTime(milliseconds));
    return layers.get().some(({ layer }) => layer === 'tour');
  };

  open('sheets');
  await renderInApp(<OnceTip target="zoom" title="a" description="b" />, store);
  expect(isThere(1000)).toBe(false);
  close('sheets');
  expect(isThere(100)).toBe(false);
  open('dialogs');
  expect(isThere(1000)).toBe(false);
  close('dialogs');
  expect(isThere(1000)).toBe(true);
});
