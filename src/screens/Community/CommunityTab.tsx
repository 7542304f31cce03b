import { createDrawerNavigator, useDrawerStatus } from '@react-navigation/drawer';
import { useNavigation } from '@react-navigation/native';
import { useEffectEvent, useLayoutEffect, useState } from 'react';
import { BackHandler, StyleSheet, View } from 'react-native';
import { isRTLMode } from '@/i18n/direction';
import { device } from '@/platform/device';
import { focus } from '@/platform/focus';
import { defaultColors } from '@/theme/colors';
// biome-ignore lint/style/noRestrictedImports: the community is a navigator, and this is the table of its routes.
import { communityRoutes } from '@/utils/navigation/communityRoutes';
import { NavigationService } from '@/utils/navigation/NavigationService';
// biome-ignore lint/style/noRestrictedImports: its stack is one as the others.
import { RouteStack } from '@/utils/navigation/RouteStack';
import { CommunityMenu } from './CommunityMenu';

const Drawer = createDrawerNavigator();

/** Back closes the menu before anything else: the stack beneath would drop a page that nobody sees. */
function useBackWhileOpen(isOpen: boolean): void {
  const { isFocused } = useNavigation();
  const close = useEffectEvent(() => {
    if (!isFocused()) return false;
    NavigationService.closeDrawer();
    return true;
  });
  useLayoutEffect(() => {
    if (!isOpen) return;
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => close());
    return () => subscription.remove();
  }, [isOpen]);
}

function CommunityStack() {
  const isCovered = useDrawerStatus() === 'open';
  useBackWhileOpen(isCovered);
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
      drawerContent={CommunityMenu}
      screenOptions={{
        headerShown: false,
        drawerPosition,
        drawerStyle: { width: device.isTablet() ? '95%' : '100%' },
        overlayColor: defaultColors.foundations.miscellaneous.overlay,
      }}
    >
      <Drawer.Screen name="Drawer" component={CommunityStack} />
    </Drawer.Navigator>
  );
}

const styles = StyleSheet.create({ stack: { flex: 1 } });
