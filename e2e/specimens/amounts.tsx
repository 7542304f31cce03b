import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { TRBottomSheet } from '@/components/overlays/TRBottomSheet/TRBottomSheet';
import { TRBottomSheetBox } from '@/components/overlays/TRBottomSheetBox/TRBottomSheetBox';
import { Choice } from '@/playground/Choice';
import type { StoryGroup } from '@/playground/types';
import { FillBlanksQuestionContainer } from '@/screens/Questions/containers/FillBlanksQuestionContainer';

const ROWS = Array.from({ length: 200 }, (_, index) => `Row ${index + 1}`);

function Rows() {
  const [chosen, setChosen] = useState('');
  return (
    <>
      <Choice role="button" label="Choose a row" onPress={() => setChosen('Row 7')} />
      <View style={styles.rows} testID="rows">
        {ROWS.map((row) => (
          <TRTouchableOpacity
            key={row}
            role="radio"
            aria-label={row}
            aria-checked={row === chosen}
            style={styles.row}
          />
        ))}
      </View>
    </>
  );
}

function Sheets() {
  const [count, setCount] = useState(0);
  return (
    <>
      <Choice role="button" label="Add 50 sheets and 50 boxes" onPress={() => setCount(50)} />
      {ROWS.slice(0, count).map((row) => [
        <TRBottomSheet key={row}>
          <TRStyledText>{row}</TRStyledText>
        </TRBottomSheet>,
        <TRBottomSheetBox key={`${row}, actions`} title={row} actions={[]} />,
      ])}
    </>
  );
}

/** 200 words, most of them in tags. */
const TEXT = ['<b>Cool</b> it for ', ' minutes. ', ''].map(
  (piece) => piece + '<b>Never</b> take <i>any</i> ice. '.repeat(13),
);

/** Whoever types into one of them changes what is stored for all. */
const Texts = () =>
  [1, 2, 3].map((id) => (
    <FillBlanksQuestionContainer
      key={id}
      content={{ questionanswerId: id, idStep: 1, questionType: 'fillintheblanks', questionBits: TEXT }}
      stepState="in_progress"
      showQuizCorrection={false}
      type="quiz"
      stepId={1}
      trainingId={1}
      screenOrientation="portrait"
      testID={`text-${id}`}
    />
  ));

/** As many of them as make a difference: the measurement counts what is drawn. */
const group: StoryGroup = {
  name: 'Amounts',
  variants: [
    { name: 'rows', render: () => <Rows /> },
    { name: 'texts with blanks', render: () => <Texts /> },
    { name: 'sheets that nobody has opened', render: () => <Sheets /> },
  ],
};

export default group;

const styles = StyleSheet.create({
  rows: { flexDirection: 'row', flexWrap: 'wrap', gap: 4 },
  row: { width: 20, height: 20, backgroundColor: '#DDE6FF' },
});
