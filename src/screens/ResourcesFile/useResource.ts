import { useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { useIsPatient } from '@/components/hooks/useIsPatient';
import { useNetworkReturn } from '@/components/hooks/useNetworkReturn';
import { useOpening } from '@/components/hooks/useOpening';
import { useIsConnected } from '@/modules/connection/selectors';
import { useLocalFlag } from '@/modules/flags/selectors';
import { fetchResourceMigrated, openFile } from '@/modules/resources/actions';
import { getFetchResourceErrorFlag, getFetchResourceLoadingFlag, ResourceType } from '@/modules/resources/constants';
import { currentResourceSelector, offlineItemContentSelector } from '@/modules/resources/selectors';
import { chooseContent } from '@/modules/resources/shownContent';
import type { RootState } from '@/store/current';
import type { RouteParams } from '@/utils/navigation/routeParams';
import type { PlayedContent } from './players';

interface OpenedResource {
  content?: PlayedContent;
  /** The file is on the device, and needs no network. */
  isCopy: boolean;
  isLoading: boolean;
  /** The key of a text that says why there is nothing to show. */
  failure?: 'no_connection' | 'something_went_wrong';
}

/** Asks for the content once, and tells the platform that the learner has seen it. */
export function useResource({ id, type, resource }: RouteParams['ResourcesFile']): OpenedResource {
  const dispatch = useDispatch();
  const fetch = () => dispatch(fetchResourceMigrated(id));
  useOpening(() => {
    fetch();
    dispatch(openFile(id, resource));
  });

  const isConnected = useIsConnected();
  const current = useSelector((state: RootState) => currentResourceSelector(state, id)) ?? undefined;
  const [former] = useState(current);
  const kept = useSelector((state: RootState) => offlineItemContentSelector(state, id));

  const isPatient = useIsPatient();
  const isOnItsWay = useLocalFlag(getFetchResourceLoadingFlag(id));
  const [isLate, setLate] = useState(false);
  if (!isLate && !isPatient && isOnItsWay && kept) setLate(true);
  const isLoading = isOnItsWay && isConnected && !isLate;

  // What the learner has begun to read stays when the answer comes after all: a change reaches it with the copy.
  const isAnswered = !isLate && current !== former;
  const chosen = chooseContent({ isConnected, content: current, isAnswered, kept });
  // A document from elsewhere would begin anew, at its first page.
  const [opened, setOpened] = useState<typeof chosen>();
  if (!opened && type === ResourceType.document && chosen.content && !isLoading) setOpened(chosen);
  const { content, isCopy } = opened ?? chosen;

  useNetworkReturn(() => {
    if (!content) fetch();
  });
  const hasError = useLocalFlag(getFetchResourceErrorFlag(id));
  const findFailure = () => {
    if (content) return undefined;
    if (!isConnected) return 'no_connection';
    return hasError ? 'something_went_wrong' : undefined;
  };
  return { content, isCopy, isLoading, failure: findFailure() };
}
