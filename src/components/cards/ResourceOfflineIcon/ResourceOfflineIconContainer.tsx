import { useDispatch, useSelector } from 'react-redux';
import { useLocalFlag } from '@/modules/flags/selectors';
import { deleteOfflineResource, downloadResourceOffline } from '@/modules/resources/actions';
import { getStoreResourceOfflineLoadingFlag } from '@/modules/resources/constants';
import { isOfflineItemSelector } from '@/modules/resources/selectors';
import type { ResourceListItem } from '@/modules/resources/types';
import type { RootState } from '@/store/current';
import { ResourceOfflineIcon } from './ResourceOfflineIcon';

export function ResourceOfflineIconContainer({ item, iconTestID }: { item: ResourceListItem; iconTestID?: string }) {
  const dispatch = useDispatch();
  return (
    <ResourceOfflineIcon
      title={item.title}
      isOfflineItem={useSelector((state: RootState) => isOfflineItemSelector(state, item.id))}
      isLoading={useLocalFlag(getStoreResourceOfflineLoadingFlag(item.id))}
      storeOfflineResource={() => dispatch(downloadResourceOffline(item))}
      deleteOfflineResource={() => dispatch(deleteOfflineResource(item.id))}
      iconTestID={iconTestID}
    />
  );
}
