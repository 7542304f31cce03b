import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { getConcept } from '../../toolkit/items';
import { initOpenTextState, openTextCorrection, openTextScore } from '../../toolkit/openText';
import { toComparable } from '../../toolkit/texts';
import type { PlayerProps } from '../../toolkit/types';
import { CentredQuestion } from '../CentredQuestion';
import { ExpectedAnswer } from './ExpectedAnswer';
import { OpenTextField } from './OpenTextField';

const removeSpaces = (text: string): string => text.replace(/\s/g, '');

/** A question that is answered in a few words. */
export function OpenText({ content, contentIndex, display, answers, onCorrect }: PlayerProps<string>) {
  const [{ text, correction, expected }] = useState(() => {
    const state = initOpenTextState({ content });
    return { ...state, expected: toComparable(state.correction) };
  });
  /** The last text that was an answer. An emptied field is none, and leaves the former one valid. */
  const [written, setWritten] = useState('');

  const correct = (typed: string) => {
    const record = openTextCorrection({ correction: expected, answer: removeSpaces(typed), text });
    if (!record.isAnswered) return;
    setWritten(typed);
    onCorrect(record, contentIndex, getConcept(content) ?? null);
  };

  // Stored answers have lost their spaces, and the learner may have gone on typing after this one.
  const answer = answers === undefined || answers === removeSpaces(written) ? written : answers;
  const score = openTextScore(removeSpaces(answer), expected);
  return (
    <View style={styles.player}>
      <CentredQuestion html={text} />
      <OpenTextField value={answer} display={display} score={score} updateAnswerStateCallback={correct} />
      {display.correction && score !== 100 && <ExpectedAnswer html={correction} />}
    </View>
  );
}

const styles = StyleSheet.create({ player: { gap: 20 } });
