/*
 * Shows tabs, screen headers and number badges, mostly as fixed examples. Only the tabs hold
 * state: Tabs owns the selected index, hands it to TabView and updates it from onIndexChange,
 * while each scene is built from its route. The header examples share the back button, and one of
 * them adds a bell that carries a badge.
 */
import { useState } from 'react';
import { StyleSheet, TextInput, View } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRBackButton } from '@/components/buttons/TRBackButton/TRBackButton';
import { TabView } from '@/components/pages/TabView/TabView';
import type { TabRoute } from '@/components/pages/TabView/types';
import { TRHeader } from '@/components/pages/TRHeader/TRHeader';
import { TRFloatingBadge } from '@/components/status/TRFloatingBadge/TRFloatingBadge';
import { TRNotificationNumber } from '@/components/status/TRNotificationNumber/TRNotificationNumber';
import type { StoryGroup } from '@/playground/types';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';

/**
 * Kept outside the component so that each render passes the same array. Keys must be unique, since
 * they also name the scenes: 'first' gives the test ID "scene-first". The three routes show a
 * plain title, a badge and an icon.
 */
const ROUTES: TabRoute[] = [
  { key: 'first', title: 'First' },
  { key: 'second', title: 'Second', badge: 12 },
  { key: 'third', title: 'With an icon', testID: 'icon', icon: 'fa-solid fa-bell' },
];

function Tabs() {
  // TabView is controlled: without setIndex as its onIndexChange, the index passed to it would
  // stay 0. The text fields in the scenes hold their own text, so typing and switching tabs shows
  // whether a scene stays mounted.
  const [index, setIndex] = useState(0);
  return (
    <View style={styles.tabs}>
      <TabView
        navigationState={{ index, routes: ROUTES }}
        onIndexChange={setIndex}
        renderScene={({ route }) => (
          <View style={styles.scene} testID={`scene-${route.key}`}>
            <TRStyledText>{`The scene of "${route.title}"`}</TRStyledText>
            <TextInput aria-label={`Field of "${route.title}"`} style={styles.field} />
          </View>
        )}
      />
    </View>
  );
}

const group: StoryGroup = {
  name: 'Headers, tabs, badges',
  variants: [
    { name: 'tabs', render: () => <Tabs /> },
    {
      name: 'header',
      render: () => <TRHeader title="My learning" headerLeft={<TRBackButton />} headerRight={<Bell />} />,
    },
    {
      name: 'header of somebody with a long name',
      // A long title, a back button and the isOnline mark compete for the same row here.
      render: () => (
        <TRHeader title="Maximiliane Featherstonehaugh of Somewhere" headerLeft={<TRBackButton />} isOnline />
      ),
    },
    {
      name: 'badges',
      // Covers a number within bounds, 12 above a maxNumber of 9 with and without isPlusIsFirst,
      // 250 with no maximum given, and zero.
      render: () => (
        <View style={styles.row}>
          <TRNotificationNumber number={5} />
          <TRNotificationNumber number={12} maxNumber={9} />
          <TRNotificationNumber number={12} maxNumber={9} isPlusIsFirst />
          <TRNotificationNumber number={250} />
          <TRNotificationNumber number={0} />
        </View>
      ),
    },
    {
      name: 'badges at corners',
      // The const assertion types each entry as a literal position; as plain strings they would
      // not fit a prop that accepts only certain names. Each badge gets a square of 40 by 40 to
      // sit on.
      render: () => (
        <View style={styles.row}>
          {(['topLeft', 'topRight', 'bottomLeft', 'bottomRight'] as const).map((position) => (
            <View key={position} style={styles.corner}>
              <TRFloatingBadge number={12} position={position} />
            </View>
          ))}
        </View>
      ),
    },
  ],
};

export default group;

/**
 * Declared below the group that uses it, which works because render runs after the module has
 * loaded. Rendering it while the group is being built would throw, as a const cannot be read
 * before its declaration.
 */
const Bell = () => (
  <View style={styles.bell}>
    <TRIcon name="fa-solid fa-bell" size={20} />
    <TRFloatingBadge number={3} />
  </View>
);

/**
 * The tabs need a fixed height because the scenes use flex: 1 and take their size from the space
 * around them. marginEnd follows the reading direction, so the bell keeps its distance from the
 * correct edge in right-to-left layouts.
 */
const styles = StyleSheet.create({
  bell: { marginEnd: Metrics.HOME_SCREEN.right },
  tabs: { height: 200 },
  scene: { flex: 1, gap: 12, padding: 12 },
  field: { borderWidth: 1, borderColor: defaultColors.foundations.outlineCards, padding: 8 },
  row: { flexDirection: 'row', gap: 24, padding: 12 },
  corner: { width: 40, height: 40, backgroundColor: defaultColors.foundations.background },
});
