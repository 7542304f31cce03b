import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { TRLazyLoadingFlatList } from '@/components/lists/TRLazyLoadingFlatList/TRLazyLoadingFlatList';
import { FirstLoadFailure } from '@/components/status/LoadFailure/FirstLoadFailure';
import { TREmptyContent } from '@/components/status/TREmptyContent/TREmptyContent';
import { t } from '@/i18n/i18n';
import { useIsConnected } from '@/modules/connection/selectors';
import { useLocalFlag } from '@/modules/flags/selectors';
import {
  fetchNotificationsByEntity,
  loadMoreNotifications,
  refreshNotifications,
} from '@/modules/notifications/actions';
import { getNotificationsFlagKey, NB_NOTIFICATIONS_PER_FETCH } from '@/modules/notifications/constants';
import { isFetchedSelector, notificationsSelector } from '@/modules/notifications/selectors';
import type { NotificationDisplayRecord, NotificationTab } from '@/modules/notifications/types';
import type { RootState } from '@/store/current';
import { Metrics } from '@/theme/Metrics';
import { NotificationItem } from './NotificationItem';

const getKey = ({ notificationId }: NotificationDisplayRecord) => String(notificationId);

const Gap = () => <View style={styles.gap} />;

/** One of the lists behind the bell. The screen has asked for both. */
export function NotificationsTab({ tab }: { tab: NotificationTab }) {
  const dispatch = useDispatch();
  const isLoading = useLocalFlag(getNotificationsFlagKey('LOADING', tab));
  const isError = useLocalFlag(getNotificationsFlagKey('ERROR', tab));
  const isFetched = useSelector((state: RootState) => isFetchedSelector(state, tab));

  if (isLoading) return <TRLoader />;
  if (isError || !isFetched)
    return <FirstLoadFailure iconName="fa-solid fa-bell" onRetry={() => dispatch(fetchNotificationsByEntity(tab))} />;
  return <NotificationsList tab={tab} />;
}

function NotificationsList({ tab }: { tab: NotificationTab }) {
  const dispatch = useDispatch();
  const [selector] = useState(() => notificationsSelector(tab));
  // What has slipped to the next page while somebody reads is there twice.
  const notifications = [...new Set(useSelector(selector))];
  return (
    <TRLazyLoadingFlatList
      data={notifications}
      renderItem={({ item }) => <NotificationItem notification={item} tab={tab} />}
      keyExtractor={getKey}
      ItemSeparatorComponent={Gap}
      ListEmptyComponent={<TREmptyContent iconName="fa-solid fa-bell" text={t('no_notifications')} />}
      loadedAllText={t('end_of_notifications')}
      numberPerPage={NB_NOTIFICATIONS_PER_FETCH}
      isRefreshing={useLocalFlag(getNotificationsFlagKey('REFRESHING', tab))}
      isLoadingMore={useLocalFlag(getNotificationsFlagKey('IS_LOADING_MORE', tab))}
      isLoadingMoreError={useLocalFlag(getNotificationsFlagKey('LOADING_MORE_ERROR', tab))}
      hasLoadedAll={useLocalFlag(getNotificationsFlagKey('HAS_LOADED_ALL', tab))}
      onLoadMore={() => dispatch(loadMoreNotifications(tab))}
      onRefresh={() => dispatch(refreshNotifications(tab))}
      withBottomSpace={useIsConnected()}
      paddingHorizontal={Metrics.GRIDx2}
      paddingVertical={Metrics.GRIDx3}
      showsVerticalScrollIndicator={false}
      testID={`notifications-${tab}`}
    />
  );
}

const styles = StyleSheet.create({ gap: { height: Metrics.GRIDx2 } });
