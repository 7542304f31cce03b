import { useDrawerStatus } from '@react-navigation/drawer';
import { useLayoutEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { CloseCross } from '@/components/overlays/Dialog/CloseCross';
import { TRStatusBarSpacer } from '@/components/pages/TRStatusBarSpacer/TRStatusBarSpacer';
import { FirstLoadFailure } from '@/components/status/LoadFailure/FirstLoadFailure';
import { refreshMenu } from '@/modules/community/actions';
import { FLAGS } from '@/modules/community/constants';
import { entitiesSelector } from '@/modules/community/placeSelectors';
import { hasAccessToCommunitySelector } from '@/modules/community/selectors';
import { useLocalFlag } from '@/modules/flags/selectors';
import { focus } from '@/platform/focus';
import { useKeyboard } from '@/platform/keyboard';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { NavigationService } from '@/utils/navigation/NavigationService';
import type { HeldRow, OnHold } from './heldRow';
import { MenuTree } from './MenuTree';
import { MuteSheet } from './MuteSheet';

/** Where the user can go in the community. */
export function CommunityMenu() {
  const isOpen = useDrawerStatus() === 'open';
  const menu = useRef<View>(null);
  const { closeKeyboard } = useKeyboard();
  const [heldRow, setHeldRow] = useState<HeldRow>();

  useLayoutEffect(() => {
    if (!isOpen) return;
    // The writer of the talk gets the focus back.
    const leave = focus.enter(menu);
    closeKeyboard();
    return leave;
  }, [isOpen, closeKeyboard]);

  return (
    <View ref={menu} style={styles.menu} {...(!isOpen && focus.coveredProps)}>
      <TRStatusBarSpacer />
      <Content isOpen={isOpen} onHold={setHeldRow} />
      <MuteSheet row={heldRow} />
    </View>
  );
}

function Content({ isOpen, onHold }: { isOpen: boolean; onHold: OnHold }) {
  const hasAccess = useSelector(hasAccessToCommunitySelector);
  const isHeld = useSelector(entitiesSelector).list.length > 0;
  const isLoading = useLocalFlag(FLAGS.COMMUNITY_LOADING);
  if (!hasAccess) return null;
  if (isHeld) return <MenuTree onHold={onHold} />;
  return isLoading ? <TRLoader /> : isOpen && <MissingMenu />;
}

/** A link has led to a talk, but the menu has not come. */
function MissingMenu() {
  const dispatch = useDispatch();
  const isRefreshing = useLocalFlag(FLAGS.COMMUNITY_REFRESHING);
  return (
    <>
      <View style={styles.close}>
        <CloseCross size={21} onPress={NavigationService.closeDrawer} testID="community-menu-close" />
      </View>
      {isRefreshing ? (
        <TRLoader />
      ) : (
        <FirstLoadFailure iconName="fa-solid fa-messages" onRetry={() => dispatch(refreshMenu())} />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  menu: { flex: 1, backgroundColor: defaultColors.foundations.white },
  close: { alignItems: 'flex-end', padding: Metrics.PAGE_PADDING },
});
