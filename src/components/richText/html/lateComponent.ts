import { type ComponentType, useEffect, useState } from 'react';
import { commonCode } from '@/platform/commonCode';
import { getErrorMessage } from '@/utils/errors';

/** Something heavy that comes with its first use. From then on it is there at the first drawing. */
export interface LateComponent<Props> {
  load: () => Promise<ComponentType<Props>>;
  ready?: ComponentType<Props>;
}

export async function prepare<Props>(late: LateComponent<Props>): Promise<ComponentType<Props>> {
  if (!late.ready) {
    await commonCode.load();
    late.ready = await late.load();
  }
  return late.ready;
}

/** Undefined while it is on its way, null when it cannot be had. The next one who needs it tries again. */
export function useLateComponent<Props>(late: LateComponent<Props>): ComponentType<Props> | null | undefined {
  const [component, setComponent] = useState<ComponentType<Props> | null | undefined>(() => late.ready);
  useEffect(() => {
    prepare(late).then(
      (ready) => setComponent(() => ready),
      (error) => {
        console.warn('A part of the app could not be loaded:', getErrorMessage(error));
        setComponent(null);
      },
    );
  }, [late]);
  return component;
}
