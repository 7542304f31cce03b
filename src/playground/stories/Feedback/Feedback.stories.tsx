/*
 * Collects the feedback controls in one story group: multiple choice, emojis, number rating, a
 * text area and a button. The choice and rating controls appear both without and with an answer
 * already given. Most variants take their question from a shared hook, and reported choices go to
 * the console.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { FormFeedbackTextarea } from '@/components/feedback/FormFeedbackTextarea/FormFeedbackTextarea';
import { TRButtonFeedback } from '@/components/feedback/TRButtonFeedback/TRButtonFeedback';
import { TRNumbersRate } from '@/components/feedback/TRNumbersRate/TRNumbersRate';
import { TRTouchableEmojisOptions } from '@/components/feedback/TRTouchableEmojisOptions/TRTouchableEmojisOptions';
import { TRTouchableMultipleOptions } from '@/components/feedback/TRTouchableMultipleOptions/TRTouchableMultipleOptions';
import { CenterView } from '@/playground/CenterView';
import { useKnobs } from '@/playground/knobs';
import type { StoryGroup } from '@/playground/types';

/**
 * Reads styles, which is declared at the end of the module. That works because the component body
 * runs at render time, after the whole module has been evaluated.
 */
const FullWidth = ({ children }: { children: ReactNode }) => <View style={styles.fullWidth}>{children}</View>;

/** Its title can be changed. */
const useQuestion = (initial = 'Question') => useKnobs().text('Question', initial);

const group: StoryGroup = {
  name: 'Feedback',
  decorate: (variant) => <CenterView alignCenter>{variant}</CenterView>,
  variants: [
    {
      name: 'TouchableMultipleOptions without answers',
      // No currentAnswers is passed, so the control starts without a given answer.
      render: () => <TRTouchableMultipleOptions title={useQuestion()} onPress={console.log} />,
    },
    {
      name: 'TouchableMultipleOptions with answers',
      // Two answers are passed at once, as this control takes a list; the emoji control below
      // takes a single string.
      render: () => (
        <TRTouchableMultipleOptions
          title={useQuestion()}
          currentAnswers={['never_use_it', 'mainly_read']}
          onPress={console.log}
        />
      ),
    },
    {
      name: 'TouchableEmojisOptions without answers',
      render: () => (
        <FullWidth>
          <TRTouchableEmojisOptions title={useQuestion()} onPress={console.log} />
        </FullWidth>
      ),
    },
    {
      name: 'TouchableEmojisOptions with answer',
      // The answer is the fixed key 'easy', so the knob changes the question and not the choice.
      render: () => (
        <FullWidth>
          <TRTouchableEmojisOptions title={useQuestion()} currentAnswer="easy" onPress={console.log} />
        </FullWidth>
      ),
    },
    {
      name: 'NumbersRate without answer',
      // Calls useKnobs directly because it needs number knobs as well as text; the number of
      // answers starts at 10.
      render: () => {
        const { text, number } = useKnobs();
        return (
          <TRNumbersRate
            title={text('Question', 'Question')}
            lowerValueText={text('Lower Text', 'Not likely')}
            higherValueText={text('Higher Text', 'Very likely')}
            numOfAnswers={number('Number of Answers', 10)}
          />
        );
      },
    },
    { name: 'NumbersRate with answer', render: () => <TRNumbersRate title={useQuestion()} currentAnswer={7} /> },
    {
      name: 'FormFeedbackTextarea',
      // Passes its own starting text to useQuestion, which otherwise falls back to 'Question'.
      render: () => (
        <FullWidth>
          <FormFeedbackTextarea label={useQuestion('What could be improved?')} />
        </FullWidth>
      ),
    },
    {
      name: 'ButtonFeedback',
      render: () => {
        const { text, boolean } = useKnobs();
        return <TRButtonFeedback text={text('Text', 'on Press')} isDark={boolean('isDark', false)} />;
      },
    },
  ],
};

export default group;

/**
 * Must stay at module level: FullWidth looks it up on each render.
 */
const styles = StyleSheet.create({ fullWidth: { width: '100%' } });
