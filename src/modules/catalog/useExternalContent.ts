import { useMemo } from 'react';
import { useSelector } from 'react-redux';
import { useIsConnected } from '@/modules/connection/selectors';
import { Endpoints } from '@/modules/mobileApi/constants';
import { useApi } from '@/modules/mobileApi/useApi';
import type { ExternalContentAnswer } from './answers';
import { formatExternalContent } from './formatters';
import { catalogExternalSelector } from './selectors';

const REQUEST = { endpoint: Endpoints.GetCatalogExternalContent, method: 'GET' };

/** The catalogues of other providers, where the company has any. After a failure those known before stay. */
export function useExternalContent() {
  const isConnected = useIsConnected();
  const isActivated = useSelector(catalogExternalSelector);
  const { data: answer, loading: isLoading, execute } = useApi<ExternalContentAnswer>(REQUEST);
  const data = useMemo(() => (isActivated && answer ? formatExternalContent(answer) : []), [isActivated, answer]);

  return { data, isLoading: isLoading && isConnected, fetchExternalContent: () => void (isActivated && execute()) };
}
