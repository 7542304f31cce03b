import type { Tabs } from './types';

interface Message {
  topic: string;
  content: unknown;
}

let opened: BroadcastChannel | undefined;

/** One for the whole page: it would hear a second one of its own. Some old browsers have none. */
function channel(): BroadcastChannel | undefined {
  if (globalThis.BroadcastChannel) opened ??= new BroadcastChannel('tarvion');
  return opened;
}

export const tabs: Tabs = {
  tell: (topic, content) => channel()?.postMessage({ topic, content } satisfies Message),

  listen: (topic, listener) => {
    const hear = ({ data }: MessageEvent<Message>) => {
      if (data.topic === topic) listener(data.content);
    };
    channel()?.addEventListener('message', hear);
    return () => channel()?.removeEventListener('message', hear);
  },
};
