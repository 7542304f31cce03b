import { StyleSheet, View } from 'react-native';
import { TRStateBox } from '@/components/courses/TRStateBox/TRStateBox';
import { t } from '@/i18n/i18n';
import type { Pair, QuestionRecord } from '@/modules/questions/types';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { speakMark } from '../spokenMarks';
import { nameCard, PairCard, type PairCardProps } from './PairCard';
import { PairList } from './PairList';
import { PairRow } from './PairRow';
import { getColumns } from './pairing';

interface SentPairsProps {
  content: QuestionRecord;
  /** A left card without a partner stands alone. */
  pairs: (Pair | null | undefined)[];
  /** For each of them whether it is right. */
  tally: unknown[];
  isMarked: boolean;
}

const MarkedCard = ({ status, ...card }: PairCardProps & { status: 'done' | 'fails' }) => (
  <View>
    <PairCard {...card} />
    <View style={styles.mark}>
      <TRStateBox status={status} size={MARK_SIZE} />
    </View>
  </View>
);

/** What the learner has paired, and what would have been right. */
export function SentPairs({ content, pairs, tally, isMarked }: SentPairsProps) {
  const [leftItems, rightItems] = getColumns(content);
  const missing = { text: t('ddrop_missing') };

  const drawPair = (pair: Pair | null | undefined, index: number) => {
    const [left, partner] = pair ?? [];
    if (!left) return null;
    const right = partner ?? missing;
    const isRight = Number(tally[index]) === 1;
    const name = `${nameCard(left, leftItems)}, ${nameCard(right, rightItems)}`;
    const expected = content.originalResponse?.[index]?.[1];
    return (
      <View key={index} style={styles.result}>
        <View accessible role="img" aria-label={isMarked ? speakMark(name, isRight ? 'right' : 'wrong') : name}>
          <PairRow
            left={<PairCard item={left} />}
            right={
              isMarked ? <MarkedCard item={right} status={isRight ? 'done' : 'fails'} /> : <PairCard item={right} />
            }
          />
        </View>
        {isMarked && !isRight && (
          <View accessible role="img" aria-label={speakMark(nameCard(expected ?? missing, rightItems), 'correction')}>
            <PairRow
              right={
                expected ? (
                  <MarkedCard item={expected} status="done" borderWidth={2} borderColor={contextual.quizGoodAnswer} />
                ) : (
                  <PairCard item={missing} />
                )
              }
            />
          </View>
        )}
      </View>
    );
  };
  return <PairList>{pairs.map(drawPair)}</PairList>;
}

const { contextual } = defaultColors;
const MARK_SIZE = Metrics.GRIDx5;

const styles = StyleSheet.create({
  result: { gap: Metrics.GRIDx3 },
  // In a row that reads from the left.
  mark: { position: 'absolute', top: -MARK_SIZE / 2, start: -MARK_SIZE / 2 },
});
