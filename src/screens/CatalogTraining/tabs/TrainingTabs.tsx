import { type ComponentType, type ReactNode, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useSelector } from 'react-redux';
import { TabView } from '@/components/pages/TabView/TabView';
import { useOwnTabIndex } from '@/components/pages/TabView/useTabIndex';
import { type TranslationKey, t } from '@/i18n/i18n';
import { isExternalSelector } from '@/modules/catalogTraining/selectors';
import { useIsConnected } from '@/modules/connection/selectors';
import { isReviewsTabDeactivatedSelector } from '@/modules/reviews/selectors';
import { useIsLandscape } from '@/platform/orientation/useScreenOrientation';
import type { RootState } from '@/store/current';
import { Spacing } from '@/theme/Spacing';
import { ReviewsTab } from '../reviews/ReviewsTab';
import { ModulesTab } from './ModulesTab';
import { ObjectivesTab } from './ObjectivesTab';

interface TrainingTab {
  key: string;
  title: TranslationKey;
  Content: ComponentType<{ trainingId: number }>;
  isHidden?: boolean;
}

/** What the course teaches, how it is built and what others think of it. */
export function TrainingTabs({ trainingId }: { trainingId: number }) {
  const isExternal = useSelector((state: RootState) => isExternalSelector(state, trainingId));
  const hasNoReviews = useSelector(isReviewsTabDeactivatedSelector);
  const { width } = useWindowDimensions();
  const [index, setIndex] = useOwnTabIndex(0);
  // No tab comes or goes while the learner reads.
  const [tabs] = useState(() =>
    (
      [
        { key: 'objectives', title: 'objectives', Content: ObjectivesTab },
        { key: 'modules', title: 'modules', Content: ModulesTab, isHidden: isExternal },
        { key: 'reviews', title: 'reviews', Content: ReviewsTab, isHidden: hasNoReviews },
      ] satisfies TrainingTab[]
    ).filter(({ isHidden }: TrainingTab) => !isHidden),
  );
  const Content = tabs[index]?.Content;

  return (
    <>
      {/* Only its bar: the page scrolls as a whole, as high as the chosen tab. */}
      <TabView
        navigationState={{ index, routes: tabs.map(({ key, title }) => ({ key, title: t(title) })) }}
        onIndexChange={setIndex}
        renderScene={() => null}
        swipeEnabled={false}
        initialLayout={{ width, height: 0 }}
      />
      <TabFrame>{Content && <Content key={index} trainingId={trainingId} />}</TabFrame>
    </>
  );
}

function TabFrame({ children }: { children: ReactNode }) {
  const { bottom, left, right } = useSafeAreaInsets();
  const isLandscape = useIsLandscape();
  const bottomSpace = Spacing.PADDING + bottom;
  const side = Spacing.SCREEN_HORIZONTAL_PADDING + Math.max(left, right);
  return (
    <View
      style={[
        styles.content,
        { marginBottom: bottomSpace, paddingBottom: useIsConnected() ? bottomSpace : 0 },
        isLandscape && { marginHorizontal: side },
      ]}
    >
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ content: { margin: Spacing.PADDING } });
