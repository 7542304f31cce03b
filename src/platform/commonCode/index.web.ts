import { i18n } from '@/i18n/i18n';
import { fetchWithTimeout } from '@/platform/http';
import { loadOnce } from '@/utils/loadOnce';
import type { CommonCode } from './types';

// The bundler would load all of it with the page, and hold up the first screen. The build puts links into its place, and
// others for what is needed next. The development server has none.

type Name = 'first' | 'common' | 'next';

const linksTo = (name: Name) =>
  globalThis.document?.querySelectorAll<HTMLLinkElement>(`link[data-later=${name}]`) ?? [];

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

/** The names of these files change with what they hold. */
const listOwnFiles = (): string[] => [
  ...Array.from(document.querySelectorAll<HTMLScriptElement>('body > script[src]'), ({ src }) => src),
  ...Array.from(document.querySelectorAll<HTMLLinkElement>('link[data-later]'), ({ href }) => href),
];

const loaderOf = (name: Name) => loadOnce(() => Promise.all(Array.from(linksTo(name), ({ href }) => append(href))));
const [loadFirst, loadRest] = [loaderOf('first'), loaderOf('common')];

export const commonCode: CommonCode = {
  loadFirst: async () => void (await Promise.all([loadFirst(), i18n.loadWhole()])),
  load: async () => void (await Promise.all([loadFirst(), loadRest(), i18n.loadWhole()])),
  prefetch: () => {
    for (const link of linksTo('next')) link.rel = 'prefetch';
  },
  isReplaced: async () => {
    const answer = await fetchWithTimeout('/', { cache: 'no-store' });
    const page = await answer.text();
    return answer.ok && listOwnFiles().some((file) => !page.includes(new URL(file).pathname));
  },
};
