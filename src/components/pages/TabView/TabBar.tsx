import { memo } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { TabBar as PlatformTabBar, type TabBarItemProps, type TabBarProps } from 'react-native-tab-view';
import { TRTourGuideZone } from '@/components/overlays/TRTourGuideZone/TRTourGuideZone';
import { useCustomizationColors } from '@/modules/customization/selectors';
import { defaultColors } from '@/theme/colors';
import { TabBarLabel } from './TabBarLabel';
import type { TabBarLook, TabRoute } from './types';

type Props = Omit<TabBarProps<TabRoute>, keyof TabBarLook> & TabBarLook;

export const TabBar = memo(function TabBar({
  tabStyle,
  tabColor,
  labelColor,
  tabTourGuideProps = {},
  testID = 'tab_view',
  ...platformProps
}: Props) {
  const { primary } = useCustomizationColors();
  const { zone } = tabTourGuideProps;

  const bar = (
    <PlatformTabBar
      {...platformProps}
      style={[styles.bar, tabStyle]}
      indicatorStyle={{ backgroundColor: tabColor || primary }}
      // The platform's own item draws each label twice, one over the other.
      renderTabBarItem={({ key, ...item }) => <Tab key={key} {...item} labelColor={labelColor} />}
      testID={testID}
    />
  );
  if (zone === undefined) return bar;
  return (
    <TRTourGuideZone {...tabTourGuideProps} zone={zone}>
      {bar}
    </TRTourGuideZone>
  );
});

function Tab({
  route,
  navigationState,
  accessibilityLabel,
  defaultTabWidth,
  labelColor,
  onPress,
  onLongPress,
  testID,
}: TabBarItemProps<TabRoute> & Pick<TabBarLook, 'labelColor'>) {
  const isFocused = navigationState.routes[navigationState.index]?.key === route.key;

  return (
    // The kit's own touchable takes presses beside it, which here are the neighbour's.
    <Pressable
      role="tab"
      aria-label={[accessibilityLabel, route.badge].filter(Boolean).join(' ')}
      aria-selected={isFocused}
      onPress={onPress}
      onLongPress={onLongPress}
      style={[styles.tab, { width: defaultTabWidth }]}
      testID={testID}
    >
      <TabBarLabel route={route} focused={isFocused} labelColor={labelColor} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  bar: {
    justifyContent: 'center',
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: defaultColors.foundations.outlineCards,
    backgroundColor: defaultColors.foundations.white,
    elevation: 0,
    shadowOpacity: 0,
    boxShadow: 'none',
  },
  // On small phones a word of a title takes nearly all of its tab.
  tab: { justifyContent: 'center', minHeight: 48, paddingVertical: 10, paddingHorizontal: 2 },
});
