import { useSelector } from 'react-redux';
import { t } from '@/i18n/i18n';
import { FLAGS } from '@/modules/dashboard/constants';
import { statisticsSelector } from '@/modules/dashboard/selectors';
import { useLocalFlag } from '@/modules/flags/selectors';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { PendingStatsRow, TRPendingStatsLoader } from './PendingStatsRow';

const openEvaluations = () => NavigationService.navigate('PendingEvaluations');

/** How many evaluations wait for the learner. */
export function HomePendingEvaluationsSection() {
  const isLoading = useLocalFlag(FLAGS.STATISTICS_LOADING);
  const count = useSelector(statisticsSelector)?.pendingEvaluationsCount;

  if (isLoading) return <TRPendingStatsLoader />;
  if (!count) return null;
  return (
    <PendingStatsRow
      iconName="fa-solid fa-square-poll-horizontal"
      content={t('dashboard.evaluations_to_be_completed')}
      count={count}
      onPress={openEvaluations}
      testID="home_eval_card"
    />
  );
}
