import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { TRFormInput } from '@/components/fields/TRFormInput/TRFormInput';
import { t } from '@/i18n/i18n';
import { QuestionType } from '@/modules/questions/constants';
import { getInitialAnswer } from '@/modules/questions/initialAnswers';
import type { FillBlanksAnswer, QuestionRecord } from '@/modules/questions/types';
import { device } from '@/platform/device';
import { EVENTS, EventBus } from '@/services/EventBus';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { TextWithBlanks } from '../TextWithBlanks/TextWithBlanks';

interface BlankFieldsProps {
  content: QuestionRecord;
  typedTexts?: FillBlanksAnswer;
  /** Hears every letter, with all other texts. */
  onChange: (texts: FillBlanksAnswer) => void;
}

/** Phones put a space behind a word, which is no part of the answer. */
const trim = (texts: FillBlanksAnswer): FillBlanksAnswer =>
  Object.fromEntries(Object.entries(texts).map(([blank, text]) => [blank, text.trim()]));

/** A text with a field for each blank. */
export function BlankFields({ content, typedTexts, onChange }: BlankFieldsProps) {
  const { questionBits: pieces = [], questionTips: tips = [] } = content;
  const [texts, setTexts] = useState({ ...getInitialAnswer(QuestionType.FillInTheBlanks, content), ...typedTexts });

  const change = (blank: number, text: string) => {
    const changed = { ...texts, [blank]: text };
    setTexts(changed);
    onChange(trim(changed));
  };

  const drawTip = (index: number) => {
    const tip = tips[index];
    if (!tip) return null;
    return (
      <TRTouchableOpacity
        role="button"
        aria-label={t('informations')}
        onPress={() => EventBus.emit(EVENTS.SHOW_POPUP_DIALOG, tip)}
        style={styles.tip}
        testID="fillintheblanks_question_tip"
      >
        <TRIcon name="fa-solid fa-circle-info" size={20} />
      </TRTouchableOpacity>
    );
  };

  return (
    <TextWithBlanks
      pieces={pieces}
      drawBlank={(blank, name) => (
        <View style={styles.blank} testID="fillintheblanks_question_container">
          <TRFormInput
            aria-label={name}
            value={texts[blank]}
            onChangeText={(text) => change(blank, text)}
            // Help with the spelling would change the answer, or give it away.
            autoCapitalize="none"
            autoComplete="off"
            autoCorrect={false}
            spellCheck={false}
            style={styles.field}
            testID="fillintheblanks_question_item"
          />
          {drawTip(blank)}
        </View>
      )}
    >
      {drawTip(pieces.length - 1)}
    </TextWithBlanks>
  );
}

const styles = StyleSheet.create({
  blank: { flexDirection: 'row', alignItems: 'center', marginHorizontal: 16 },
  field: { width: device.isTablet() ? 180 : 140, borderWidth: 1, borderColor: defaultColors.grey.light },
  tip: { padding: Metrics.GRIDx1 },
});
