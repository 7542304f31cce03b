import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { TRBackButton } from '@/components/buttons/TRBackButton/TRBackButton';
import { useOpening } from '@/components/hooks/useOpening';
import { TRHeader } from '@/components/pages/TRHeader/TRHeader';
import { prepareRichText } from '@/components/richText/html/TRHtmlRenderer';
import { FirstLoadFailure } from '@/components/status/LoadFailure/FirstLoadFailure';
import { t } from '@/i18n/i18n';
import { createFlagSelector, useLocalFlag } from '@/modules/flags/selectors';
import { fetchNotifications } from '@/modules/notifications/actions';
import { FLAGS } from '@/modules/notifications/constants';
import { isFetchedSelector, mayAnswerRequestsSelector } from '@/modules/notifications/selectors';
import { reportFailure } from '@/services/crashReports/reportFailure';
import type { RootState } from '@/store/current';
import { defaultColors } from '@/theme/colors';
import { NotificationsTab } from './NotificationsTab';
import { NotificationsTabs } from './NotificationsTabs';

const isLoadingSelector = createFlagSelector(FLAGS.NOTIFICATIONS_LOADING, true);

const isAnyFetchedSelector = (state: RootState) =>
  isFetchedSelector(state, 'info') || isFetchedSelector(state, 'action');

/** The route "Notifications": what lies behind the bell. */
export function NotificationsScreen() {
  return (
    <View style={styles.page}>
      <TRHeader title={t('notifications')} headerLeft={<TRBackButton />} />
      <Content />
    </View>
  );
}

function Content() {
  const dispatch = useDispatch();
  const fetch = () => dispatch(fetchNotifications());
  useOpening(() => {
    fetch();
    // The texts would come after their cards.
    prepareRichText().catch((error) => reportFailure('Texts of notifications stay plain:', error));
  });
  const isLoading = useSelector(isLoadingSelector);
  const isError = useLocalFlag(FLAGS.NOTIFICATIONS_ERROR);
  const isAnyFetched = useSelector(isAnyFetchedSelector);
  const hasTabs = useSelector(mayAnswerRequestsSelector);

  if (isLoading) return <TRLoader />;
  if (isError || !isAnyFetched) return <FirstLoadFailure iconName="fa-solid fa-bell" onRetry={fetch} />;
  return hasTabs ? <NotificationsTabs /> : <NotificationsTab tab="info" />;
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: defaultColors.foundations.white } });
