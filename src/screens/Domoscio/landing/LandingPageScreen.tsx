import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { TabView } from '@/components/pages/TabView/TabView';
import type { TabRoute } from '@/components/pages/TabView/types';
import { useOwnTabIndex } from '@/components/pages/TabView/useTabIndex';
import { t } from '@/i18n/i18n';
import { useCustomizationColors } from '@/modules/customization/selectors';
import { OPEN_SANS } from '@/services/fonts/fonts';
import { defaultColors } from '@/theme/colors';
import { DomoscioLandingPageProgress } from '../progress/DomoscioLandingPageProgress';
import { DomoscioLandingPageMemos } from './DomoscioLandingPageMemos';

const Tabs = { Memos: 'memos', Progress: 'progress' } as const;

const getTabs = (): TabRoute[] => [
  { key: Tabs.Memos, title: t('domoscio.tabs.memos'), testID: 'memos_tab', fontFamily: OPEN_SANS },
  { key: Tabs.Progress, title: t('domoscio.tabs.progress'), testID: 'progress_tab', fontFamily: OPEN_SANS },
];

const drawScene = ({ route }: { route: TabRoute }) =>
  route.key === Tabs.Memos ? <DomoscioLandingPageMemos /> : <DomoscioLandingPageProgress />;

const drawLoader = () => <TRLoader cover />;

/** The route "DomoscioLandingPage": what is due, and how well all of it is remembered. */
export function LandingPageScreen() {
  const { width } = useWindowDimensions();
  const { primary } = useCustomizationColors();
  const [index, setIndex] = useOwnTabIndex(0);
  return (
    <View style={styles.page}>
      <TabView
        lazy
        renderLazyPlaceholder={drawLoader}
        navigationState={{ index, routes: getTabs() }}
        onIndexChange={setIndex}
        renderScene={drawScene}
        initialLayout={{ width, height: 0 }}
        tabColor={primary}
        labelColor={primary}
        testID="domoscio-landing-page-tab-view"
      />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: defaultColors.domoscio.surface.white } });
