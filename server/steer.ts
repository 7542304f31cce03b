import type { Fault, LastingFault, LoggedRequest, Mail, PlatformState } from './platform';
import type { PushAnswer } from './push';
import type { ChangedSetting, CompanyMessage, SentPush } from './subjects/control';

interface Steering {
  reset: (scenario?: string) => Promise<void>;
  addFault: (fault: Partial<Fault> & Pick<Fault, 'method' | 'path'>) => Promise<void>;
  /** For every so many calls, until the next reset. */
  addLastingFault: (fault: Omit<LastingFault, 'calls'>) => Promise<void>;
  /** Refuses every access token from now on; refresh tokens still work. */
  expireTokens: () => Promise<void>;
  changeSetting: (setting: ChangedSetting) => Promise<void>;
  /** Tells all apps of a company, or on a channel, that are connected. */
  emit: (message: CompanyMessage) => Promise<void>;
  /** Sends somebody a message on all their devices. Tells what the push services have answered. */
  push: (message: SentPush) => Promise<PushAnswer[]>;
  requests: () => Promise<LoggedRequest[]>;
  mails: () => Promise<Mail[]>;
  reports: () => Promise<PlatformState['reports']>;
}

/** The control calls of a platform, for tests. It needs no address before the first of them. */
export function steer(platform: { url: string }): Steering {
  const send = async (path: string, body?: unknown): Promise<Response> => {
    const options = body ? { method: 'POST', body: JSON.stringify(body) } : {};
    const response = await fetch(`${platform.url}/control${path}`, options);
    if (!response.ok) throw new Error(await response.text());
    return response;
  };
  const read = async (path: string) => (await send(path)).json();

  return {
    reset: async (scenario = 'standard') => void (await send('/reset', { scenario })),
    addFault: async (fault) => void (await send('/faults', fault)),
    addLastingFault: async (fault) => void (await send('/faults', fault)),
    expireTokens: async () => void (await send('/expire-tokens', {})),
    changeSetting: async (setting) => void (await send('/settings', setting)),
    emit: async (message) => void (await send('/emit', message)),
    push: async (message) => (await send('/push', message)).json(),
    requests: () => read('/requests'),
    mails: () => read('/mails'),
    reports: () => read('/reports'),
  };
}
