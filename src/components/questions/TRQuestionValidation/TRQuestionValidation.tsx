import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRButton } from '@/components/buttons/TRButton/TRButton';
import { useIsInSight } from '@/components/hooks/useIsInSight';
import { TRScrollView } from '@/components/lists/TRScrollView/TRScrollView';
import { TRHeading } from '@/components/pages/TRHeading/TRHeading';
import { TRTimerCountdownHeader } from '@/components/status/TRTimerCountdown/TRTimerCountdownHeader';
import { t } from '@/i18n/i18n';
import flag from '@/images/illu/flag.png';
import { device } from '@/platform/device';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';

export interface TRQuestionValidationProps {
  nbAnswered: number;
  nbQuestions: number;
  /** While the answers are sent. */
  isLoading: boolean;
  onPress: () => void;
  /** Whether the learner has to spend some time with the questions, and whether that is still running. */
  hasTimeToSpend?: boolean;
  showTimerSpend?: boolean;
  /** Seconds. */
  remainingTime?: number;
}

const isTablet = device.isTablet();

/** The card behind the questions, on which the answers are sent. */
export function TRQuestionValidation({
  nbAnswered,
  nbQuestions,
  isLoading,
  onPress,
  hasTimeToSpend = false,
  showTimerSpend = false,
  remainingTime = 0,
}: TRQuestionValidationProps) {
  const [isHeldBack, setHeldBack] = useState(hasTimeToSpend && remainingTime > 0);
  const [time, setTime] = useState('');
  const isInSight = useIsInSight();
  const waiting = t('min_time_to_spend_information_for_quiz');
  const count = { currentAnswerNb: nbAnswered, nbSteps: nbQuestions };
  return (
    <TRScrollView contentContainerStyle={styles.content}>
      <TRHeading
        image={flag}
        title={t('validate_answers')}
        subtitle={t(isTablet ? 'you_answered_questions_out_of' : 'answered_questions', count)}
      />
      {isTablet && (
        <TRStyledText align="center" color={defaultColors.grey.medium}>
          {t('are_you_sure_you_want_to_send_your_answers')}
        </TRStyledText>
      )}
      {showTimerSpend && (
        // The button is spoken without what stands in it.
        <TRStyledText role="timer" aria-label={`${waiting} ${time}`} align="center">
          {waiting}
        </TRStyledText>
      )}
      <TRButton
        text={t('send')}
        disabled={isHeldBack}
        isLoading={isLoading}
        onPress={onPress}
        style={isTablet && styles.button}
        testID="question-validation-send-button"
      >
        {showTimerSpend && (
          <TRTimerCountdownHeader
            seconds={remainingTime}
            onCurrentTimer={setTime}
            onTimeElapsed={() => setHeldBack(false)}
            shouldPauseTimer={!isInSight}
            textStyle={styles.time}
            textType="bold"
          />
        )}
      </TRButton>
    </TRScrollView>
  );
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, justifyContent: 'center', gap: Metrics.GRIDx4, padding: Metrics.GRIDx4 },
  button: { alignSelf: 'center', width: 264 },
  time: { color: defaultColors.foundations.white },
});
