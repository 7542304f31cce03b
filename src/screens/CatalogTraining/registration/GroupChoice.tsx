import { StyleSheet, View } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { MarkedRow } from '@/components/fields/MarkedRow/MarkedRow';
import { TRRadioButton } from '@/components/fields/TRRadioButton/TRRadioButton';
import { TRCollapsibleItem } from '@/components/lists/TRCollapsibleItem/TRCollapsibleItem';
import { GroupSession } from '@/components/sessions/GroupSession/GroupSession';
import { t } from '@/i18n/i18n';
import type { SessionGroup } from '@/modules/catalogTraining/types';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';

interface GroupChoiceProps {
  groups: SessionGroup[];
  chosen?: number;
  isLocked: boolean;
  onChoose: (group: number) => void;
}

/** Sessions that are followed together. */
export const GroupChoice = ({ groups, chosen, isLocked, onChoose }: GroupChoiceProps) => (
  <View role="radiogroup" aria-label={t('subscribe')}>
    {groups.map((group) => (
      <Group
        key={group.id}
        group={group}
        isSelected={group.id === chosen}
        isLocked={isLocked}
        onPress={() => onChoose(group.id)}
      />
    ))}
  </View>
);

interface GroupProps {
  group: SessionGroup;
  isSelected: boolean;
  isLocked: boolean;
  onPress: () => void;
}

function Group({ group: { id, title, seats, seatsAvailable, sessions }, isSelected, isLocked, onPress }: GroupProps) {
  const taken = `${seats - seatsAvailable} / ${seats}`;
  const planned = t('sessions_planned', { count: sessions.length });
  const isFull = seats > 0 && seatsAvailable <= 0;
  return (
    <TRCollapsibleItem
      heading={
        <MarkedRow
          role="radio"
          label={`${title}, ${planned}`}
          mark={<TRRadioButton size={14} selected={isSelected} />}
          isSelected={isSelected}
          disabled={isFull || isLocked}
          onPress={onPress}
          style={isFull && styles.full}
          testID={`group-${id}`}
        >
          <View style={styles.texts}>
            <TRStyledText type="bold">{title}</TRStyledText>
            <TRStyledText type="subtitle">{planned}</TRStyledText>
          </View>
        </MarkedRow>
      }
      toggleLabel={`${title}, ${taken}`}
      toggleContent={
        <>
          <TRStyledText type="s">{taken}</TRStyledText>
          <TRIcon name="fa-solid fa-users" size={14} color={defaultColors.grey.medium} />
        </>
      }
      collapsedIcon="fa-solid fa-chevron-up"
      containerStyle={styles.group}
      testID={`group-${id}_sessions`}
    >
      <View style={styles.sessions}>
        {sessions.map((session) => (
          <GroupSession key={session.id} session={session} imageSize={36} hasTitleOutside />
        ))}
      </View>
    </TRCollapsibleItem>
  );
}

const styles = StyleSheet.create({
  group: {
    padding: Spacing.NORMAL_PADDING,
    borderBottomWidth: 1,
    borderColor: defaultColors.foundations.outlineCards,
  },
  full: { opacity: Metrics.DISABLED_OPACITY },
  texts: { flex: 1 },
  sessions: { gap: Metrics.GRIDx3, marginTop: Metrics.GRIDx3 },
});
