import { StyleSheet, View } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { t } from '@/i18n/i18n';
import { toCapitals } from '@/i18n/letterCase';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { Person } from '../Person';
import type { MemberRow, SectionName } from './memberRows';

interface MemberRowViewProps {
  row: MemberRow;
  /** Of the user, who cannot write to themselves. */
  ownId: number;
  onFold: (section: SectionName) => void;
  /** Absent where nobody may write to a member. */
  onPress?: (userId: number) => void;
}

const TITLES = { connected: 'users_connected', disconnected: 'users_disconnected' } as const;

const { medium } = defaultColors.grey;

/** A heading, a member, or what stands in the place of members. */
export function MemberRowView({ row, ownId, onFold, onPress }: MemberRowViewProps) {
  if (row.kind === 'nobody') {
    return (
      <TRStyledText color={medium} style={styles.row}>
        {t('no_one_here')}
      </TRStyledText>
    );
  }
  if (row.kind === 'heading') {
    return (
      <TRTouchableOpacity
        hasNeighbours
        role="button"
        aria-expanded={!row.isFolded}
        onPress={() => onFold(row.section)}
        style={[styles.row, styles.heading]}
        testID={`members-${row.section}`}
      >
        <TRStyledText type="bold" color={medium} numberOfLines={1} style={styles.title}>
          {toCapitals(t(TITLES[row.section]))}
        </TRStyledText>
        <TRIcon name={row.isFolded ? 'fa-solid fa-chevron-down' : 'fa-solid fa-chevron-up'} color={medium} />
      </TRTouchableOpacity>
    );
  }

  const { person, isConnected } = row;
  const content = <Person person={person} isOnline={isConnected} avatarSize={36} statusSize={13} />;
  const place = { style: styles.row, testID: `member-${person.userId}` };
  if (!onPress || person.userId === ownId) return <View {...place}>{content}</View>;
  return (
    <TRTouchableOpacity hasNeighbours role="button" onPress={() => onPress(person.userId)} {...place}>
      {content}
    </TRTouchableOpacity>
  );
}

const styles = StyleSheet.create({
  row: { paddingVertical: Metrics.GRIDx2, paddingHorizontal: Metrics.PAGE_PADDING },
  heading: {
    flexDirection: 'row',
    alignItems: 'center',
    borderTopWidth: 1,
    borderTopColor: defaultColors.foundations.outlineCards,
  },
  title: { flex: 1 },
});
