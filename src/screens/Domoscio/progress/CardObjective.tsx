import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { TRProgressBar } from '@/components/status/TRProgressBar/TRProgressBar';
import { t } from '@/i18n/i18n';
import { useCustomizationColors } from '@/modules/customization/selectors';
import { defaultColors } from '@/theme/colors';
import { Spacing } from '@/theme/Spacing';
import { GlobalDateFormats, TimeHelper } from '@/utils/TimeHelper';
import { CardSkill } from './CardSkill';
import type { SkillRecord } from './objectives';

interface CardObjectiveProps {
  name: string;
  createdDate?: string | null;
  isActive: boolean;
  skills: readonly SkillRecord[];
  /** Percent, a whole number. */
  currentProgress: number;
  /** After a session there are neither date nor progress. */
  fromResults?: boolean;
  /** At first. */
  isExpanded?: boolean;
}

const { text, surface } = defaultColors.domoscio;

/** What is remembered of a course, and of each of its skills. */
export const CardObjective = memo(function CardObjective({
  name,
  createdDate,
  isActive,
  skills,
  currentProgress,
  fromResults = false,
  isExpanded: isExpandedAtFirst = false,
}: CardObjectiveProps) {
  const { primary } = useCustomizationColors();
  const [isExpanded, setExpanded] = useState(isExpandedAtFirst);
  const color = isActive ? text.darkBlue : text.disabledGrey;
  const skillsCount = (
    <TRStyledText isDomoscio type="s" color={color}>
      {t('domoscio.global.skills', { count: skills.length })}
    </TRStyledText>
  );
  return (
    <View style={[styles.card, { backgroundColor: isActive ? surface.blue : surface.disabledGrey }]}>
      <TRTouchableOpacity
        role="button"
        aria-expanded={isExpanded}
        onPress={() => setExpanded(!isExpanded)}
        style={styles.upper}
        testID="domoscio-objective"
      >
        <View style={styles.row}>
          <TRStyledText isDomoscio type="bold" color={color} style={styles.grow}>
            {name}
          </TRStyledText>
          <TRIcon
            name={isExpanded ? 'fa-solid fa-chevron-up' : 'fa-solid fa-chevron-down'}
            size={12}
            color={text.captionsGrey}
          />
        </View>
        {fromResults ? (
          skillsCount
        ) : (
          <>
            <View style={styles.row}>
              <TRStyledText isDomoscio type="s" color={color} style={styles.grow}>
                {createdDate && TimeHelper.formatDate(createdDate, GlobalDateFormats.mysqldate1)}
              </TRStyledText>
              {skillsCount}
            </View>
            <View style={styles.row}>
              <View style={styles.grow}>
                <TRProgressBar
                  progress={currentProgress}
                  height={6}
                  rounded
                  backgroundColor={surface.white}
                  customBarColor={isActive ? primary : text.disabledGrey}
                />
              </View>
              <TRStyledText isDomoscio type="s" color={color}>{`${currentProgress}%`}</TRStyledText>
            </View>
          </>
        )}
      </TRTouchableOpacity>
      {isExpanded &&
        skills.map(({ id, name: skill, active, memory_level }) => (
          <CardSkill key={id} name={skill} isActive={isActive && active === true} progress={memory_level} />
        ))}
    </View>
  );
});

const styles = StyleSheet.create({
  card: { gap: Spacing.SMALLER_PADDING, padding: Spacing.NORMAL_PADDING, borderRadius: Spacing.BORDER_RADIUS },
  upper: { gap: Spacing.SMALLER_PADDING },
  row: { flexDirection: 'row', alignItems: 'center', gap: Spacing.SMALLER_PADDING },
  grow: { flex: 1 },
});
