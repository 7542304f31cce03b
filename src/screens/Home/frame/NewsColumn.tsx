import type { Ref } from 'react';
import { type ScrollView, StyleSheet, View } from 'react-native';
import { cardButtonStyles } from '@/components/cards/TRCard/cardButtonStyles';
import { TRScrollView } from '@/components/lists/TRScrollView/TRScrollView';
import { Spacing } from '@/theme/Spacing';
import { BoostCard } from '../blocks/BoostCard';
import { HomePendingEvaluationsSection } from '../blocks/HomePendingEvaluationsSection';
import { type HomeTourProps, HomeZone, MASK_MARGIN } from '../list/HomeZone';
import { HOME_SECTIONS_ORDER } from '../list/sections';
import { TRPNews } from '../news/TRPNews';
import { HomeObjectivesSection } from '../strips/HomeObjectivesSection';

interface NewsColumnProps extends HomeTourProps {
  ref: Ref<ScrollView>;
  hasStatistics: boolean;
  hasBoost: boolean;
  hasObjectives: boolean;
}

const ZONE_LOOK = { maskOffset: 8, maskMarginLeft: MASK_MARGIN / 2, maskWidthOffset: -MASK_MARGIN };

/** On a tablet that is held sideways: the news, and what then does not stand in the list beside them. */
export const NewsColumn = ({ ref, hasStatistics, hasBoost, hasObjectives, ...tour }: NewsColumnProps) => (
  <TRScrollView
    ref={ref}
    bounces={false}
    showsVerticalScrollIndicator={false}
    style={styles.column}
    contentContainerStyle={styles.content}
  >
    <TRPNews />
    {hasStatistics && (
      <View style={[cardButtonStyles.card, styles.block]}>
        <HomePendingEvaluationsSection />
      </View>
    )}
    {hasBoost && (
      <View style={styles.block}>
        <BoostCard />
      </View>
    )}
    {hasObjectives && (
      <HomeZone section={HOME_SECTIONS_ORDER.ON_GOING_OBJECTIVES} {...tour} look={ZONE_LOOK}>
        <HomeObjectivesSection shouldWrapItems newsActivated />
      </HomeZone>
    )}
  </TRScrollView>
);

const styles = StyleSheet.create({
  column: { flex: 1 },
  content: { paddingVertical: Spacing.NORMAL_PADDING },
  block: { marginTop: Spacing.NORMAL_PADDING, marginHorizontal: Spacing.VERTICAL_PADDING },
});
