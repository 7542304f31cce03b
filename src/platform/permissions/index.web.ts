import { getErrorMessage } from '@/utils/errors';
import type { Permissions } from './types';

async function watch(listener: (isGranted: boolean) => void, signal: AbortSignal): Promise<void> {
  try {
    const permission = await navigator.permissions.query({ name: 'camera' });
    if (signal.aborted) return;
    const tell = () => listener(permission.state === 'granted');
    permission.addEventListener('change', tell, { signal });
    tell();
  } catch (error) {
    console.warn('The browser does not tell whether the camera may be used:', getErrorMessage(error));
  }
}

export const permissions: Permissions = {
  watchCamera: (listener) => {
    const end = new AbortController();
    void watch(listener, end.signal);
    return () => end.abort();
  },
};
