/*
 * Shows the tabs of a course from one table, whose order defines the positions: 0 is the
 * information, 1 the steps, 2 the results. The position is controlled from outside; a change is
 * passed up and logged here, and the tab moves once the new position comes back as a prop. Props
 * that are not meant for the tab bar go on to the tab in view.
 */
import type { ComponentType } from 'react';
import { StyleSheet, useWindowDimensions } from 'react-native';
import { TabView } from '@/components/pages/TabView/TabView';
import { type TranslationKey, t } from '@/i18n/i18n';
import { AnalyticsService } from '@/services/AnalyticsService';
import { TRTrainingInfosTab } from './information/TRTrainingInfosTab';
import { ResultsTab } from './results/ResultsTab';
import { TRTrainingStepsTab } from './steps/TRTrainingStepsTab';
import type { TourZones } from './tourZones';

type TabProps = Pick<Partial<TourZones>, 'offlineTourGuideProps'> & { trainingId: number };

interface TrainingTabsProps extends TabProps, Pick<Partial<TourZones>, 'tabTourGuideProps'> {
  position: number;
  onChange: (position: number) => void;
}

interface TrainingTab {
  key: string;
  title: TranslationKey;
  testID: string;
  /** Logged when the learner chooses the tab. */
  event: string;
  /**
   * Drawn with the same props as the other tabs, so a tab can ignore the tour zone it has no use
   * for.
   */
  Content: ComponentType<TabProps>;
}

/**
 * Titles are translation keys and are translated on render, not when the module loads.
 */
const TABS: TrainingTab[] = [
  {
    key: 'first',
    title: 'informations',
    testID: 'informations_tab',
    event: 'ViewTrainingInfo',
    Content: TRTrainingInfosTab,
  },
  {
    key: 'second',
    title: 'trainings_steps',
    testID: 'steps_tab',
    event: 'ViewTrainingSteps',
    Content: TRTrainingStepsTab,
  },
  { key: 'third', title: 'results', testID: 'results_tab', event: 'ViewTrainingRanking', Content: ResultsTab },
];

/** Each tab is drawn once it is shown. */
export function TrainingTabs({ position, onChange, tabTourGuideProps, ...tabProps }: TrainingTabsProps) {
  const { width } = useWindowDimensions();

  // From position 0, a report of 1 calls onChange(1) and logs "ViewTrainingSteps". A further
  // report of 1 ends at the check once the position is 1.
  const change = (next: number) => {
    // Devices also report the changes that the learner has not made.
    if (next === position) return;
    onChange(next);
    const { event = '' } = TABS[next] ?? {};
    AnalyticsService.logEvent(event, { trainingId: tabProps.trainingId });
  };

  return (
    <TabView
      lazy
      navigationState={{
        index: position,
        routes: TABS.map(({ key, title, testID }) => ({ key, title: t(title), testID })),
      }}
      renderScene={({ route }) => {
        // Routes carry only key, title and test id, so the component is looked up again by key.
        // Keys must therefore stay unique in the table.
        const { Content } = TABS.find(({ key }) => key === route.key) ?? {};
        return Content && <Content {...tabProps} />;
      }}
      onIndexChange={change}
      initialLayout={{ width, height: 0 }}
      tabStyle={styles.bar}
      tabTourGuideProps={tabTourGuideProps}
      testID="training-tab-view"
    />
  );
}

const styles = StyleSheet.create({ bar: { borderBottomWidth: 0 } });
