/** By path. */
let addresses = new Map<string, string>();

const PATIENCE_MS = 1000;

/**
 * In a browser a worker answers with the package's files. Synchronous requests, as old packages make them, never get
 * there: they are given the files themselves.
 */
export async function fetchPackageFiles(launchUrl: string): Promise<void> {
  const worker = navigator.serviceWorker?.controller;
  // Elsewhere a server has them.
  if (!worker || !/^\/(?:index\.html)?$/.test(location.pathname)) return;

  const [, folder = ''] = launchUrl.split('/');
  const { port1, port2 } = new MessageChannel();
  const answer = new Promise<[string, File][]>((resolve) => {
    port1.onmessage = ({ data }) => resolve(data);
    setTimeout(resolve, PATIENCE_MS, []);
  });
  worker.postMessage({ listFiles: folder }, [port2]);
  addresses = new Map((await answer).map(([name, file]) => [`/${folder}/${name}`, URL.createObjectURL(file)]));
}

export function answerSynchronousRequests({ XMLHttpRequest, document }: Window & typeof globalThis): void {
  if (addresses.size === 0) return;
  const { open } = XMLHttpRequest.prototype;
  XMLHttpRequest.prototype.open = function openFile(
    method: string,
    url: string | URL,
    isAsync?: boolean,
    user?: string,
    password?: string,
  ): void {
    const { pathname } = new URL(url, document.baseURI);
    const file = isAsync === false ? addresses.get(decodeURIComponent(pathname)) : undefined;
    open.call(this, method, file ?? String(url), isAsync ?? true, user, password);
  };
}
