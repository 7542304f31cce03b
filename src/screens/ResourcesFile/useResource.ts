import { useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { useIsPatient } from '@/components/hooks/useIsPatient';
import { useOpening } from '@/components/hooks/useOpening';
import { useIsConnected } from '@/modules/connection/selectors';
import { useLocalFlag } from '@/modules/flags/selectors';
import { fetchResourceMigrated, openFile } from '@/modules/resources/actions';
import { getFetchResourceErrorFlag, getFetchResourceLoadingFlag } from '@/modules/resources/constants';
import {
  currentResourceSelector,
  offlineItemContentSelector,
  textOfflineGenerator,
} from '@/modules/resources/selectors';
import { chooseContent } from '@/modules/resources/shownContent';
import type { RootState } from '@/store/current';
import type { RouteParams } from '@/utils/navigation/routeParams';
import type { PlayedContent } from './players';

interface OpenedResource {
  content?: PlayedContent;
  /** It is on the device, and needs no network. */
  isCopy: boolean;
  isLoading: boolean;
  isFailed: boolean;
}

/** Asks for the content once, and tells the platform that the learner has seen it. */
export function useResource({ id, resource }: RouteParams['ResourcesFile']): OpenedResource {
  const dispatch = useDispatch();
  useOpening(() => {
    dispatch(fetchResourceMigrated(id));
    dispatch(openFile(id, resource));
  });

  const isConnected = useIsConnected();
  const current = useSelector((state: RootState) => currentResourceSelector(state, id)) ?? undefined;
  const [former] = useState(current);
  const kept = useSelector((state: RootState) => offlineItemContentSelector(state, id));
  const [textSelector] = useState(textOfflineGenerator);
  const keptText = useSelector((state: RootState) => textSelector(state, id));

  const isPatient = useIsPatient();
  const isOnItsWay = useLocalFlag(getFetchResourceLoadingFlag(id));
  const [isLate, setLate] = useState(false);
  if (!isLate && !isPatient && isOnItsWay && kept) setLate(true);

  // What the learner has begun to read stays when the answer comes after all: a change reaches it with the copy.
  const isAnswered = !isLate && current !== former;
  const { content, isCopy } = chooseContent({ isConnected, content: current, isAnswered, kept });
  const hasError = useLocalFlag(getFetchResourceErrorFlag(id));
  return {
    // The pictures of a text may be on the device as well.
    content: isCopy && keptText ? keptText : content,
    isCopy,
    isLoading: isOnItsWay && isConnected && !isLate,
    isFailed: hasError && !kept,
  };
}
