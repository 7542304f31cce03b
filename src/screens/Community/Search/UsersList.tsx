import type { ReactElement } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { TRLazyLoadingFlatList } from '@/components/lists/TRLazyLoadingFlatList/TRLazyLoadingFlatList';
import { LoadFailure } from '@/components/status/LoadFailure/LoadFailure';
import { OnceConnected } from '@/components/status/OnceConnected/OnceConnected';
import { TREmptyContent } from '@/components/status/TREmptyContent/TREmptyContent';
import { t } from '@/i18n/i18n';
import { loadMoreUsers, refreshUsers } from '@/modules/community/actions';
import { FLAGS, NB_MESSAGES_PER_FETCH } from '@/modules/community/constants';
import type { ListedPerson } from '@/modules/community/people';
import { answeredSearchSelector, lastShownUserSelector, usersListSelector } from '@/modules/community/peopleSelectors';
import { useLocalFlag } from '@/modules/flags/selectors';
import { Metrics } from '@/theme/Metrics';
import { EmptySearch } from '../EmptySearch';
import { SearchIndicator } from '../SearchIndicator';
import { UserRow } from './UserRow';

const ICON = 'fa-solid fa-book';

interface UsersListProps {
  /** What was searched for last. Without it all users are asked for. */
  term: string;
  /** The next search is about to begin. */
  isWaiting: boolean;
  onRetry: () => void;
}

/** What was found. Until there is another answer, the former one stays. */
export function UsersList({ term, isWaiting, onRetry }: UsersListProps) {
  const users = useSelector(usersListSelector);
  const isAnswered = useSelector(answeredSearchSelector) === term;
  const isLoadingAll = useLocalFlag(FLAGS.USERS_LOADING);
  const isSearching = useLocalFlag(FLAGS.USERS_SEARCH_LOADING) || isWaiting;
  const hasFailed = !isAnswered && !isLoadingAll && !isSearching;
  // Those who were found by another name are not all users.
  const isOfUse = users.length > 0 && term !== '';

  if (isLoadingAll && !isAnswered) return <TRLoader />;
  return (
    <>
      {isSearching && <SearchIndicator />}
      {hasFailed && <OnceConnected onConnect={onRetry} />}
      {hasFailed && !isOfUse ? (
        <LoadFailure iconName={ICON} onRetry={onRetry} />
      ) : (
        <Users users={users} emptyContent={isAnswered && !isSearching ? <NoUsers isSearch={term !== ''} /> : null} />
      )}
    </>
  );
}

const NoUsers = ({ isSearch }: { isSearch: boolean }) =>
  isSearch ? <EmptySearch text={t('no_users')} /> : <TREmptyContent iconName={ICON} text={t('no_users')} />;

function Users({ users, emptyContent }: { users: ListedPerson[]; emptyContent: ReactElement | null }) {
  const dispatch = useDispatch();
  const lastShownUser = useSelector(lastShownUserSelector);
  // Further pages belong to what is there, whatever is being typed.
  const search = useSelector(answeredSearchSelector) ?? '';
  return (
    <TRLazyLoadingFlatList
      // What was found anew begins at the top.
      key={search}
      data={users}
      renderItem={({ item }) => <UserRow user={item} />}
      keyExtractor={({ userId }) => String(userId)}
      ListEmptyComponent={emptyContent}
      numberPerPage={NB_MESSAGES_PER_FETCH}
      onEndReachedThreshold={0.1}
      loadedAllText={t('end_of_results')}
      hasLoadedAll={useLocalFlag(FLAGS.USERS_HAS_LOADED_ALL)}
      isLoadingMore={useLocalFlag(FLAGS.USERS_IS_LOADING_MORE)}
      isLoadingMoreError={useLocalFlag(FLAGS.USERS_LOADING_MORE_ERROR)}
      onLoadMore={() => dispatch(loadMoreUsers(search, lastShownUser))}
      isRefreshing={useLocalFlag(FLAGS.USERS_REFRESHING)}
      onRefresh={() => dispatch(refreshUsers(search))}
      paddingVertical={Metrics.GRIDx3}
      keyboardShouldPersistTaps="handled"
      showsVerticalScrollIndicator={false}
    />
  );
}
