import { StyleSheet } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { Chevron } from '@/components/basics/Chevron/Chevron';
import { TRActivityIndicator } from '@/components/basics/TRActivityIndicator/TRActivityIndicator';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { createTalk } from '@/modules/community/actions';
import { getCreateTalkFlagKey } from '@/modules/community/flagKeys';
import type { ListedPerson } from '@/modules/community/people';
import { isOnlineSelector } from '@/modules/community/selectors';
import { useLocalFlag } from '@/modules/flags/selectors';
import type { RootState } from '@/store/current';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { Person } from '../Person';

/** A colleague. The press opens the direct talk with them. */
export function UserRow({ user }: { user: ListedPerson }) {
  const { userId } = user;
  const dispatch = useDispatch();
  const isOnline = useSelector((state: RootState) => isOnlineSelector(state, userId));
  const isOpening = useLocalFlag(getCreateTalkFlagKey(userId));
  return (
    <TRTouchableOpacity
      hasNeighbours
      role="button"
      disabled={isOpening}
      onPress={() => void dispatch(createTalk(userId))}
      style={styles.row}
      testID={`community-user-${userId}`}
    >
      <Person
        person={user}
        isOnline={isOnline}
        avatarSize={Metrics.GRIDx7}
        statusSize={Metrics.GRIDx2 + 1}
        color={defaultColors.grey.light}
      />
      {isOpening ? <TRActivityIndicator size="small" /> : <Chevron size={Metrics.GRIDx4} />}
    </TRTouchableOpacity>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Metrics.GRIDx2,
    paddingVertical: Metrics.GRIDx2,
    paddingHorizontal: Metrics.PAGE_PADDING,
  },
});
