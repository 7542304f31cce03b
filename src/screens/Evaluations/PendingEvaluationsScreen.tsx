import { useEffect } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { TRCardItem } from '@/components/cards/TRCardItem/TRCardItem';
import { TRFlatList } from '@/components/lists/TRFlatList/TRFlatList';
import { TRRefreshControl } from '@/components/lists/TRRefreshControl/TRRefreshControl';
import { FirstLoadFailure } from '@/components/status/LoadFailure/FirstLoadFailure';
import { TREmptyContent } from '@/components/status/TREmptyContent/TREmptyContent';
import { t } from '@/i18n/i18n';
import { useIsConnected } from '@/modules/connection/selectors';
import { fetchPendingEvaluations, refreshPendingEvaluations } from '@/modules/evaluations/actions';
import { FLAGS } from '@/modules/evaluations/constants';
import { pendingEvaluationsSelector } from '@/modules/evaluations/selectors';
import type { PendingEvaluationItem } from '@/modules/evaluations/types';
import { createFlagSelector, useLocalFlag } from '@/modules/flags/selectors';
import { device } from '@/platform/device';
import { Spacing } from '@/theme/Spacing';
import { NavigationService } from '@/utils/navigation/NavigationService';

// An absent flag: the first fetch has not begun.
const isLoadingSelector = createFlagSelector<boolean>(FLAGS.EVALUATIONS_LOADING, true);

const keyOf = ({ evaluationId }: PendingEvaluationItem): string => String(evaluationId);

const renderEvaluation = ({
  item: { evaluationId, name, trainingName, type, date },
}: {
  item: PendingEvaluationItem;
}) => (
  <TRCardItem
    title={name}
    subtitle={trainingName}
    data={[
      { iconName: 'fa-solid fa-graduation-cap', text: type },
      { iconName: 'calendar', text: date },
    ]}
    onPress={() => NavigationService.navigate('EvaluationSummary', { evaluationId })}
    testID="pending_eval_card"
  />
);

/** The evaluations that the learner still has to answer. */
export function PendingEvaluationsScreen() {
  const dispatch = useDispatch();
  const items = useSelector(pendingEvaluationsSelector);
  const isLoading = useSelector(isLoadingSelector);
  const isError = useLocalFlag(FLAGS.EVALUATIONS_ERROR);
  const isRefreshing = useLocalFlag(FLAGS.EVALUATIONS_REFRESHING);
  const isConnected = useIsConnected();
  useEffect(() => void dispatch(fetchPendingEvaluations()), [dispatch]);

  if (isLoading) return <TRLoader />;
  return (
    <TRFlatList
      data={isError ? [] : items}
      keyExtractor={keyOf}
      renderItem={renderEvaluation}
      refreshControl={
        <TRRefreshControl refreshing={isRefreshing} onRefresh={() => dispatch(refreshPendingEvaluations())} />
      }
      paddingVertical={device.isTablet() ? Spacing.BIGGER_PADDING : Spacing.NORMAL_PADDING}
      withBottomSpace={isConnected}
      ListEmptyComponent={
        isError ? (
          <FirstLoadFailure onRetry={() => dispatch(fetchPendingEvaluations())} />
        ) : (
          <TREmptyContent iconName="fa-solid fa-star-sharp" text={t('no_evaluation')} />
        )
      }
      testID="pending-evaluations"
    />
  );
}
