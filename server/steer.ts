import type { Fault } from './faults';
import type { PlatformState } from './platform';
import type { LoggedRequest } from './requestLog';

interface Steering {
  reset: (scenario?: string) => Promise<void>;
  addFault: (fault: Partial<Fault> & Pick<Fault, 'method' | 'path'>) => Promise<void>;
  requests: () => Promise<LoggedRequest[]>;
  reports: () => Promise<PlatformState['reports']>;
}

/** The control calls of a running platform, for tests. */
export function steer(url: string): Steering {
  const send = async (path: string, body?: unknown): Promise<Response> => {
    const response = await fetch(`${url}/control${path}`, body ? { method: 'POST', body: JSON.stringify(body) } : {});
    if (!response.ok) throw new Error(await response.text());
    return response;
  };
  const read = async (path: string) => (await send(path)).json();

  return {
    reset: async (scenario = 'standard') => void (await send('/reset', { scenario })),
    addFault: async (fault) => void (await send('/faults', fault)),
    requests: () => read('/requests'),
    reports: () => read('/reports'),
  };
}
