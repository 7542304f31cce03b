import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { CardFrame, type CardWidth } from '@/components/cards/CardFrame/CardFrame';
import { TRImage } from '@/components/media/TRImage/TRImage';
import { t } from '@/i18n/i18n';
import { defaultColors } from '@/theme/colors';
import type { IconName } from '@/theme/icons/names';
import { Spacing } from '@/theme/Spacing';
import { TimeHelper } from '@/utils/TimeHelper';
import { type CardSessionType, DEFAULT_LAYOUT, layouts } from './layouts';
import { ICON_SIZE, PICTURE_SIZE, sessionStyles } from './sessionStyles';

interface SessionCardRecord {
  moduleTitle: string;
  trainingTitle: string;
  /** As the platform writes dates, without a zone. */
  sessionStartDate?: string | null;
  sessionEndDate?: string | null;
  /** Absent where nobody has named one. */
  sessionPlace?: string;
  sessionMeetingType?: string | null;
  /** Address of the course's picture. */
  image?: string | null;
}

interface TRClassroomSessionCardProps extends CardWidth {
  session?: SessionCardRecord;
  cardType?: CardSessionType;
  onPress?: () => void;
  /** Also begins the identifiers of the card's parts. */
  testID?: string;
}

interface FactProps {
  iconName: IconName;
  text: string;
  numberOfLines?: number;
  testID: string;
}

const Fact = ({ iconName, text, numberOfLines = 1, testID }: FactProps) => (
  <View style={sessionStyles.row}>
    <TRIcon name={iconName} size={ICON_SIZE} />
    <TRStyledText type="s" numberOfLines={numberOfLines} style={styles.text} testID={testID}>
      {text}
    </TRStyledText>
  </View>
);

const getDates = ({ sessionStartDate, sessionEndDate }: SessionCardRecord): string =>
  `${TimeHelper.formatDate(sessionStartDate)} ${t('to')} ${TimeHelper.formatDate(sessionEndDate)}`;

function getPlace({ sessionPlace, sessionMeetingType }: SessionCardRecord): Omit<FactProps, 'testID'> {
  if (sessionPlace) return { iconName: 'fa-solid fa-location-dot', text: sessionPlace };
  if (sessionMeetingType === 'customurl') return { iconName: 'fa-solid fa-video', text: t('remote_training') };
  return { iconName: 'fa-solid fa-location-dot', text: t('no_set_location') };
}

/** A classroom session that the learner is registered for. */
export const TRClassroomSessionCard = memo(function TRClassroomSessionCard({
  session,
  cardType,
  onPress,
  testID = '',
  ...width
}: TRClassroomSessionCardProps) {
  if (!session) return null;
  const { titleLines, titleHeight } = cardType ? layouts[cardType] : DEFAULT_LAYOUT;
  return (
    <CardFrame {...width}>
      <TRTouchableOpacity
        role="button"
        onPress={() => onPress?.()}
        style={[sessionStyles.content, styles.pressArea]}
        testID={testID}
      >
        <View style={{ minHeight: titleHeight }} testID={`${testID}-free`}>
          <TRStyledText type="title3" useDefaultLineHeight numberOfLines={titleLines} testID={`${testID}-title`}>
            {session.moduleTitle}
          </TRStyledText>
        </View>
        <View style={sessionStyles.facts}>
          <Fact iconName="calendar" text={getDates(session)} numberOfLines={2} testID={`${testID}-date`} />
          <Fact {...getPlace(session)} testID={`${testID}-location`} />
        </View>
        <View style={sessionStyles.rule} />
        <View style={sessionStyles.row}>
          <TRImage
            source={{ uri: session.image ?? undefined }}
            width={PICTURE_SIZE}
            height={PICTURE_SIZE}
            borderRadius={PICTURE_SIZE / 6}
            placeholderIconName="fa-solid fa-graduation-cap"
            shouldDisplayPlaceholderOnError
          />
          <TRStyledText
            type="s"
            color={defaultColors.grey.medium}
            numberOfLines={1}
            style={styles.text}
            testID={`${testID}-subtitle`}
          >
            {session.trainingTitle}
          </TRStyledText>
        </View>
      </TRTouchableOpacity>
    </CardFrame>
  );
});

const styles = StyleSheet.create({
  // Whatever is drawn outside of the card is cut off, and that is where browsers show the focus.
  pressArea: { borderRadius: Spacing.BORDER_RADIUS, outlineOffset: -2 },
  text: { flexShrink: 1 },
});
