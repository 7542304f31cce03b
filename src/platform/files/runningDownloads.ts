interface Running {
  uri: string;
  stop: AbortController;
  end: Promise<unknown>;
}

const running = new Set<Running>();

/** Does the work of a download, which ends early when its place is removed. */
export function runDownload<Answer>(uri: string, download: (signal: AbortSignal) => Promise<Answer>): Promise<Answer> {
  const stop = new AbortController();
  const end = download(stop.signal);
  const entry = { uri, stop, end };
  running.add(entry);
  return end.finally(() => running.delete(entry));
}

/** Ends what is still coming to an address, or into a folder there. */
export async function stopDownloads(uri: string): Promise<void> {
  const stopped = [...running].filter((entry) => `${entry.uri}/`.startsWith(`${uri.replace(/\/$/, '')}/`));
  for (const { stop } of stopped) stop.abort();
  await Promise.allSettled(stopped.map(({ end }) => end));
}
