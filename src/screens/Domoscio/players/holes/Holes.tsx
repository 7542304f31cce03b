import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { Dialog } from '@/components/overlays/Dialog/Dialog';
import { t } from '@/i18n/i18n';
import {
  type HolesState,
  holesCorrection,
  initHolesState,
  setHoleSelectCorrection,
  setupHoles,
} from '../../toolkit/holes';
import { getConcept } from '../../toolkit/items';
import type { HoleRecord, PlayerProps } from '../../toolkit/types';
import { toDisplayText } from './displayText';
import { HoleFields } from './HoleFields';

type Answer = Pick<HolesState, 'holes' | 'focusedHoleIndex'>;

/** A text with fields and lists in its gaps. */
export function Holes({ content, contentIndex, display, answers, onCorrect }: PlayerProps<HoleRecord[]>) {
  const [state, setState] = useState((): HolesState => {
    const initial = initHolesState({ content });
    return { ...initial, holes: setupHoles(initial.correction, answers) };
  });
  const { text, holes, focusedHoleIndex, displayTooltip, tooltip } = state;
  /** What counts: a hole may have been emptied since. */
  const [completed, setCompleted] = useState<HoleRecord[]>();

  const change = (answer: Answer) => {
    // The correction writes its marks into the records.
    const corrected = answer.holes.map((hole) => ({ ...hole }));
    const correction = holesCorrection({ ...state, holes: corrected });
    setState({ ...state, ...answer, ...correction });
    if (!correction.isAnswered) return;
    setCompleted(corrected);
    onCorrect(correction, contentIndex, getConcept(content) ?? null);
  };
  const closeTooltip = () => setState({ ...state, displayTooltip: false, tooltip: '' });

  return (
    <View>
      <TRStyledText isDomoscio align="center" color="rgba(16, 63, 75, 1)" style={styles.instruction}>
        {t('domoscio.learning_session.contents.holes.instruction')}
      </TRStyledText>
      <HoleFields
        html={toDisplayText(text)}
        holes={display.correction ? (answers ?? completed ?? holes) : holes}
        display={display}
        focusedIndex={focusedHoleIndex}
        inputCallback={(value, position) =>
          change({
            holes: holes.map((hole, index) =>
              index === position && hole.type === 'single' ? { ...hole, value } : hole,
            ),
            focusedHoleIndex: position,
          })
        }
        selectCallback={(number) => setState({ ...state, focusedHoleIndex: number - 1 })}
        storeSelectAnswer={(optionId) => {
          const answer = setHoleSelectCorrection(optionId, state);
          if (answer) change({ ...answer, focusedHoleIndex });
        }}
        onPressTooltip={(help) => setState({ ...state, displayTooltip: true, tooltip: help })}
      />
      <Dialog show={displayTooltip} title={t('informations')} removeFlex onRequestClose={closeTooltip}>
        <TRStyledText isDomoscio useDefaultLineHeight>
          {tooltip}
        </TRStyledText>
      </Dialog>
    </View>
  );
}

const styles = StyleSheet.create({ instruction: { marginBottom: 30 } });
