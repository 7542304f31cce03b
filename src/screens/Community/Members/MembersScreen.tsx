import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { useFetchOnOpening } from '@/components/hooks/useFetchOnOpening';
import { TabView } from '@/components/pages/TabView/TabView';
import { useOwnTabIndex } from '@/components/pages/TabView/useTabIndex';
import { LoadFailure } from '@/components/status/LoadFailure/LoadFailure';
import { TROverlayLoader } from '@/components/status/TROverlayLoader/TROverlayLoader';
import { t } from '@/i18n/i18n';
import { fetchMembersList } from '@/modules/community/actions';
import { FLAGS } from '@/modules/community/constants';
import { getTalkFlagKey } from '@/modules/community/flagKeys';
import {
  adminsListSelector,
  membersListLastFetchDateSelector,
  membersListSelector,
} from '@/modules/community/peopleSelectors';
import { useLocalFlag } from '@/modules/flags/selectors';
import type { RootState } from '@/store/current';
import { defaultColors } from '@/theme/colors';
import type { RouteParams } from '@/utils/navigation/routeParams';
import { MembersTab } from './MembersTab';
import { useConnectedMembers } from './useConnectedMembers';

type Params = RouteParams['MembersList'];

/** The route "MembersList": who belongs to a talk, and who has it open now. */
export function MembersScreen({ route: { params } }: { route: { params: Params } }) {
  const { talkId } = params;
  const dispatch = useDispatch();
  const lastFetchDate = useSelector((state: RootState) => membersListLastFetchDateSelector(state, talkId));
  const isError = useLocalFlag(getTalkFlagKey('MEMBERS_ERROR', talkId));
  const isLoading = useLocalFlag(getTalkFlagKey('MEMBERS_LOADING', talkId));
  const isOpeningTalk = useLocalFlag(FLAGS.COMMUNITY_DM_LOADING);
  const fetch = () => dispatch(fetchMembersList(talkId));
  useFetchOnOpening(fetch, lastFetchDate);

  const hasFailed = isError && !isLoading;
  const placeholder = hasFailed ? <LoadFailure iconName="fa-solid fa-user-group" onRetry={fetch} /> : <TRLoader />;
  return (
    <View style={styles.page}>
      {lastFetchDate === null ? placeholder : <Tabs {...params} />}
      <TROverlayLoader show={isOpeningTalk} />
    </View>
  );
}

function Tabs({ talkId, entityId }: Params) {
  const [index, setIndex] = useOwnTabIndex(0);
  const [term, setTerm] = useState('');
  const connected = useConnectedMembers(talkId);
  const lists = {
    members: useSelector((state: RootState) => membersListSelector(state, { talkId })),
    admins: useSelector((state: RootState) => adminsListSelector(state, { talkId })),
  };
  const routes = [
    { key: 'members', title: t('users_tab') },
    { key: 'admins', title: t('admins_tab') },
  ] as const;
  return (
    <TabView
      navigationState={{ index, routes: [...routes] }}
      onIndexChange={setIndex}
      swipeEnabled={false}
      renderScene={({ route }) => (
        <MembersTab
          members={route.key === 'admins' ? lists.admins : lists.members}
          connected={connected}
          talkId={talkId}
          entityId={entityId}
          term={term}
          onSearch={setTerm}
        />
      )}
    />
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: defaultColors.foundations.white } });
