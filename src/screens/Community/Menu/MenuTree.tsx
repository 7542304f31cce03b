import { useRef } from 'react';
import { KeyboardAvoidingView, StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { TRSeparator } from '@/components/basics/TRSeparator/TRSeparator';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRIconInput } from '@/components/fields/TRIconInput/TRIconInput';
import { useOpening } from '@/components/hooks/useOpening';
import { useTypingPause } from '@/components/hooks/useTypingPause';
import { TRFlatList } from '@/components/lists/TRFlatList/TRFlatList';
import type { ListHandle } from '@/components/lists/TRFlatList/types';
import { TRRefreshControl } from '@/components/lists/TRRefreshControl/TRRefreshControl';
import { CloseCross } from '@/components/overlays/Dialog/CloseCross';
import { t } from '@/i18n/i18n';
import { toCapitals } from '@/i18n/letterCase';
import { refreshMenu } from '@/modules/community/actions';
import { FLAGS } from '@/modules/community/constants';
import { menuSelector } from '@/modules/community/navigation/selectors';
import { updateSearch } from '@/modules/community/navigation/storeActions';
import { useLocalFlag } from '@/modules/flags/selectors';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { EmptySearch } from '../EmptySearch';
import { SearchIndicator } from '../SearchIndicator';
import { useNotificationsAllowed } from '../useNotificationsAllowed';
import type { OnHold } from './heldRow';
import { MenuRowView } from './MenuRowView';
import { toMenuRows } from './menuRows';
import { ROW_HEIGHT } from './rowLook';

/** Milliseconds. */
const SEARCH_PAUSE = 700;

/** Sections with their boards, and these with their talks. What is typed above them leaves out the others. */
export function MenuTree({ onHold }: { onHold: OnHold }) {
  const dispatch = useDispatch();
  const list = useRef<ListHandle>(null);
  const menu = useSelector(menuSelector);
  const isRefreshing = useLocalFlag(FLAGS.COMMUNITY_REFRESHING);
  const areNotificationsAllowed = useNotificationsAllowed();
  const search = useTypingPause(SEARCH_PAUSE, (text) => dispatch(updateSearch(text.trim())));
  // What was searched for is kept, but the field begins empty.
  useOpening(() => dispatch(updateSearch('')));

  const type = (text: string) => {
    void list.current?.scrollToOffset({ offset: 0, animated: false });
    search.type(text);
  };
  return (
    <>
      <View style={styles.search}>
        <View style={styles.heading}>
          <TRStyledText type="title1" role="heading">
            {toCapitals(t('search'))}
          </TRStyledText>
          <CloseCross size={21} onPress={NavigationService.closeDrawer} testID="community-menu-close" />
        </View>
        <TRIconInput
          iconName="fa-solid fa-magnifying-glass"
          allowInputClear
          autoCapitalize="none"
          disableFullscreenUI
          placeholder={t('search_member')}
          onChangeText={type}
          testID="community-menu-search"
        />
      </View>
      <TRSeparator color={defaultColors.foundations.outlineCards} />
      {search.isTyping && <SearchIndicator />}
      <KeyboardAvoidingView behavior="padding" style={styles.tree}>
        <TRFlatList
          listRef={list}
          data={toMenuRows(menu, !areNotificationsAllowed)}
          renderItem={({ item }) => <MenuRowView row={item} onHold={onHold} />}
          estimatedItemSize={ROW_HEIGHT}
          ListEmptyComponent={<EmptySearch text={t('no_community_result')} />}
          refreshControl={<TRRefreshControl refreshing={isRefreshing} onRefresh={() => dispatch(refreshMenu())} />}
          paddingHorizontal={Metrics.PAGE_PADDING}
          paddingVertical={Metrics.PAGE_PADDING}
          isContentContainerCentered={false}
          keyboardShouldPersistTaps="handled"
          showsVerticalScrollIndicator={false}
        />
      </KeyboardAvoidingView>
    </>
  );
}

const styles = StyleSheet.create({
  search: { gap: Metrics.GRIDx2, padding: Metrics.PAGE_PADDING },
  heading: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  tree: { flex: 1 },
});
