import { StyleSheet, View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTourGuideZone } from '@/components/overlays/TRTourGuideZone/TRTourGuideZone';
import { t } from '@/i18n/i18n';
import { isDirectMessage } from '@/modules/community/directTalks';
import type { BoardItem, EntityItem } from '@/modules/community/navigation/types';
import { device } from '@/platform/device';
import { defaultColors } from '@/theme/colors';
import { BoardRow } from './BoardRow';
import type { OnHold } from './heldRow';
import { BOARD_INDENT } from './rowLook';
import { SectionRow } from './SectionRow';
import { TalkRow } from './TalkRow';

interface SectionProps {
  section: EntityItem;
  isFirst: boolean;
  isMuted: boolean;
  onHold: OnHold;
}

/** The second step of the community's tour, which opens the menu for it. */
const TOUR_ZONE = {
  tourKey: 'community',
  zone: 2,
  shape: 'rectangle',
  borderRadius: 8,
  maskOffset: 0,
  maskMarginLeft: device.isTablet() ? 8 : 3,
  tooltipBottomOffset: 20,
} as const;

/** Boards of one kind, or the direct talks, which have no board to unfold. */
export function Section({ section, isFirst, isMuted, onHold }: SectionProps) {
  const { entityId, isOpen, boards } = section;
  const isDirect = isDirectMessage(entityId);
  return (
    <View>
      <TRTourGuideZone
        {...TOUR_ZONE}
        title={t('tour.community.boards_list.title')}
        description={t('tour.community.boards_list.description')}
        isTourGuide={isFirst && !isDirect}
      >
        <SectionRow section={section} isMuted={isMuted} onHold={onHold} />
      </TRTourGuideZone>
      {isOpen && isDirect && boards.length === 0 && (
        <TRStyledText type="s" color={defaultColors.grey.medium} style={styles.hint}>
          {t('no_direct_message_available')}
        </TRStyledText>
      )}
      {boards.map((board) => (
        <Board key={board.boardId} board={board} section={section} isMuted={isMuted || board.isMuted} onHold={onHold} />
      ))}
    </View>
  );
}

interface BoardProps extends Omit<SectionProps, 'isFirst'> {
  board: BoardItem;
}

function Board({ board, section: { entityId }, isMuted, onHold }: BoardProps) {
  const isDirect = isDirectMessage(entityId);
  return (
    <>
      {!isDirect && <BoardRow board={board} entityId={entityId} isMuted={isMuted} onHold={onHold} />}
      {board.talks.map((talk) => (
        <TalkRow
          key={talk.talkId}
          talk={talk}
          boardId={board.boardId}
          entityId={entityId}
          isDirect={isDirect}
          isMuted={isMuted || talk.isMuted}
          onHold={onHold}
        />
      ))}
    </>
  );
}

const styles = StyleSheet.create({ hint: { marginStart: BOARD_INDENT } });
