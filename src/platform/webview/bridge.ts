/** What a page tells the app that shows it. */
export type PageReport =
  | { type: 'load'; url: string; title?: string }
  /** Whoever hears it adds where it is from. */
  | { type: 'message'; data: string; url?: string }
  /** A pressed link. The page does not follow it by itself. */
  | { type: 'link'; url: string }
  /** A window that the page wants to open. */
  | { type: 'window'; url: string };

/**
 * Runs in a page, before anything of the page's own, and joins it to the app that frames it. It travels as text, so it
 * knows nothing but itself. `key` is what the app gave to a text; a page of the platform finds it in its address. Where
 * the page's server lets nobody else frame it, `isAppAround` spares the question who does.
 */
export function bridge(key = '', isAppAround = false): void {
  const { parent } = window;
  if (parent === window) return;
  const isText = /^(?:about|data):$/.test(location.protocol);

  // The ticket of this one load.
  const [query = '', ticket = key] = /[?&]frame-ticket=(\w+)/.exec(location.href) ?? [];
  if (query) history.replaceState(history.state, '', location.href.replace(query, ''));

  const isApp = (origin: string): boolean => {
    // Nobody frames a text but who wrote it.
    if (isText || isAppAround) return true;
    if (origin === 'null') return false;
    const { protocol, port, hostname } = new URL(origin);
    const isAbove = `.${location.hostname}`.endsWith(`.${hostname}`);
    return isAbove && protocol === location.protocol && port === location.port;
  };

  const run = (text: string): void => {
    const script = document.createElement('script');
    script.textContent = text;
    // Some texts may run no other scripts than ours.
    script.nonce = key;
    document.documentElement.append(script);
    script.remove();
  };

  const askForWindow = (url: unknown): null => {
    const link = document.createElement('a');
    link.href = String(url || 'about:blank');
    tell({ type: 'window', url: link.href });
    return null;
  };

  const takeLink = (event: MouseEvent): void => {
    const link = event.target instanceof Element && event.target.closest('a[href]');
    // What a script presses goes the browser's own way, as does what the page handles.
    if (!event.isTrusted || event.defaultPrevented || !(link instanceof HTMLAnchorElement) || link.download) return;
    // Scripts run in the page, and some links change a frame inside of it.
    if (link.protocol === 'javascript:' || (link.target && document.getElementsByName(link.target).length > 0)) return;

    event.preventDefault();
    const [page = ''] = location.href.split('#');
    const isOwn = /^(_self|_parent|_top)?$/i.test(link.target) && !event.ctrlKey && !event.metaKey && !event.shiftKey;
    if (!isOwn) tell({ type: 'window', url: link.href });
    // A step to another place costs a press of the browser's Back, unless it replaces. And a text has its base elsewhere.
    else if (link.getAttribute('href')?.startsWith('#') || link.href.startsWith(`${page}#`))
      location.replace(page + (link.hash || '#'));
    else tell({ type: 'link', url: link.href });
  };

  // Whoever frames the page gets the other end, but hears nothing and moves nothing before it has shown to be the app.
  const { port1: app, port2: otherEnd } = new MessageChannel();
  const admission = new Promise<void>((resolve) => {
    window.addEventListener('message', (event) => {
      if (event.source !== parent || event.data !== 'bridge' || !isApp(event.origin)) return;
      event.stopImmediatePropagation();
      resolve();
    });
  });
  const tell = (report: PageReport): void =>
    void admission.then(() => {
      // To Safari, what comes through the port is part of no press, and the app may open no window for it. Texts tell of
      // pressed links in their messages.
      const mayOpenWindow = isText || report.type === 'link' || report.type === 'window';
      if (mayOpenWindow) parent.postMessage({ ticket, report }, '*');
      else app.postMessage(report);
    });
  admission.then(() => {
    app.onmessage = ({ data }) => run(data);
    Object.assign(window, { open: askForWindow });
    window.addEventListener('click', takeLink);
  });
  parent.postMessage(ticket, '*', [otherEnd]);

  Object.assign(window, {
    ReactNativeWebView: { postMessage: (data: unknown) => tell({ type: 'message', data: String(data) }) },
  });
  window.addEventListener('load', () => tell({ type: 'load', url: location.href, title: document.title }));
}
