import { StyleSheet, View } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRProgressBar } from '@/components/status/TRProgressBar/TRProgressBar';
import { t } from '@/i18n/i18n';
import type { IconName } from '@/theme/icons/names';
import { FavoriteButton } from './FavoriteButton';
import { ICON_SIZE, PROGRESS_BAR_HEIGHT } from './metrics';
import type { CardPartProps } from './types';

/** "1h30" tells a duration, "-" tells none. */
const isDuration = (text = ''): boolean => !Number.isNaN(Number.parseInt(text, 10));

const isThere = (percent?: number | null): percent is number => percent != null;

/** Nearly every text here. Figures stay as large as they are. */
const oneLine = { type: 's', numberOfLines: 1, fits: true } as const;

interface MarkProps {
  iconName: IconName;
  text: string;
  isAtEnd?: boolean;
  testID?: string;
}

const Mark = ({ iconName, text, isAtEnd, testID }: MarkProps) => (
  <View style={[styles.part, isAtEnd && styles.atEnd]} testID={testID}>
    <TRIcon name={iconName} size={ICON_SIZE} />
    <TRStyledText {...oneLine}>{text}</TRStyledText>
  </View>
);

const Progress = ({ training: { progress, score }, testID }: CardPartProps) => (
  <>
    {isThere(progress) && (
      <View style={[styles.part, styles.progress]}>
        <TRStyledText {...oneLine}>{t('progression')}</TRStyledText>
        <View style={styles.bar} testID={`${testID}-bar-progress-${progress}`}>
          <TRProgressBar progress={progress} height={PROGRESS_BAR_HEIGHT} rounded />
        </View>
        <TRStyledText type="s" style={styles.figure}>{`${progress}%`}</TRStyledText>
      </View>
    )}
    {isThere(score) && (
      <View style={[styles.part, styles.score]}>
        <TRStyledText {...oneLine}>{t('score')}</TRStyledText>
        <TRStyledText type="s" style={styles.figure}>{`${score}%`}</TRStyledText>
      </View>
    )}
  </>
);

const Marks = ({ training: { id, isRecommended, isFavorite }, testID }: CardPartProps) => (
  <>
    {isRecommended && <Mark iconName="fa-solid fa-flag" text={t('recommended')} />}
    {isFavorite && <FavoriteButton trainingId={id} testID={`${testID}-favorite`} />}
  </>
);

const Kind = ({ training: { type, trainings, educationalTime = '' }, testID }: CardPartProps) => (
  <>
    {trainings?.length ? (
      <Mark
        iconName="fa-solid fa-book"
        text={t('totalNbTrainings', { count: trainings.length })}
        testID={`${testID}-courses`}
      />
    ) : (
      type && (
        <TRStyledText type="s" numberOfLines={2} fits style={styles.kind} testID={`${testID}-subtitle`}>
          {type}
        </TRStyledText>
      )
    )}
    {isDuration(educationalTime) && (
      <Mark iconName="fa-solid fa-clock-five" text={educationalTime} isAtEnd testID={`${testID}-time`} />
    )}
  </>
);

/** The parts of the upper row, where there is anything to say. */
function findUpperRow({ training, layout }: CardPartProps) {
  const { progress, score, isRecommended, isFavorite } = training;
  if (layout.isCatalog) return isRecommended || isFavorite ? Marks : undefined;
  return isThere(progress) || isThere(score) ? Progress : undefined;
}

/** What the card tells beside its title. */
export function CardData(props: CardPartProps) {
  const { dataHeight, arrangement, isCatalog } = props.layout;
  const { type, trainings, educationalTime } = props.training;
  const Upper = findUpperRow(props);
  const hasKind = Boolean(type || trainings?.length || isDuration(educationalTime));
  if (!Upper && !hasKind && !dataHeight) return null;

  return (
    <View style={[styles.data, dataHeight ? { minHeight: dataHeight } : arrangement === 'side' && styles.rest]}>
      {Upper && (
        <View style={[styles.row, hasKind ? styles.upper : styles.atBottom]}>
          <Upper {...props} />
        </View>
      )}
      {hasKind && (
        <View style={[styles.row, styles.untouched, (!Upper || isCatalog) && styles.atBottom]}>
          <Kind {...props} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  data: { marginTop: 16, pointerEvents: 'box-none' },
  row: { flex: 1, flexDirection: 'row', alignItems: 'flex-start', pointerEvents: 'box-none' },
  upper: { marginBottom: 8 },
  atBottom: { alignItems: 'flex-end' },
  untouched: { pointerEvents: 'none' },
  part: { flexDirection: 'row', alignItems: 'center', gap: 8, flexShrink: 1, pointerEvents: 'none' },
  atEnd: { marginStart: 'auto' },
  // The bar gives way to longer words.
  progress: { flexBasis: '60%' },
  score: { flexShrink: 0, minWidth: '40%', maxWidth: '55%', justifyContent: 'flex-end', gap: 4, paddingStart: 8 },
  bar: { flex: 1, minWidth: 16 },
  rest: { flex: 1 },
  figure: { flexShrink: 0 },
  kind: { flex: 1, marginEnd: 8 },
});
