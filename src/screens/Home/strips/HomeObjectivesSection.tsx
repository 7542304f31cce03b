/*
 * Shows the objectives of the dashboard as a strip: a scrolling row or, with shouldWrapItems, two
 * cards side by side. While the first load is under way, placeholders stand there instead. A press
 * on a card opens the objectives page at the tab that fits its progress, and the link opens it
 * without naming a tab.
 */
import type { ComponentProps } from 'react';
import { StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { TRCardObjective } from '@/components/courses/TRCardObjective/TRCardObjective';
import { TRObjectiveCardLoader } from '@/components/courses/TRCardObjective/TRObjectiveCardLoader';
import { t } from '@/i18n/i18n';
import { dashboardObjectivesListSelector } from '@/modules/dashboard/selectors';
import { getObjectiveTabIndexByProgress } from '@/modules/objectives/tabs';
import { AnalyticsService, EventName } from '@/services/AnalyticsService';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { isAwaitedSelectors } from '../selectors';
import type { SectionProps } from './HomeSection';
import { HomeStrip, type StripCardProps } from './HomeStrip';

interface HomeObjectivesSectionProps extends SectionProps {
  /** Shows two of them, each half as wide as the section. */
  shouldWrapItems?: boolean;
}

type Objective = ReturnType<typeof dashboardObjectivesListSelector>[number];

const TEST_IDS = {
  view: 'home-objectives-list',
  seeMore: 'home-objectives-list-see-more',
  item: 'home-objectives-list-item',
};

/**
 * Makes a card component with a fixed look. Call it outside of a render: each call returns a new
 * component type, and React would mount the cards anew for it.
 */
const cardWith =
  (look: Pick<ComponentProps<typeof TRCardObjective>, 'wrapperStyle' | 'containerStyle'>) =>
  ({ item: { id, title, imgUrl, progress }, onPress, testID }: StripCardProps<Objective>) => (
    <TRCardObjective {...{ id, title, progress, onPress, testID }} {...look} imageUrl={imgUrl ?? undefined} />
  );

const styles = StyleSheet.create({ half: { flex: 1 }, whole: { width: '100%' } });

const Card = cardWith({});
/**
 * The wrappers share the row evenly, and each container fills its wrapper.
 */
const HalfCard = cardWith({ wrapperStyle: styles.half, containerStyle: styles.whole });

function openObjective({ id, progress }: Objective): void {
  // The progress picks the tab: 0 gives tab 0, 99.5 still tab 1, and 100 tab 2.
  NavigationService.navigate('Objectives', { id, index: getObjectiveTabIndexByProgress(progress) });
  AnalyticsService.logEvent(EventName.DashboardObjectiveCardClicked, { objectiveId: id });
}

function openAll(): void {
  NavigationService.navigate('Objectives');
  AnalyticsService.logEvent(EventName.DashboardObjectivesClicked);
}

export function HomeObjectivesSection({ newsActivated, shouldWrapItems = false }: HomeObjectivesSectionProps) {
  // The title counts the whole list, also where fewer cards are shown: five objectives give a
  // count of 5 above two wrapped cards.
  const items = useSelector(dashboardObjectivesListSelector);
  return (
    <HomeStrip
      title={t('ongoing_objectives_number', { count: items.length })}
      items={items}
      Card={shouldWrapItems ? HalfCard : Card}
      Placeholder={TRObjectiveCardLoader}
      isLoading={useSelector(isAwaitedSelectors.objectives)}
      onPressItem={openObjective}
      onPressSeeMore={openAll}
      newsActivated={newsActivated}
      shouldWrapItems={shouldWrapItems}
      testIDs={TEST_IDS}
    />
  );
}
