import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { TRActivityIndicator } from '@/components/basics/TRActivityIndicator/TRActivityIndicator';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { cardButtonStyles } from '@/components/cards/TRCard/cardButtonStyles';
import { TRImage } from '@/components/media/TRImage/TRImage';
import { TextFormatter } from '@/components/richText/TextFormatter/TextFormatter';
import { TRProgressBar } from '@/components/status/TRProgressBar/TRProgressBar';
import { type TranslationKey, t } from '@/i18n/i18n';
import { toCapitals } from '@/i18n/letterCase';
import { useCustomizationColors } from '@/modules/customization/selectors';
import { toggleObjectiveDetails } from '@/modules/objectives/actions';
import type { ObjectiveCardData } from '@/modules/objectives/cards';
import type { ObjectivesKind } from '@/modules/objectives/types';
import { device } from '@/platform/device';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';
import { RuleDetails } from './RuleDetails';

const PICTURE_SIZE = device.isTablet() ? 56 : 44;

const { medium } = defaultColors.grey;

interface ObjectiveCardProps {
  card: ObjectiveCardData;
  /** The list that it stands in. */
  kind: ObjectivesKind;
}

/** One of the learner's goals, and on request what has to be done for it. */
export const ObjectiveCard = memo(function ObjectiveCard({ card, kind }: ObjectiveCardProps) {
  const { id, title, imageUrl, progress, startDate, endDate, points, details, rule } = card;
  return (
    <View style={[cardButtonStyles.card, styles.card]} testID="objective-card">
      <View style={[styles.row, styles.heading]}>
        <TRImage
          source={{ uri: imageUrl }}
          recyclingKey={String(id)}
          width={PICTURE_SIZE}
          height={PICTURE_SIZE}
          borderRadius={Spacing.BORDER_RADIUS}
          placeholderIconName="fa-solid fa-graduation-cap"
        />
        <TRStyledText type="mBold" numberOfLines={2} useDefaultLineHeight role="heading" style={styles.title}>
          {title}
        </TRStyledText>
        {points > 0 && <Points points={points} />}
      </View>
      <View style={styles.progress}>
        <View style={styles.bar}>
          <TRProgressBar
            progress={progress}
            height={5}
            rounded
            backgroundColor={defaultColors.default.blue.secondary900Transparent}
          />
        </View>
        <TRStyledText type="bold" color="primary" align="right" style={styles.percentage}>
          {`${progress}%`}
        </TRStyledText>
      </View>
      {(startDate || endDate) && (
        <View style={styles.dates}>
          <TRIcon name="calendar" size={1.25 * Metrics.GRIDx3} color={medium} style={styles.calendar} />
          <View>
            <DateLine name="start_date" date={startDate} />
            <DateLine name="end_date" date={endDate} />
          </View>
        </View>
      )}
      {details && rule && <RuleDetails details={details} rule={rule} kind={kind} />}
      <DetailsButton card={card} kind={kind} />
    </View>
  );
});

function Points({ points }: { points: number }) {
  const { primary } = useCustomizationColors();
  return (
    <View style={[styles.points, { backgroundColor: primary }]}>
      <TRStyledText type="semiBold" color={defaultColors.foundations.white} numberOfLines={1}>
        {t('objective_experience_points', { points })}
      </TRStyledText>
    </View>
  );
}

/** Where the date stands in the line is up to the language. */
function DateLine({ name, date }: { name: TranslationKey; date?: string }) {
  if (!date) return null;
  const line = t('colon', { before: t(name), after: TextFormatter.wrapTextInColor(date) });
  return <TRStyledText style={styles.date}>{TextFormatter.formatColorText(line, medium)}</TRStyledText>;
}

/** The button stays while the details are on their way: the keyboard would lose its place with it. */
function DetailsButton({ card: { id, title, isLoading, isOpen }, kind }: ObjectiveCardProps) {
  const dispatch = useDispatch();
  const text = t(isOpen ? 'less_details' : 'more_details');
  return (
    <TRTouchableOpacity
      role="button"
      aria-label={`${text}, ${title}`}
      aria-expanded={isOpen}
      aria-busy={isLoading}
      onPress={() => dispatch(toggleObjectiveDetails(kind, id))}
      style={styles.details}
      testID="objective-card-details"
    >
      {isLoading ? (
        <TRActivityIndicator size="small" color={defaultColors.default.blue.secondary900} />
      ) : (
        <TRStyledText type="bold" color="primary" align="right">
          {toCapitals(text)}
        </TRStyledText>
      )}
    </TRTouchableOpacity>
  );
}

const styles = StyleSheet.create({
  card: { marginVertical: Metrics.GRIDx3 / 2, padding: 1.1 * Metrics.GRIDx3 },
  row: { flexDirection: 'row', alignItems: 'center', gap: Metrics.GRIDx2 },
  // Beside a long word there is no room for the points.
  heading: { flexWrap: 'wrap' },
  title: { flex: 1 },
  points: {
    marginStart: 'auto',
    paddingVertical: 1.5 * Metrics.GRIDx1,
    paddingHorizontal: Metrics.GRIDx4,
    borderRadius: Metrics.BORDER_RADIUS_ROUNDED,
  },
  progress: { flexDirection: 'row', alignItems: 'center', marginTop: Metrics.GRIDx1 },
  bar: { flex: 1 },
  percentage: { minWidth: 50 },
  dates: { flexDirection: 'row', gap: Metrics.GRIDx2, marginTop: Metrics.GRIDx1 },
  calendar: { width: Metrics.GRIDx5, marginTop: Metrics.GRIDx1 },
  date: { marginTop: Metrics.GRIDx1 },
  details: { alignSelf: 'flex-end', justifyContent: 'center', minHeight: 21, marginTop: Metrics.GRIDx3 },
});
