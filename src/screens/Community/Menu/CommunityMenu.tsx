import { useDrawerStatus } from '@react-navigation/drawer';
import { useLayoutEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { TRStatusBarSpacer } from '@/components/pages/TRStatusBarSpacer/TRStatusBarSpacer';
import { FLAGS } from '@/modules/community/constants';
import { entitiesSelector } from '@/modules/community/placeSelectors';
import { hasAccessToCommunitySelector } from '@/modules/community/selectors';
import { useLocalFlag } from '@/modules/flags/selectors';
import { focus } from '@/platform/focus';
import { useKeyboard } from '@/platform/keyboard';
import { defaultColors } from '@/theme/colors';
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
      <Content onHold={setHeldRow} />
      <MuteSheet row={heldRow} />
    </View>
  );
}

/** Why there is nothing to choose from stands on the page beneath. */
function Content({ onHold }: { onHold: OnHold }) {
  const hasAccess = useSelector(hasAccessToCommunitySelector);
  const isHeld = useSelector(entitiesSelector).list.length > 0;
  const isLoading = useLocalFlag(FLAGS.COMMUNITY_LOADING);
  if (hasAccess && isHeld) return <MenuTree onHold={onHold} />;
  return hasAccess && isLoading && <TRLoader />;
}

const styles = StyleSheet.create({ menu: { flex: 1, backgroundColor: defaultColors.foundations.white } });
