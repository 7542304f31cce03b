import { i18n } from '@/i18n/i18n';
import { loadOnce } from '@/utils/loadOnce';
import type { CommonCode } from './types';

// The bundler would load the file with the page, and hold up the first screen. The build puts a link into its place, and
// others for what is needed next. The development server has none.

const COMMON = 'link[data-later=common]';

const append = (address: string): Promise<void> =>
  new Promise((resolve, reject) => {
    const script = document.createElement('script');
    script.src = address;
    script.onload = () => resolve();
    script.onerror = () => {
      script.remove();
      reject(new Error(`${address} could not be loaded`));
    };
    document.head.append(script);
  });

export const commonCode: CommonCode = {
  load: loadOnce(async () => {
    const link = globalThis.document?.querySelector<HTMLLinkElement>(COMMON);
    await Promise.all([link && append(link.href), i18n.loadWhole()]);
  }),
  // The common code itself is asked for at the same time, and not in spare time.
  prefetch: () => {
    for (const link of document.querySelectorAll<HTMLLinkElement>('link[data-later=next]')) link.rel = 'prefetch';
  },
};
