import { useEffectEvent, useLayoutEffect } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { TRStatusBarSpacer } from '@/components/pages/TRStatusBarSpacer/TRStatusBarSpacer';
import { FirstLoadFailure } from '@/components/status/LoadFailure/FirstLoadFailure';
import { TREmptyContent } from '@/components/status/TREmptyContent/TREmptyContent';
import { t } from '@/i18n/i18n';
import { initCommunity } from '@/modules/community/actions';
import { FLAGS } from '@/modules/community/constants';
import { flagSelector, useLocalFlag } from '@/modules/flags/selectors';
import type { RootState } from '@/store/current';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import type { RouteParams } from '@/utils/navigation/routeParams';

const ICON = 'fa-solid fa-messages';

/** The route "CommunityInitLoading": opens the community, and gives way to a talk as long as it is in view. */
export function LoadingScreen({ route }: { route: { params?: RouteParams['CommunityInitLoading'] } }) {
  const { talkId, boardId, entityId } = route.params ?? {};
  const dispatch = useDispatch();
  const init = () => dispatch(initCommunity(talkId, boardId, entityId));
  const begin = useEffectEvent(init);
  // Effects start again when the page comes back into view.
  useLayoutEffect(() => void begin(), []);
  return (
    <View style={styles.page}>
      <TRStatusBarSpacer color={defaultColors.foundations.background} />
      <ScrollView contentContainerStyle={styles.content}>
        <Outcome onRetry={init} />
      </ScrollView>
    </View>
  );
}

function Outcome({ onRetry }: { onRetry: () => void }) {
  // Absent until the start has begun.
  const hasAccess = useSelector((state: RootState) => flagSelector(state, FLAGS.COMMUNITY_HAS_ACCESS));
  const isLoadingAnew = useLocalFlag(FLAGS.COMMUNITY_LOADING);
  const isLoadingHeld = useLocalFlag(FLAGS.COMMUNITY_LOAD_CACHE_LOADING);
  const isError = useLocalFlag(FLAGS.COMMUNITY_ERROR);
  const isWithoutTalks = useLocalFlag(FLAGS.COMMUNITY_TALKS_UNAVAILABLE);

  if (isLoadingAnew || isLoadingHeld || hasAccess === undefined) return <TRLoader />;
  if (!hasAccess) return <TREmptyContent iconName={ICON} text={t('community_deactivated')} />;
  if (isError) {
    return <FirstLoadFailure iconName={ICON} onRetry={onRetry} />;
  }
  return isWithoutTalks && <TREmptyContent iconName={ICON} text={t('prerequisites_community_access')} />;
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: defaultColors.foundations.background },
  content: { flexGrow: 1, padding: Metrics.PAGE_PADDING },
});
