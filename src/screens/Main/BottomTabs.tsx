import {
  type BottomTabBarButtonProps,
  type BottomTabNavigationOptions,
  createBottomTabNavigator,
} from '@react-navigation/bottom-tabs';
import { useIsFocused } from '@react-navigation/native';
import { memo, type ReactNode, Suspense, use } from 'react';
import { Pressable, StyleSheet, View, type ViewStyle } from 'react-native';
import { shallowEqual, useSelector } from 'react-redux';
import { useFontStyles } from '@/components/basics/TRStyledText/useFontStyles';
import { getNumberOfStepsAccordingToAvailableData } from '@/components/overlays/TRTourGuideZone/stepNumbers';
import { getSetting } from '@/config/buildSettings';
import { DeveloperConfig } from '@/config/developerConfig';
import { WhiteLabelConfig } from '@/config/whiteLabelConfig';
import { t } from '@/i18n/i18n';
import { isNordaviaSelector, useCustomization, useCustomizationColors } from '@/modules/customization/selectors';
import { device } from '@/platform/device';
import { withHighLines } from '@/services/fonts/lines';
import type { RootState } from '@/store/current';
import { defaultColors } from '@/theme/colors';
import { checkSizeFont, FontType, fontsScales } from '@/theme/typography';
// biome-ignore lint/style/noRestrictedImports: the tabs are a navigator, and offer their routes as the others do.
import { offeredSelector } from '@/utils/navigation/route';
// biome-ignore lint/style/noRestrictedImports: the tabs are a navigator, and this is the table of their routes.
import { type TabName, tabRoutes } from '@/utils/navigation/tabRoutes';
import { Push } from './Push';
import { TabIcon } from './TabIcon';
import { TabsTip } from './TabsTip';
import { TABS } from './tabs';

const Tab = createBottomTabNavigator();

const isTablet = device.isTablet();
const LABEL_TYPE = isTablet ? FontType.Mini_TabletSemiBold_12px : FontType.Mini_MobileSemiBold_10px;
const NO_RIPPLE = { color: defaultColors.transparent };

const BAR_STYLE = {
  borderTopWidth: 1,
  borderTopColor: defaultColors.default.blue[50],
  height: isTablet ? 80 : undefined,
};

/** Letters that fit below an icon on every phone. */
const MOST_LETTERS = 9;

/** A tab with a longer label takes what it needs. The others share the rest. */
const getTabStyle = (label: string, numberOfTabs: number): ViewStyle | undefined =>
  label.length > MOST_LETTERS
    ? { flexGrow: 0, flexShrink: 0, flexBasis: 'auto', minWidth: `${100 / numberOfTabs}%` }
    : undefined;

const TabButton = ({ ref: _ref, hoverEffect: _effect, style, ...props }: BottomTabBarButtonProps) => (
  <Pressable {...props} android_ripple={NO_RIPPLE} style={[style, styles.button]} />
);

const NEVER = new Promise<never>(() => undefined);

function Frozen({ isHidden, children }: { isHidden: boolean; children: ReactNode }) {
  if (isHidden) use(NEVER);
  return children;
}

/**
 * What nobody sees is not drawn again. The toolkit's own option does nothing in a browser. Elsewhere its package throws
 * a promise: that is tried again without end.
 */
const FrozenWhenHidden = ({ children }: { children: ReactNode }) => (
  <Suspense>
    <Frozen isHidden={!useIsFocused()}>{children}</Frozen>
  </Suspense>
);

const drawScene = ({ children }: { children: ReactNode }) => (
  <View role="main" style={styles.scene}>
    <FrozenWhenHidden>{children}</FrozenWhenHidden>
  </View>
);

const offeredTabsSelector = offeredSelector(tabRoutes);

/** Of the tabs with a dot. */
const newsSelector = (state: RootState): TabName[] =>
  offeredTabsSelector(state).flatMap(({ name }) => (TABS[name].hasNews?.(state) ? name : []));

/** The tour counts the tabs that are there. The catalogue's is none of them while it only holds the resources. */
function useStepNumbers() {
  const { communityActivated, catalogActivated } = useCustomization();
  return getNumberOfStepsAccordingToAvailableData<TabName>([
    { key: 'Home', isAvailable: true },
    { key: 'Forum', isAvailable: communityActivated },
    { key: 'MyLearningNavigator', isAvailable: true },
    { key: 'CatalogStack', isAvailable: catalogActivated },
    { key: 'ProfileTabs', isAvailable: true },
  ]);
}

function useBarOptions(activeColor: string): BottomTabNavigationOptions {
  const { semiBold } = useFontStyles();
  return {
    headerShown: false,
    tabBarActiveTintColor: activeColor,
    tabBarInactiveTintColor: defaultColors.grey.light,
    tabBarShowLabel: WhiteLabelConfig.modules.mainNav.displayTitle,
    tabBarStyle: BAR_STYLE,
    tabBarLabelStyle: withHighLines([semiBold, fontsScales[checkSizeFont(LABEL_TYPE)]]),
    tabBarAllowFontScaling: false,
    tabBarButton: TabButton,
  };
}

/** The route "Main": where a signed-in user is at home. */
export const BottomTabs = memo(function BottomTabs() {
  const offered = useSelector(offeredTabsSelector, shallowEqual);
  const withNews = useSelector(newsSelector, shallowEqual);
  const steps = useStepNumbers();
  const { primary } = useCustomizationColors();
  const activeColor = useSelector(isNordaviaSelector) ? defaultColors.labelsAndText.default : primary;
  const barOptions = useBarOptions(activeColor);

  return (
    <>
      <Tab.Navigator
        initialRouteName={DeveloperConfig.MAIN_ENTRY_SCREEN || 'Home'}
        screenOptions={barOptions}
        screenLayout={drawScene}
      >
        {offered.map(({ name, component }) => (
          <Tab.Screen
            key={name}
            name={name}
            component={component}
            options={{
              title: t(TABS[name].label),
              // A page changes the title when it has a heading of its own.
              tabBarLabel: t(TABS[name].label),
              tabBarAccessibilityLabel: withNews.includes(name) ? `${t(TABS[name].label)}, ${t('new')}` : undefined,
              tabBarItemStyle: getTabStyle(t(TABS[name].label), offered.length),
              popToTopOnBlur: name === 'MyLearningNavigator',
              tabBarButtonTestID: `navbar_menu_item_${name}`,
              tabBarIcon: ({ focused, size, color }) => (
                <TabIcon
                  look={TABS[name]}
                  isForChosen={focused}
                  size={size}
                  color={color}
                  newsColor={activeColor}
                  step={steps[name]}
                  numberOfSteps={steps.ProfileTabs}
                />
              ),
            }}
          />
        ))}
      </Tab.Navigator>
      <TabsTip />
      {!getSetting('restrictedVersion') && <Push />}
    </>
  );
});

const styles = StyleSheet.create({
  scene: { flex: 1 },
  // The toolkit's own padding cuts off the lower ends of the letters, and on small phones the last ones.
  button: { paddingTop: 3, paddingBottom: 1, paddingHorizontal: 0 },
});
