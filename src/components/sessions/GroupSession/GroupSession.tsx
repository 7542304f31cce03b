import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRItemHeading2 } from '@/components/cards/TRItemHeading2/TRItemHeading2';
import { TRTextIcon } from '@/components/cards/TRTextIcon/TRTextIcon';
import faceToFace from '@/images/illu/learning/face-to-face-session.svg';
import virtual from '@/images/illu/learning/virtual-session.svg';
import type { SessionGroup } from '@/modules/catalogTraining/types';
import { defaultColors } from '@/theme/colors';
import type { IconName } from '@/theme/icons/names';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';
import { TimeHelper } from '@/utils/TimeHelper';

interface GroupSessionProps {
  session: SessionGroup['sessions'][number];
  imageSize?: number;
  /** Draws the box around the facts alone, below the title. */
  hasTitleOutside?: boolean;
}

const Fact = ({ iconName, text }: { iconName: IconName; text?: string | null }) => (
  <TRTextIcon iconName={iconName} iconSize={12} text={text} color={defaultColors.grey.medium} isSmall />
);

/** One of the sessions that belong to a group. */
export const GroupSession = memo(function GroupSession({
  session: { title, sessionType, startDate, endDate, location, sessionDuration, language },
  imageSize = 28,
  hasTitleOutside = false,
}: GroupSessionProps) {
  const heading = (
    <TRItemHeading2
      image={sessionType === 'virtual' ? virtual : faceToFace}
      imageSize={imageSize}
      title={title ?? ''}
    />
  );
  return (
    <View style={styles.session}>
      {hasTitleOutside && heading}
      <View style={styles.box}>
        {!hasTitleOutside && heading}
        <Fact iconName="calendar" text={TimeHelper.formatSessionDate(startDate, endDate)} />
        {sessionType === 'face-to-face' && <Fact iconName="fa-solid fa-location-dot" text={location} />}
        <View style={styles.row}>
          <Fact iconName="fa-solid fa-clock-five" text={TimeHelper.clockFormatTime(sessionDuration ?? 0)} />
          <Fact iconName="fa-solid fa-globe" text={language} />
        </View>
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  session: { gap: Metrics.GRIDx2 },
  box: {
    gap: Metrics.GRIDx1,
    padding: Metrics.GRIDx2,
    borderWidth: 1,
    borderColor: defaultColors.foundations.outlineCards,
    borderRadius: Spacing.BORDER_RADIUS,
  },
  row: { flexDirection: 'row', flexWrap: 'wrap', columnGap: Metrics.GRIDx3 },
});
