import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRIconInput } from '@/components/fields/TRIconInput/TRIconInput';
import { TRFlatList } from '@/components/lists/TRFlatList/TRFlatList';
import { TRSearchResultsHeader } from '@/components/lists/TRSearchResultsHeader/TRSearchResultsHeader';
import { TRAlertMessage } from '@/components/overlays/TRAlertMessage/TRAlertMessage';
import { t } from '@/i18n/i18n';
import { startConversation } from '@/modules/community/actions';
import type { ListedPerson } from '@/modules/community/people';
import { canSendDirectMessageSelector } from '@/modules/community/peopleSelectors';
import { userIdSelector } from '@/modules/profile/selectors';
import type { RootState } from '@/store/current';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { MemberRowView } from './MemberRowView';
import { buildRows, type Folded, findMembers } from './memberRows';

interface MembersTabProps {
  members: ListedPerson[];
  /** Ids of those who have the talk open. */
  connected: ReadonlySet<number>;
  talkId: number;
  entityId: number;
  /** Both tabs have the same one. */
  term: string;
  onSearch: (term: string) => void;
}

/** Those who are connected stand before the others. */
export function MembersTab({ members, connected, talkId, entityId, term, onSearch }: MembersTabProps) {
  const dispatch = useDispatch();
  const userId = useSelector(userIdSelector);
  const canWrite = useSelector((state: RootState) => canSendDirectMessageSelector(state, entityId));
  const [folded, setFolded] = useState<Folded>({});

  const found = findMembers(members, term);
  const rows = term !== '' && found.length === 0 ? [] : buildRows(found, connected, folded);
  return (
    <TRFlatList
      data={rows}
      keyExtractor={({ key }) => key}
      renderItem={({ item }) => (
        <MemberRowView
          row={item}
          onFold={(section) => setFolded((former) => ({ ...former, [section]: !former[section] }))}
          onPress={canWrite ? (id) => dispatch(startConversation(id, talkId)) : undefined}
          ownId={Number(userId)}
        />
      )}
      ListHeaderComponent={
        <View style={styles.header}>
          {canWrite && <TRAlertMessage text={t('send_direct_message')} />}
          <TRIconInput
            iconName="fa-solid fa-magnifying-glass"
            iconSize={20}
            iconColor={defaultColors.grey.medium}
            backgroundContainerColor={defaultColors.foundations.white}
            allowInputClear
            autoCapitalize="none"
            placeholder={t('search_member')}
            value={term}
            onChangeText={onSearch}
            testID="members-search"
          />
          {term !== '' && <TRSearchResultsHeader searchTerm={term} numberOfResults={found.length} withoutEmptyResult />}
        </View>
      }
      ListEmptyComponent={<NoMembers />}
      keyboardShouldPersistTaps="handled"
      withBottomSpace
    />
  );
}

const NoMembers = () => (
  <View style={styles.empty}>
    <TRIcon name="fa-solid fa-telescope" size={30} color={defaultColors.default.blue.secondary900} />
    <TRStyledText align="center">{t('no_members')}</TRStyledText>
  </View>
);

const styles = StyleSheet.create({
  header: { gap: Metrics.GRIDx3, padding: Metrics.PAGE_PADDING },
  empty: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: Metrics.GRIDx2,
    padding: Metrics.PAGE_PADDING,
  },
});
