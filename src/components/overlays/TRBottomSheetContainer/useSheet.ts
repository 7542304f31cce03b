import { type Ref, useEffect, useImperativeHandle, useLayoutEffect, useRef, useState } from 'react';
import { useValue } from '@/utils/value';
import { createSheet } from './createSheet';
import type { SheetHandle } from './types';

type SheetSettings = Parameters<typeof createSheet>[0];

/** The state of a sheet whose owner moves it through the reference. */
export function useSheet(ref: Ref<SheetHandle> | undefined, settings: SheetSettings) {
  const latest = useRef(settings);
  useLayoutEffect(() => {
    latest.current = settings;
  });

  const [sheet] = useState(() =>
    createSheet({
      opensAtOnce: settings.opensAtOnce,
      onChangeVisible: (isVisible) => latest.current.onChangeVisible(isVisible),
      onClosing: () => latest.current.onClosing(),
    }),
  );
  useImperativeHandle(ref, () => ({ show: sheet.show, hide: sheet.hide }), [sheet]);
  useEffect(() => sheet.stop, [sheet]);

  return { ...sheet, state: useValue(sheet) };
}
