import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { t } from '@/i18n/i18n';
import { defaultColors } from '@/theme/colors';
import { Spacing } from '@/theme/Spacing';
import { HtmlToNativeViews } from '../../content/HtmlToNativeViews';
import { domHooks } from '../../toolkit';
import { getConcept } from '../../toolkit/items';
import type { CheckboxRecord, PlayerProps } from '../../toolkit/types';
import { Checkbox } from './Checkbox';

const { initQcmState, toggleCheckbox, qcmCorrection } = domHooks;

/** One or several choices of a list. */
export function Qcm({ content, contentIndex, display, answers, onCorrect }: PlayerProps<CheckboxRecord[]>) {
  const [state, setState] = useState(() => initQcmState({ content, answers }));
  // The learner may have gone on answering after the one that was sent.
  const checkboxes = answers ?? state.checkboxes;
  const isMultiple = state.type === 'multiple';

  const toggle = (key: number) => {
    if (Object.values(display).some(Boolean)) return;
    // The correction writes its marks into copies.
    const correction = qcmCorrection({ ...state, ...toggleCheckbox(key, state) });
    setState({ ...state, ...toggleCheckbox(key, state), ...correction });
    if (correction.isAnswered) onCorrect(correction, contentIndex, getConcept(content) ?? null);
  };

  return (
    <>
      <HtmlToNativeViews html={state.text} isFullWidth />
      <TRStyledText
        isDomoscio
        type="m"
        align="center"
        color={defaultColors.domoscio.text.disabledGrey}
        style={styles.instruction}
      >
        {t(
          isMultiple
            ? 'domoscio.learning_session.contents.qcm.multiple'
            : 'domoscio.learning_session.contents.qcm.single',
        )}
      </TRStyledText>
      <View role={isMultiple ? 'group' : 'radiogroup'} style={styles.choices}>
        {checkboxes.map((checkbox, cibling) => (
          <Checkbox
            key={checkbox.key}
            cibling={cibling}
            type={state.type}
            checkbox={checkbox}
            display={display}
            onToggle={toggle}
          />
        ))}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  instruction: { marginTop: 4 },
  choices: { gap: Spacing.SMALLER_PADDING, marginTop: Spacing.NORMAL_PADDING },
});
