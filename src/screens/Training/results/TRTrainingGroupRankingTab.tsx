import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { cardButtonStyles } from '@/components/cards/TRCard/cardButtonStyles';
import { TREmptyContent } from '@/components/status/TREmptyContent/TREmptyContent';
import { t } from '@/i18n/i18n';
import type { GroupRank } from '@/modules/trainings/answers';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { TimeHelper } from '@/utils/TimeHelper';

/** What is told of a group, by what the groups are ranked by. */
const VALUES = new Map<string, (group: GroupRank) => string[]>([
  ['subscription_progress', ({ displayAverageProgress }) => [`${displayAverageProgress ?? 0}%`]],
  [
    'steps_score',
    ({ displayAverageScore, displayAverageTime }) => [
      `${displayAverageScore ?? 0}%`,
      TimeHelper.timeToHoursMinsSecsStr(displayAverageTime ?? 0),
    ],
  ],
]);

function TRTrainingGroupRankingItem({ item, rankingType }: { item: GroupRank; rankingType: string }) {
  const type = item.belongsToGroup ? 'bold' : 'regular';
  const values = VALUES.get(rankingType)?.(item) ?? [];
  return (
    <View style={styles.row} testID="training-results-group">
      <TRStyledText type={type} align="center" style={styles.position}>
        {item.displayPosition}
      </TRStyledText>
      <TRStyledText type={type} numberOfLines={1} style={styles.name}>
        {item.groupName}
      </TRStyledText>
      {values.map((value) => (
        <TRStyledText key={value} type={type} align="center" numberOfLines={1} fits style={styles.value}>
          {value}
        </TRStyledText>
      ))}
    </View>
  );
}

/** How the groups of the course stand against each other, as the platform has ranked them. */
export const TRTrainingGroupRankingTab = memo(function TRTrainingGroupRankingTab({
  data = [],
  rankingType = '',
}: {
  data?: readonly GroupRank[];
  rankingType?: string;
}) {
  if (data.length === 0) {
    return (
      <TREmptyContent
        iconName="fa-solid fa-star-sharp"
        text={t('leaderboard_no_data')}
        testID="training-results-group-ranking-empty-screen"
      />
    );
  }
  return (
    <View style={cardButtonStyles.card}>
      {data.map((group) => (
        <TRTrainingGroupRankingItem key={group.groupId} item={group} rankingType={rankingType} />
      ))}
    </View>
  );
});

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    padding: Metrics.GRIDx4,
    borderTopWidth: 1,
    borderTopColor: defaultColors.foundations.outlineCards,
  },
  position: { width: Metrics.GRIDx5 },
  name: { flex: 2.8 },
  value: { flex: 1.5 },
});
