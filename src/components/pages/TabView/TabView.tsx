import { memo, useState } from 'react';
import { type GestureResponderEvent, Keyboard, StyleSheet, View } from 'react-native';
import { TabView as PlatformTabView, type TabViewProps } from 'react-native-tab-view';
import { focus } from '@/platform/focus';
import { isObject } from '@/utils/records';
import { TabBar } from './TabBar';
import type { TabBarLook, TabRoute } from './types';

type Props = Omit<TabViewProps<TabRoute>, keyof TabBarLook | 'renderTabBar' | 'style'> & TabBarLook;

/** Whether finger or mouse went down in a browser's text field. */
const startsInField = ({ target }: GestureResponderEvent) => isObject(target) && 'selectionStart' in target;

/** Who selects text there doesn't drag the scene along. */
const selection = { onStartShouldSetResponderCapture: startsInField, onResponderTerminationRequest: () => false };

/** Screens side by side, one for each tab. */
export const TabView = memo(function TabView({
  tabStyle,
  tabColor,
  labelColor,
  tabTourGuideProps,
  testID,
  renderScene,
  onIndexChange,
  onSwipeStart,
  onTabSelect,
  ...platformProps
}: Props) {
  const { index, routes } = platformProps.navigationState;
  const look = { tabStyle, tabColor, labelColor, tabTourGuideProps, testID };
  // After a swipe the index follows late, when the scene has long been in view.
  const [isSwiping, setSwiping] = useState(false);

  return (
    <PlatformTabView
      {...platformProps}
      style={focus.steadyFrame}
      // By itself it would also close the keyboard when somebody turns the device while typing.
      keyboardDismissMode="on-drag"
      onIndexChange={(changed) => {
        Keyboard.dismiss();
        onIndexChange(changed);
      }}
      onSwipeStart={() => {
        setSwiping(true);
        onSwipeStart?.();
      }}
      onTabSelect={(tab) => {
        setSwiping(false);
        onTabSelect?.(tab);
      }}
      renderTabBar={(barProps) => <TabBar {...barProps} {...look} />}
      renderScene={(scene) => (
        // In a browser the Tab key would walk into the scene next door, and pull it into view.
        <View
          style={styles.scene}
          {...selection}
          {...(!isSwiping && scene.route !== routes[index] && focus.coveredProps)}
        >
          {renderScene(scene)}
        </View>
      )}
    />
  );
});

const styles = StyleSheet.create({
  scene: { flex: 1 },
});
