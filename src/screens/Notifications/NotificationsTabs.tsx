import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { useWindowDimensions } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { TabView } from '@/components/pages/TabView/TabView';
import { useOwnTabIndex } from '@/components/pages/TabView/useTabIndex';
import { t } from '@/i18n/i18n';
import { updateLastSeenNotificationInformation } from '@/modules/notifications/actions';
import { hasRequestsSelector, notificationInformationCountSelector } from '@/modules/notifications/selectors';
import { AnalyticsService } from '@/services/AnalyticsService';
import { NotificationsTab } from './NotificationsTab';

const ACTIONS = 0;
const INFORMATIONS = 1;

/** For those who have requests to answer. Where there are any, they come first. */
export function NotificationsTabs() {
  const dispatch = useDispatch();
  const { width } = useWindowDimensions();
  const unread = useSelector(notificationInformationCountSelector);
  const hasRequests = useSelector(hasRequestsSelector);
  const [hadRequests, setHadRequests] = useState(hasRequests);
  const [index, setIndex] = useOwnTabIndex(hasRequests ? ACTIONS : INFORMATIONS);
  if (hadRequests !== hasRequests) {
    setHadRequests(hasRequests);
    setIndex(hasRequests ? ACTIONS : INFORMATIONS);
  }

  useFocusEffect(
    useCallback(() => {
      if (index === INFORMATIONS) dispatch(updateLastSeenNotificationInformation());
    }, [dispatch, index]),
  );

  const showTab = (position: number) => {
    AnalyticsService.logEvent(position > index ? 'NavigateToInformationTab' : 'NavigateToActionsTab');
    setIndex(position);
  };

  return (
    <TabView
      navigationState={{
        index,
        routes: [
          { key: 'action', title: t('actions') },
          { key: 'info', title: t('informations_plural'), badge: unread },
        ],
      }}
      onIndexChange={showTab}
      renderScene={({ route }) => <NotificationsTab tab={route.key === 'action' ? 'action' : 'info'} />}
      initialLayout={{ width }}
    />
  );
}
