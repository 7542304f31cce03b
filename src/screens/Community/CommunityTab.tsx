import { createDrawerNavigator, useDrawerStatus } from '@react-navigation/drawer';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { isRTLMode } from '@/i18n/direction';
import { t } from '@/i18n/i18n';
import { device } from '@/platform/device';
import { focus } from '@/platform/focus';
import { defaultColors } from '@/theme/colors';
// biome-ignore lint/style/noRestrictedImports: the community is a navigator, and this is the table of its routes.
import { communityRoutes } from '@/utils/navigation/communityRoutes';
// biome-ignore lint/style/noRestrictedImports: its stack is one as the others.
import { RouteStack } from '@/utils/navigation/RouteStack';
import { CommunityMenu } from './Menu/CommunityMenu';

const isTablet = device.isTablet();

const Drawer = createDrawerNavigator();

function CommunityStack() {
  const isCovered = useDrawerStatus() === 'open';
  return (
    <View style={styles.stack} {...(isCovered && focus.coveredProps)}>
      <RouteStack routes={communityRoutes} />
    </View>
  );
}

/** The tab "Forum": a menu of talks, and the stack of the one that is open. */
export function CommunityTab() {
  const [drawerPosition] = useState<'left' | 'right'>(() => (isRTLMode() ? 'right' : 'left'));
  return (
    <Drawer.Navigator
      backBehavior="none"
      drawerContent={() => <CommunityMenu />}
      screenOptions={{
        headerShown: false,
        drawerPosition,
        drawerStyle: { width: isTablet ? '95%' : '100%' },
        overlayColor: defaultColors.foundations.miscellaneous.overlay,
        // On phones the menu covers the overlay, which is a button too. There the menu's own button closes it.
        overlayStyle: !isTablet && styles.covered,
        overlayAccessibilityLabel: t('close'),
      }}
    >
      <Drawer.Screen name="Drawer" component={CommunityStack} />
    </Drawer.Navigator>
  );
}

const styles = StyleSheet.create({ stack: { flex: 1 }, covered: { display: 'none' } });
