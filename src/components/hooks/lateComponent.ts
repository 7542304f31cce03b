import { useEffect, useState } from 'react';
import { commonCode } from '@/platform/commonCode';
import { createTimeout } from '@/utils/createTimeout';
import { getErrorMessage } from '@/utils/errors';

/** Something heavy that comes with its first use. From then on it is there at the first drawing. */
export interface LateComponent<Component> {
  load: () => Promise<Component>;
  /** Milliseconds after which it is asked for again by itself, for what nobody can do without. */
  pause?: number;
  ready?: Component;
}

const warn = (error: unknown): void => console.warn('A part of the app could not be loaded:', getErrorMessage(error));

export async function prepare<Component>(late: LateComponent<Component>): Promise<Component> {
  while (!late.ready) {
    try {
      await commonCode.load();
      late.ready = await late.load();
    } catch (error) {
      if (late.pause === undefined) throw error;
      warn(error);
      await createTimeout(late.pause);
    }
  }
  return late.ready;
}

/** Undefined while it is on its way, null when it cannot be had. The next one who needs it tries again. */
export function useLateComponent<Component>(late: LateComponent<Component>): Component | null | undefined {
  const [component, setComponent] = useState<Component | null | undefined>(() => late.ready);
  useEffect(() => {
    prepare(late).then(
      (ready) => setComponent(() => ready),
      (error) => {
        warn(error);
        setComponent(null);
      },
    );
  }, [late]);
  return component;
}
