/**
 * Runs in a page, before anything of the page's own. Browsers refuse cookies and storage to many frames, and pages that
 * find none break: here they get some that last as long as the page. It travels as text, so it knows nothing but itself.
 */
export function offerStorage(): void {
  const createStorage = () => {
    const items = new Map<string, string>();
    return {
      get length() {
        return items.size;
      },
      key: (index: number) => Array.from(items.keys())[index] ?? null,
      getItem: (name: unknown) => items.get(String(name)) ?? null,
      setItem: (name: unknown, value: unknown) => void items.set(String(name), String(value)),
      removeItem: (name: unknown) => void items.delete(String(name)),
      clear: () => items.clear(),
    };
  };

  for (const name of ['localStorage', 'sessionStorage'] as const) {
    try {
      window[name].getItem('');
    } catch {
      Object.defineProperty(window, name, { value: createStorage() });
    }
  }

  const areCookiesKept = (): boolean => {
    try {
      // biome-ignore lint/suspicious/noDocumentCookie: Nothing else tells whether the pages' own will be kept.
      document.cookie = 'kept=1; max-age=1';
      return document.cookie.includes('kept=1');
    } catch {
      return false;
    }
  };
  if (areCookiesKept()) return;

  const cookies = new Map<string, string>();
  Object.defineProperty(document, 'cookie', {
    get: () => Array.from(cookies, (cookie) => cookie.join('=')).join('; '),
    set: (text: unknown) => {
      const [, name = '', value = '', attributes = ''] = /^\s*([^=;]*)=?([^;]*)(.*)/s.exec(String(text)) ?? [];
      const [, end = ''] = /;\s*expires=([^;]*)/i.exec(attributes) ?? [];
      if (/;\s*max-age=[-0]/i.test(attributes) || Date.parse(end) < Date.now()) cookies.delete(name.trim());
      else cookies.set(name.trim(), value.trim());
    },
  });
}
