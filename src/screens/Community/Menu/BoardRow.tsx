import { StyleSheet } from 'react-native';
import { useDispatch } from 'react-redux';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { TRImage } from '@/components/media/TRImage/TRImage';
import { t } from '@/i18n/i18n';
import { onBoardMute } from '@/modules/community/actions';
import { onBoardPress } from '@/modules/community/navigation/actions';
import type { BoardItem } from '@/modules/community/navigation/types';
import { defaultColors } from '@/theme/colors';
import type { OnHold } from './heldRow';
import { BOARD_INDENT, BULLET_SIZE, Bullet, MutedMark, RowTitle, rowStyles, UnreadNumber } from './rowLook';

interface BoardRowProps {
  board: BoardItem;
  entityId: number;
  /** Itself, or what it lies in. */
  isMuted: boolean;
  onHold: OnHold;
}

/** The title of a board. Its talks stand below. */
export function BoardRow({ board, entityId, isMuted, onHold }: BoardRowProps) {
  const dispatch = useDispatch();
  const { boardId, boardTitle, isFocused, talks, nbUnread } = board;
  return (
    <TRTouchableOpacity
      hasNeighbours
      role="button"
      aria-current={isFocused}
      aria-expanded={talks.length > 0}
      onPress={() => void dispatch(onBoardPress(boardId, entityId))}
      onLongPress={() => onHold({ place: 'board', isMuted, toggle: onBoardMute(boardId, entityId) })}
      style={[rowStyles.row, styles.board]}
      testID={`community-board-${boardId}`}
    >
      {board.isGeneral ? <Bullet name="fa-solid fa-bullhorn" /> : <BoardPicture uri={board.picture} />}
      <RowTitle title={boardTitle} isFocused={isFocused} numberOfLines={1} />
      {isMuted && <MutedMark label={t('notifs_board_muted')} />}
      <UnreadNumber number={nbUnread} />
    </TRTouchableOpacity>
  );
}

const BoardPicture = ({ uri }: { uri: string }) => (
  <TRImage
    source={{ uri }}
    width={BULLET_SIZE}
    height={BULLET_SIZE}
    placeholderIconName="fa-solid fa-graduation-cap"
    placeholderIconSize={12}
    placeholderBackgroundColor={defaultColors.foundations.outlineCards}
    style={styles.picture}
  />
);

const styles = StyleSheet.create({
  board: { paddingStart: BOARD_INDENT },
  picture: { borderRadius: 2 },
});
