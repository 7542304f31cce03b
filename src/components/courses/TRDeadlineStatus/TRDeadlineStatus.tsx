import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { useByClock } from '@/components/hooks/useByClock';
import { t } from '@/i18n/i18n';
import { defaultColors } from '@/theme/colors';
import type { IconName } from '@/theme/icons/names';
import { Spacing } from '@/theme/Spacing';
import { GlobalDateFormats, TimeHelper } from '@/utils/TimeHelper';

interface TRDeadlineStatusProps {
  /** As the platform writes it. */
  deadlineDate?: string | null;
  /** By default the lower corners are round. */
  removeBorderRadius?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  testID?: string;
}

/** Arabic says it in words. */
const ONE = ' واحد';

/** Where a language's texts have no place for the number, it stands in front. */
function writeDaysLeft(count: number): string {
  const write = (days: number) => t('days_to_finish_this_course', { count: days });
  const text = write(count);
  const hasPlace = /\d/.test(write(2));
  // Some languages call it the last day.
  const hasOwnText = count === 0 && text !== write(1).replace(ONE, '');
  return hasPlace || hasOwnText || text.includes(ONE) ? text : `${count} ${text}`;
}

interface Level {
  name: string;
  background: string;
  color: string;
  icon: IconName;
  getText: (deadline: string, count: number) => string;
}

const { status } = defaultColors;

const ERROR: Level = {
  name: 'error',
  background: status.error,
  color: status.lightError,
  icon: 'fa-solid fa-square-exclamation',
  getText: (deadline) => t('deadline_passed_since', { deadline }),
};
const WARNING: Level = {
  name: 'warn',
  background: status.warning,
  color: status.lightWarning,
  icon: 'fa-solid fa-clock',
  getText: (_, count) => writeDaysLeft(count),
};
const INFO: Level = {
  name: 'info',
  background: status.info,
  color: status.lightInfo,
  icon: 'fa-solid fa-square-check',
  getText: (deadline) => t('finish_this_course_before', { deadline }),
};

/** From so many days on there is no hurry. */
const FAR_OFF = 8;

function getLevel(days: number): Level {
  if (days < 0) return ERROR;
  return days < FAR_OFF ? WARNING : INFO;
}

/** Whole days, also across a change of the clocks. */
const countDays = (deadline: string): number =>
  Math.round(TimeHelper.differenceBetweenDates(TimeHelper.currentDate(GlobalDateFormats.mysqldate), deadline));

/** How much time is left until a deadline. */
export function TRDeadlineStatus({
  deadlineDate,
  removeBorderRadius = false,
  containerStyle,
  testID,
}: TRDeadlineStatusProps) {
  // Midnight can pass while it shows.
  const days = useByClock(() => (deadlineDate ? countDays(deadlineDate) : 0));
  if (!deadlineDate) return null;

  const { name, background, color, icon, getText } = getLevel(days);
  return (
    <View
      style={[styles.row, { backgroundColor: background }, !removeBorderRadius && styles.rounded, containerStyle]}
      testID={[testID, 'deadline', name].filter(Boolean).join('-')}
    >
      <TRIcon name={icon} size={12} color={color} style={styles.icon} />
      <TRStyledText type="s" align="center" color={color} style={styles.text} testID="deadline-status-text">
        {getText(TimeHelper.formatDate(deadlineDate, t('date_day_format')), days)}
      </TRStyledText>
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    justifyContent: 'center',
    gap: Spacing.SMALLER_PADDING,
    paddingVertical: Spacing.SMALLER_PADDING,
    paddingHorizontal: Spacing.BIGGER_PADDING,
  },
  rounded: { borderBottomStartRadius: Spacing.BORDER_RADIUS, borderBottomEndRadius: Spacing.BORDER_RADIUS },
  text: { flexShrink: 1 },
  // In the middle of the first line, however many follow.
  icon: { marginTop: 5 },
});
