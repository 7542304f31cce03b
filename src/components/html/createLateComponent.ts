import { type ComponentType, useEffect, useState } from 'react';
import { commonCode } from '@/platform/commonCode';
import { getErrorMessage } from '@/utils/errors';

/** Something heavy that comes with its first use. From then on it is there at the first drawing. */
export function createLateComponent<Props>(load: () => Promise<ComponentType<Props>>) {
  let loaded: ComponentType<Props> | undefined;

  async function prepare(): Promise<ComponentType<Props>> {
    if (!loaded) {
      await commonCode.load();
      loaded = await load();
    }
    return loaded;
  }

  /** Undefined while it is on its way, null when it cannot be had. The next one who needs it tries again. */
  function useComponent(): ComponentType<Props> | null | undefined {
    const [component, setComponent] = useState<ComponentType<Props> | null | undefined>(() => loaded);
    useEffect(() => {
      prepare().then(
        (ready) => setComponent(() => ready),
        (error) => {
          console.warn('A part of the app could not be loaded:', getErrorMessage(error));
          setComponent(null);
        },
      );
    }, []);
    return component;
  }

  return { prepare, useComponent };
}
