import { ScrollView, StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { TRButton } from '@/components/buttons/TRButton/TRButton';
import { useOpening } from '@/components/hooks/useOpening';
import { TRCommunityMessage } from '@/components/messages/TRCommunityMessage/TRCommunityMessage';
import { FirstLoadFailure } from '@/components/status/LoadFailure/FirstLoadFailure';
import { t } from '@/i18n/i18n';
import { fetchMessage } from '@/modules/community/actions';
import { getMessageFlagKey } from '@/modules/community/flagKeys';
import { messageSelector } from '@/modules/community/messageSelectors';
import { flagSelector, useLocalFlag } from '@/modules/flags/selectors';
import type { RootState } from '@/store/current';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { NavigationService } from '@/utils/navigation/NavigationService';
import type { RouteParams } from '@/utils/navigation/routeParams';
import { toCard } from './messages/MessageRow';

/** The route "Message": one that was pinned, and the way to where it stands. */
export function MessageScreen({ route }: { route: { params: RouteParams['Message'] } }) {
  const { messageId, isBoard = false } = route.params;
  const dispatch = useDispatch();
  const fetch = () => dispatch(fetchMessage(messageId));
  useOpening(fetch);
  const loadingFlag = getMessageFlagKey('FETCH_LOADING', messageId);
  // Absent until the first request has begun.
  const isLoading = useSelector((state: RootState) => flagSelector(state, loadingFlag) !== false);
  const isError = useLocalFlag(getMessageFlagKey('FETCH_ERROR', messageId));
  const message = useSelector((state: RootState) => messageSelector(state, messageId));

  if (isLoading) return <TRLoader />;
  if (isError) {
    return <FirstLoadFailure onRetry={fetch} />;
  }
  const { talkId, boardId, entityId } = message;
  if (talkId === undefined) return null;

  const openTalk = () =>
    NavigationService.navigate('Main', {
      screen: 'Forum',
      params: { screen: 'Drawer', params: { screen: 'CommunityInitLoading', params: { talkId, boardId, entityId } } },
    });
  return (
    <ScrollView contentContainerStyle={styles.page} style={styles.scroll}>
      <TRCommunityMessage
        {...toCard({ isPinned: false, ...message, messageId, isEdited: false, files: [] })}
        talkId={talkId}
        index={1}
      />
      <View style={styles.button}>
        <TRButton text={t(isBoard ? 'see_board' : 'see_talk')} onPress={openTalk} testID="message-see-talk" />
      </View>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  scroll: { backgroundColor: defaultColors.foundations.background },
  page: { gap: Metrics.PAGE_PADDING, padding: Metrics.PAGE_PADDING },
  button: { alignItems: 'flex-end' },
});
