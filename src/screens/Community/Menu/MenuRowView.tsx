import { StyleSheet } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTourGuideZone } from '@/components/overlays/TRTourGuideZone/TRTourGuideZone';
import { t } from '@/i18n/i18n';
import { isDirectMessage } from '@/modules/community/directTalks';
import { device } from '@/platform/device';
import { defaultColors } from '@/theme/colors';
import { BoardRow } from './BoardRow';
import type { OnHold } from './heldRow';
import type { MenuRow } from './menuRows';
import { BOARD_INDENT } from './rowLook';
import { SectionRow } from './SectionRow';
import { TalkRow } from './TalkRow';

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

/** The title of a section or of a board, or a talk. */
export function MenuRowView({ row, onHold }: { row: MenuRow; onHold: OnHold }) {
  if (row.kind === 'board') return <BoardRow {...row} onHold={onHold} />;
  if (row.kind === 'talk') return <TalkRow {...row} onHold={onHold} />;
  if (row.kind === 'hint') {
    return (
      <TRStyledText type="s" color={defaultColors.grey.medium} style={styles.hint}>
        {t('no_direct_message_available')}
      </TRStyledText>
    );
  }
  return (
    <TRTourGuideZone
      {...TOUR_ZONE}
      title={t('tour.community.boards_list.title')}
      description={t('tour.community.boards_list.description')}
      isTourGuide={row.isFirst && !isDirectMessage(row.section.entityId)}
    >
      <SectionRow {...row} onHold={onHold} />
    </TRTourGuideZone>
  );
}

const styles = StyleSheet.create({ hint: { marginStart: BOARD_INDENT } });
