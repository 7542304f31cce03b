import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { t } from '@/i18n/i18n';
import { toCapitals } from '@/i18n/letterCase';
import { onEntityMute } from '@/modules/community/actions';
import { isDirectMessage } from '@/modules/community/directTalks';
import { onEntityPress } from '@/modules/community/navigation/actions';
import type { EntityItem } from '@/modules/community/navigation/types';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { NavigationService } from '@/utils/navigation/NavigationService';
import type { OnHold } from './heldRow';
import { BOARD_INDENT, ICON_SIZE, MutedMark, rowStyles } from './rowLook';

const { secondary900 } = defaultColors.default.blue;

interface SectionRowProps {
  section: EntityItem;
  /** Itself, or everything. */
  isMuted: boolean;
  onHold: OnHold;
}

/** The title of a section. Its boards stand below. */
export function SectionRow({ section, isMuted, onHold }: SectionRowProps) {
  const dispatch = useDispatch();
  const { entityId, entityTitle, isOpen } = section;
  const hold = () => onHold({ place: 'section', isMuted: Boolean(section.isMuted), toggle: onEntityMute(entityId) });
  return (
    <View style={styles.row}>
      <TRTouchableOpacity
        hasNeighbours
        role="button"
        aria-expanded={isOpen}
        onPress={() => void dispatch(onEntityPress(entityId))}
        onLongPress={hold}
        style={[rowStyles.row, styles.section]}
        testID={`community-section-${entityId}`}
      >
        <View style={styles.chevron}>
          <TRIcon
            name={isOpen ? 'fa-solid fa-chevron-up' : 'fa-solid fa-chevron-down'}
            size={ICON_SIZE}
            color={secondary900}
          />
        </View>
        <TRStyledText type="sBold" numberOfLines={2} style={rowStyles.title}>
          {toCapitals(entityTitle)}
        </TRStyledText>
        {isMuted && <MutedMark label={t('notifs_entity_muted')} />}
      </TRTouchableOpacity>
      {isDirectMessage(entityId) && <NewTalkButton />}
    </View>
  );
}

/** Leads to the colleagues that somebody can begin a direct talk with. */
function NewTalkButton() {
  const search = () => {
    NavigationService.navigate('Search');
    NavigationService.closeDrawer();
  };
  return (
    <TRTouchableOpacity
      role="button"
      aria-label={t('create_discussion')}
      onPress={search}
      style={styles.button}
      testID="community-new-talk"
    >
      <TRIcon name="fa-solid fa-plus" size={16} color={secondary900} />
    </TRTouchableOpacity>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  section: { flex: 1, gap: 0 },
  chevron: { width: BOARD_INDENT },
  button: { marginStart: Metrics.GRIDx2, minHeight: 44, justifyContent: 'center' },
});
