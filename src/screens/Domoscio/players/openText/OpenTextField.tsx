import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useFontStyles } from '@/components/basics/TRStyledText/useFontStyles';
import { speakMark } from '@/components/questions/spokenMarks';
import { t } from '@/i18n/i18n';
import { growing, TextEntry } from '@/platform/textFields';
import { OPEN_SANS } from '@/services/fonts/fonts';
import { contentDisplayColors } from '../../toolkit/displayColors';
import { getOpenTextColorsByDisplay } from '../../toolkit/openText';
import { domToolkit } from '../../toolkit/styles/domToolkit';
import type { ItemDisplay } from '../../toolkit/types';

interface OpenTextFieldProps {
  /** The answer, shown once it was sent. */
  value: string;
  display: ItemDisplay;
  score: number;
  /** Called with all that is typed. */
  updateAnswerStateCallback: (text: string) => void;
}

const colors = contentDisplayColors(domToolkit);

export function OpenTextField({ value, display, score, updateAnswerStateCallback }: OpenTextFieldProps) {
  const { regular } = useFontStyles(OPEN_SANS);
  const [typed, setTyped] = useState('');
  const placeholder = t('domoscio.learning_session.contents.open.placeholder');
  const mark = score === 100 ? 'right' : 'wrong';
  const { background, border } = getOpenTextColorsByDisplay(colors, false, { display, score });
  return (
    <View style={[styles.box, background, border]}>
      <TextEntry
        aria-label={display.history ? speakMark(t('domoscio.learning_session.my_answers'), mark) : placeholder}
        value={display.history ? value : typed}
        onChangeText={(text) => {
          setTyped(text);
          updateAnswerStateCallback(text);
        }}
        placeholder={placeholder}
        placeholderTextColor={domToolkit.domTextGreyLt200.color}
        editable={!display.history}
        multiline
        allowFontScaling={false}
        style={[regular, styles.field, growing]}
        testID="open-text-field"
      />
    </View>
  );
}

const styles = StyleSheet.create({
  box: { minHeight: 120, marginTop: 5, padding: 10, borderWidth: 1, borderRadius: 2 },
  field: { flexGrow: 1, minHeight: 50, fontSize: 16, color: '#103F4B', textAlignVertical: 'top' },
});
