import { useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';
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

  const { content, isCopy } = chooseContent({ isConnected, content: current, isAnswered: current !== former, kept });
  const isOnItsWay = useLocalFlag(getFetchResourceLoadingFlag(id));
  const hasError = useLocalFlag(getFetchResourceErrorFlag(id));
  return {
    // The pictures of a text may be on the device as well.
    content: isCopy && keptText ? keptText : content,
    isCopy,
    isLoading: isOnItsWay && isConnected,
    isFailed: hasError && !kept,
  };
}
