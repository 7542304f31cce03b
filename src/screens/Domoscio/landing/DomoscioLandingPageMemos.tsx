import { useMemo, useState } from 'react';
import { StyleSheet } from 'react-native';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { TRRefreshControl } from '@/components/lists/TRRefreshControl/TRRefreshControl';
import { TRScrollView } from '@/components/lists/TRScrollView/TRScrollView';
import { LoadFailure } from '@/components/status/LoadFailure/LoadFailure';
import type { ReviewRecord } from '@/modules/memorisation/answers';
import { device } from '@/platform/device';
import { Spacing } from '@/theme/Spacing';
import type { ScreenProps } from '@/utils/navigation/lazyScreen';
import { useDomoscio, useDomoscioDispatch } from '../context/DomoscioProvider';
import { addReviews, storeUserUid } from '../context/reducer';
import { computeReviewsForTimeline, isAcceptedChallenge } from '../toolkit/timeline';
import { usePendingMemos, useRenewal } from '../usePendingMemos';
import { useReload } from '../useReload';
import { ActionTimeline } from './ActionTimeline';

/** What is due, day by day. A tab of the landing page, and a page of its own. */
export function DomoscioLandingPageMemos(props: Partial<ScreenProps>) {
  const { reviews, acceptedChallenges } = useDomoscio();
  const dispatch = useDomoscioDispatch();
  const { isLoading, fetchMemos } = usePendingMemos();
  const [isRefreshing, setRefreshing] = useState(false);
  const [hasAnswer, setAnswered] = useState(false);

  const store = (answer: ReviewRecord[]) => {
    setAnswered(true);
    if (answer[0]) dispatch(storeUserUid(answer[0].student_uid));
    dispatch(
      addReviews(
        answer.filter((review) => !isAcceptedChallenge(review)),
        answer.filter(isAcceptedChallenge),
      ),
    );
  };
  const load = async () => {
    const answer = await fetchMemos();
    if (answer) store(answer);
    setRefreshing(false);
  };
  const refresh = () => {
    setRefreshing(true);
    void load();
  };
  useRenewal(() => void load());
  useReload(props, () => void load());
  const nextReviews = useMemo(() => computeReviewsForTimeline(reviews), [reviews]);

  if (isLoading && !isRefreshing && !hasAnswer) return <TRLoader />;
  return (
    <TRScrollView
      showsVerticalScrollIndicator={false}
      refreshControl={<TRRefreshControl refreshing={isRefreshing} onRefresh={refresh} />}
      contentContainerStyle={styles.content}
      testID="domoscio-memos"
    >
      {hasAnswer ? (
        <ActionTimeline acceptedChallenges={acceptedChallenges} nextReviews={nextReviews} />
      ) : (
        <LoadFailure iconName="fa-solid fa-brain-circuit" onRetry={() => void load()} testID="domoscio-memos-failure" />
      )}
    </TRScrollView>
  );
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, padding: device.isTablet() ? Spacing.BIGGER_PADDING : Spacing.VERTICAL_PADDING },
});
