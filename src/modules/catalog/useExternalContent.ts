import { useEffect, useEffectEvent, useMemo, useRef } from 'react';
import { useSelector } from 'react-redux';
import { Endpoints } from '@/modules/mobileApi/constants';
import { useApi } from '@/modules/mobileApi/useApi';
import type { ExternalContentAnswer } from './answers';
import { formatExternalContent } from './formatters';
import { catalogExternalSelector } from './selectors';

const REQUEST = { endpoint: Endpoints.GetCatalogExternalContent, method: 'GET' };

/** The catalogues of other providers, where the company has any. After a failure those known before stay. */
export function useExternalContent() {
  const isActivated = useSelector(catalogExternalSelector);
  const { data: answer, loading: isLoading, execute } = useApi<ExternalContentAnswer>(REQUEST);
  const data = useMemo(() => (isActivated && answer ? formatExternalContent(answer) : []), [isActivated, answer]);

  const fetchExternalContent = () => void (isActivated && execute());

  const isStarted = useRef(false);
  // Each new token renews what asks, and is no reason to ask again, nor is a screen that comes back into view.
  const fetchFirst = useEffectEvent(() => {
    if (!isStarted.current) fetchExternalContent();
    isStarted.current = true;
  });
  useEffect(() => fetchFirst(), []);

  return { data, isLoading, fetchExternalContent };
}
