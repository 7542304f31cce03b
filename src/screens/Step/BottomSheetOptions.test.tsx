/** @jest-environment jsdom */
import { act, screen } from '@testing-library/react';
import { createRef, type ReactNode } from 'react';
import { BackHandler } from 'react-native';
import { LayersHost } from '@/components/overlays/Layers/LayersHost';
import type { SheetHandle } from '@/components/overlays/TRBottomSheetContainer/types';
import { renderInApp } from '@/store/renderInApp';
import { doNothing } from '@/utils/doNothing';
import { BottomSheetOptions } from './BottomSheetOptions';

// Without its gestures.
jest.mock('@/components/overlays/TRBottomSheetContainer/SheetPanel', () => ({
  SheetPanel: ({ children }: { children: ReactNode }) => children,
}));

test('the sheet stays while a document is being fetched, and goes once that has ended or the learner leaves', async () => {
  const listen = jest.spyOn(BackHandler, 'addEventListener').mockReturnValue({ remove: doNothing });
  const pressBack = () => listen.mock.lastCall?.[1]({ type: 'hardwareBackPress', timeStamp: 0 });
  const leave = jest.fn();
  const sheet = createRef<Pick<SheetHandle, 'show'>>();
  const draw = (isDocumentDownloading: boolean) => (
    <LayersHost>
      <BottomSheetOptions
        bottomSheetRef={sheet}
        title="Handbook"
        trainingId={1}
        stepId={2}
        download={{ box: 7001 }}
        isDocumentDownloading={isDocumentDownloading}
        leave={leave}
      />
    </LayersHost>
  );
  const { rerender } = await renderInApp(draw(true));
  jest.useFakeTimers();
  const isShownAfter = async (change: () => void) => {
    act(change);
    await act(() => jest.advanceTimersByTimeAsync(1000));
    return screen.queryByTestId('step-options-download') !== null;
  };

  expect(await isShownAfter(() => sheet.current?.show())).toBe(true);
  expect(await isShownAfter(pressBack)).toBe(true);
  expect(await isShownAfter(() => rerender(draw(false)))).toBe(false);
  expect(await isShownAfter(() => sheet.current?.show())).toBe(true);
  expect(await isShownAfter(pressBack)).toBe(false);

  // The step may have something to save before its course opens.
  await isShownAfter(() => sheet.current?.show());
  expect(await isShownAfter(() => screen.getByTestId('step-options-training').click())).toBe(false);
  expect(leave).toHaveBeenCalledTimes(1);
  jest.useRealTimers();
});
