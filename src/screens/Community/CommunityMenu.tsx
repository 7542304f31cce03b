import { useDrawerStatus } from '@react-navigation/drawer';
import { useLayoutEffect, useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { TRIconInput } from '@/components/fields/TRIconInput/TRIconInput';
import { TRStatusBarSpacer } from '@/components/pages/TRStatusBarSpacer/TRStatusBarSpacer';
import { t } from '@/i18n/i18n';
import { onBoardPress, onEntityPress, onTalkPress } from '@/modules/community/navigation/actions';
import { menuSelector } from '@/modules/community/navigation/selectors';
import { updateSearch } from '@/modules/community/navigation/storeActions';
import { focus } from '@/platform/focus';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';

interface RowProps {
  title: string;
  depth: number;
  nbUnread?: number;
  isCurrent?: boolean;
  onPress: () => void;
}

const Row = ({ title, depth, nbUnread, isCurrent, onPress }: RowProps) => (
  <TRTouchableOpacity
    role="button"
    aria-current={isCurrent}
    onPress={onPress}
    style={[styles.row, { paddingStart: depth * Metrics.PAGE_PADDING }]}
    testID="community-menu-row"
  >
    <TRStyledText type={isCurrent ? 'mBold' : 'm'}>{nbUnread ? `${title} (${nbUnread})` : title}</TRStyledText>
  </TRTouchableOpacity>
);

/** Where the user can go in the community. */
export function CommunityMenu() {
  const dispatch = useDispatch();
  const isOpen = useDrawerStatus() === 'open';
  const menu = useRef<View>(null);
  useLayoutEffect(() => (isOpen ? focus.enter(menu) : undefined), [isOpen]);
  return (
    <View ref={menu} style={styles.menu} {...(!isOpen && focus.coveredProps)}>
      <TRStatusBarSpacer />
      <TRIconInput
        iconName="fa-solid fa-magnifying-glass"
        accessibilityLabel={t('search')}
        onChangeText={(text) => dispatch(updateSearch(text.trim()))}
        testID="community-menu-search"
      />
      <ScrollView>
        {useSelector(menuSelector).map(({ entityId, entityTitle, boards }) => (
          <View key={entityId}>
            <Row depth={1} title={entityTitle} onPress={() => dispatch(onEntityPress(entityId))} />
            {boards.map(({ boardId, boardTitle, isFocused, nbUnread, talks }) => (
              <View key={boardId}>
                <Row
                  depth={2}
                  title={boardTitle}
                  nbUnread={nbUnread}
                  isCurrent={isFocused}
                  onPress={() => dispatch(onBoardPress(boardId, entityId))}
                />
                {talks.map((talk) => (
                  <Row
                    key={talk.talkId}
                    depth={3}
                    title={talk.talkTitle}
                    nbUnread={talk.nbUnread}
                    isCurrent={talk.isFocused}
                    onPress={() => dispatch(onTalkPress(talk.talkId, boardId, entityId))}
                  />
                ))}
              </View>
            ))}
          </View>
        ))}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  menu: { flex: 1, backgroundColor: defaultColors.foundations.white },
  row: { minHeight: 44, justifyContent: 'center', paddingEnd: Metrics.PAGE_PADDING },
});
