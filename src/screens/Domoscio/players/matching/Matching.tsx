import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Spacing } from '@/theme/Spacing';
import { shuffle } from '@/utils/lists';
import { getConcept } from '../../toolkit/items';
import { type DragRow, initMatchingState, matchingCorrection, setupMatchingPropositions } from '../../toolkit/matching';
import type { AnsweredProposition, PlayerProps } from '../../toolkit/types';
import { CentredQuestion } from '../CentredQuestion';
import { Label } from './Label';
import { MatchingDnd } from './MatchingDnd';
import { MatchingPropositions } from './MatchingPropositions';
import { rowStyles } from './rows';

/** Two columns. The learner sorts the second one, until all partners stand side by side. */
export function Matching({ content, contentIndex, display, answers, onCorrect }: PlayerProps<AnsweredProposition[]>) {
  const [{ text, fixedProposition, sortableProposition, shuffled }] = useState(() => {
    const state = initMatchingState({ content });
    const propositions = setupMatchingPropositions(state);
    return { ...state, ...propositions, shuffled: shuffle(propositions.sortableProposition) };
  });
  const [answeredProposition, setAnsweredProposition] = useState<AnsweredProposition[]>([]);

  const correct = (rows: DragRow[]) => {
    // The correction marks the propositions in place.
    const marked = fixedProposition.map((proposition) => ({ ...proposition }));
    const correction = matchingCorrection({ text, fixedProposition: marked, sortableProposition }, rows);
    if (!correction.answeredProposition) return;
    setAnsweredProposition(correction.answeredProposition);
    onCorrect(correction, contentIndex, getConcept(content) ?? null);
  };

  return (
    <View style={styles.player}>
      <CentredQuestion html={text} />
      <View style={styles.columns}>
        <View style={[styles.column, rowStyles.column]}>
          {fixedProposition.map(({ id, label }) => (
            <View key={id} style={rowStyles.card}>
              <Label html={label} />
            </View>
          ))}
        </View>
        <View style={styles.column}>
          {display.correction || display.history ? (
            <MatchingPropositions
              fixedProposition={fixedProposition}
              sortableProposition={sortableProposition}
              answeredProposition={answers ?? answeredProposition}
              display={display}
            />
          ) : (
            <MatchingDnd data={shuffled} partners={fixedProposition} onDragEnd={correct} />
          )}
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  player: { gap: Spacing.VERTICAL_PADDING },
  columns: { flexDirection: 'row' },
  column: { flex: 1, padding: 5 },
});
