import { StyleSheet, View } from 'react-native';
import { TRHtmlRenderer } from '@/components/richText/html/TRHtmlRenderer';
import type { PollAnswer } from '@/modules/questions/types';
import { Metrics } from '@/theme/Metrics';
import { CHOICE_STYLE, ChoiceList } from '../ChoiceList/ChoiceList';
import { inset } from '../inset';
import { QuestionRadioGroup } from '../QuestionRadioGroup/QuestionRadioGroup';
import { speakChoice } from '../spokenMarks';

export interface PollChoice {
  /** HTML. */
  label: string;
  value: PollAnswer;
}

interface TRQuestionRadioFormProps {
  choices?: PollChoice[];
  selectedChoice?: PollAnswer;
  onChange: (value: PollAnswer) => void;
}

/** One choice has to stay chosen once there is one. */
export const TRQuestionRadioForm = ({ choices = [], selectedChoice, onChange }: TRQuestionRadioFormProps) => (
  <QuestionRadioGroup
    list={ChoiceList}
    options={choices.map(({ label, value }, index) => ({
      value,
      label: speakChoice(label, index),
      drawing: (
        <View style={styles.label}>
          <TRHtmlRenderer html={label} />
        </View>
      ),
      style: CHOICE_STYLE,
      testID: `poll-question-choice-${value}`,
    }))}
    selected={selectedChoice}
    onChange={onChange}
    gap={Metrics.GRIDx3}
    style={styles.form}
    testID="poll-question-choices"
  />
);

const { width, maxWidth } = Metrics.LOGIN_INPUT_WIDTH;

const styles = StyleSheet.create({
  form: { width: Math.min(width, maxWidth), maxWidth: '100%' },
  label: { flex: 1, paddingVertical: inset(Metrics.GRIDx3) },
});
