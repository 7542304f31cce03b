import { StyleSheet, Text } from 'react-native';
import { useFontStyles } from '@/components/basics/TRStyledText/useFontStyles';
import { t } from '@/i18n/i18n';
import { STATE_CORRECTED, STATE_CORRECTION } from '@/modules/questions/constants';
import { getYesNoState, type QuestionCorrectionState } from '@/modules/questions/corrections';
import type { QuestionRecord, QuestionState } from '@/modules/questions/types';
import { device } from '@/platform/device';
import { highContrast } from '@/platform/highContrast';
import type { Orientation } from '@/platform/orientation/ScreenOrientation';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';
import { fontsScales } from '@/theme/typography';
import { inset } from '../inset';
import { QuestionFrame } from '../QuestionFrame/QuestionFrame';
import { QuestionRadioGroup, type RadioOption } from '../QuestionRadioGroup/QuestionRadioGroup';
import { speakMark } from '../spokenMarks';
import type { StoreAnswer } from '../types';

type Value = 'yes' | 'no';

interface TRQuestionsRWrongQuestionProps {
  content: QuestionRecord;
  stepState: QuestionState;
  storeAnswer: StoreAnswer<Value>;
  /** What the learner has chosen so far. */
  answer?: Value | '' | null;
  screenOrientation: Orientation;
  /** Lets the learner change an answer that is stored. */
  isBoost?: boolean;
  testID?: string;
}

interface Look {
  /** Of ring and label. */
  color: string;
  dotColor: string;
  /** Of the whole option. */
  fill?: string;
  borderColor: string;
  isStruckThrough?: boolean;
}

const { contextual, foundations, grey, pills, default: shades } = defaultColors;

const EXPECTED = {
  color: foundations.white,
  fill: contextual.quizGoodAnswer,
  borderColor: contextual.quizGoodAnswer,
};
const NEUTRAL: Look = { color: grey.light, dotColor: grey.light, borderColor: grey.light };

const LOOKS: { [State in QuestionCorrectionState]?: Look } = {
  right: { ...EXPECTED, dotColor: foundations.white },
  correction: { ...EXPECTED, dotColor: contextual.quizGoodAnswer },
  wrong: {
    color: pills.finished,
    dotColor: pills.finished,
    fill: foundations.white,
    borderColor: grey.light,
    isStruckThrough: true,
  },
};

/** A statement that is right or wrong. */
export function TRQuestionsRWrongQuestion({
  content,
  stepState,
  storeAnswer,
  answer,
  screenOrientation,
  isBoost = false,
  testID,
}: TRQuestionsRWrongQuestionProps) {
  const { bold } = useFontStyles();
  const isCorrection = stepState === STATE_CORRECTION;
  const isSent = isCorrection || stepState === STATE_CORRECTED;

  const toOption = (value: Value): RadioOption<string> => {
    const text = t(`step.yesno.${value}`);
    const common = { value, testID: `right-and-wrong-question-${value}-button` };
    const place = [styles.option, isLowered(screenOrientation) && styles.lowered];
    if (!isCorrection) {
      return {
        ...common,
        label: text,
        drawing: (
          <Text allowFontScaling={false} style={styles.label}>
            {text}
          </Text>
        ),
        style: place,
      };
    }

    const state = getYesNoState(value, content, stepState);
    const { color, dotColor, fill, borderColor, isStruckThrough } = LOOKS[state] ?? NEUTRAL;
    return {
      ...common,
      label: speakMark(text, state),
      drawing: (
        <Text
          allowFontScaling={false}
          style={[
            styles.label,
            bold,
            { color },
            isStruckThrough && styles.struckThrough,
            (state === 'right' || state === 'correction') && highContrast.hiddenEdge,
          ]}
        >
          {text}
        </Text>
      ),
      ringColor: color,
      dotColor,
      style: [place, { backgroundColor: fill, borderColor }],
    };
  };

  return (
    <QuestionFrame
      content={content}
      instructions={t('yesno_instructions')}
      stepState={stepState}
      isBoost={isBoost}
      testID={testID}
    >
      <QuestionRadioGroup
        options={[toOption('yes'), toOption('no')]}
        selected={isSent ? content.responseuser : answer}
        onChange={(value) => storeAnswer(content.idStep, content.questionanswerId, value === 'yes' ? 'yes' : 'no')}
        disabled={isCorrection || (isSent && !isBoost)}
        optionRole={isCorrection ? 'radio' : 'checkbox'}
        gap={10}
        style={styles.options}
      />
    </QuestionFrame>
  );
}

const isTablet = device.isTablet();
const isLowered = (orientation: Orientation): boolean => !isTablet && Metrics.isLandscape(orientation);

const TOP = -16;

const styles = StyleSheet.create({
  options: {
    flexGrow: 1,
    flexDirection: 'row',
    justifyContent: 'center',
    alignItems: isTablet ? 'flex-start' : 'center',
    paddingVertical: isTablet ? 48 + Spacing.NORMAL_PADDING : Metrics.GRIDx3,
  },
  option: {
    flexShrink: 1,
    marginHorizontal: Metrics.GRIDx1,
    marginTop: TOP,
    paddingHorizontal: inset(Metrics.GRIDx4),
    borderWidth: 1,
    borderRadius: Metrics.GRIDx8,
    borderColor: grey.light,
  },
  lowered: { marginTop: TOP + 2 * Metrics.GRIDx3 },
  label: {
    flexShrink: 1,
    paddingVertical: inset(Metrics.GRIDx3),
    fontSize: fontsScales.default.fontSize,
    color: shades.blue.secondary900,
  },
  struckThrough: {
    textDecorationLine: 'line-through',
    textDecorationStyle: 'solid',
    textDecorationColor: pills.finished,
  },
});
