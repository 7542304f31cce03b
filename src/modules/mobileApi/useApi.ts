import { useCallback, useRef, useState } from 'react';
import { useSelector } from 'react-redux';
import {
  bearerAuthenticationTokenHeaderSelector,
  jwtAuthenticationTokenHeaderSelector,
} from '@/modules/authentication/selectors/addresses';
import { useIsConnected } from '@/modules/connection/selectors';
import { getErrorMessage } from '@/utils/errors';
import { executeRequest } from './request';
import type { UseApiOptions } from './types';

interface Progress<Data> {
  data: Data | null;
  loading: boolean;
  error: string | null;
}

/**
 * One request to the mobile API, as a screen shows it. `execute` sends it and never fails: it gives null for a failure
 * and nothing while offline. It stays the same until there is reason to ask again.
 */
export function useApi<Data = unknown>(options: UseApiOptions) {
  const [progress, setProgress] = useState<Progress<Data>>({ data: null, loading: false, error: null });
  const latestRun = useRef(0);
  const isConnected = useIsConnected();
  const middlewareToken = useSelector(bearerAuthenticationTokenHeaderSelector);
  const token = useSelector(jwtAuthenticationTokenHeaderSelector);

  // biome-ignore lint/correctness/useExhaustiveDependencies: callers pass new options at every render, and screens ask again with other tokens.
  const execute = useCallback(
    async (given: UseApiOptions = options): Promise<Data | null | undefined> => {
      if (!isConnected) return undefined;
      latestRun.current += 1;
      const run = latestRun.current;
      // An older answer must not replace a newer one.
      const show = (change: Partial<Progress<Data>>) => {
        if (run === latestRun.current) setProgress((former) => ({ ...former, ...change }));
      };

      show({ loading: true, error: null });
      try {
        const data = await executeRequest<Data>(given);
        show({ data, loading: false });
        return data;
      } catch (error) {
        show({ error: getErrorMessage(error) || null, loading: false });
        return null;
      }
    },
    [JSON.stringify(options), isConnected, middlewareToken, token],
  );

  return { ...progress, execute };
}
