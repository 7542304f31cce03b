import { StyleSheet, View } from 'react-native';
import { t } from '@/i18n/i18n';
import { defaultColors } from '@/theme/colors';
import { DeviceInsets } from '@/theme/DeviceInsets';
import { Spacing } from '@/theme/Spacing';
import type { ItemDisplay } from '../toolkit/types';
import { QuizButton } from './QuizButton';

interface QuizFooterProps {
  onSubmit: (wanted: 'correction' | 'history' | 'next') => void;
  display: ItemDisplay;
  score: number | null;
  contentType?: string;
  canSubmit: boolean;
  isAction: boolean;
  /** The answer cannot be sent. Without it the learner goes on all the same. */
  isRefused: boolean;
  isLoading: boolean;
}

const { surface } = defaultColors.domoscio;

const getColor = (isAction: boolean, score: number | null): string => {
  if (isAction) return surface.disabledGrey;
  return score === 100 ? surface.success : surface.error;
};

/** Leads on: from the answer to its correction, and to the next question. */
export function QuizFooter({
  onSubmit,
  display: { correction = false, history = false, error = false },
  score,
  contentType,
  canSubmit,
  isAction,
  isRefused,
  isLoading,
}: QuizFooterProps) {
  const isCorrected = correction || history;
  const canGoOn = isCorrected || error;
  return (
    <View style={[styles.bar, isCorrected && { backgroundColor: getColor(isAction, score) }]}>
      {isCorrected && contentType === 'associate' && (
        <QuizButton
          variant="secondary"
          isLoading={isLoading}
          onPress={() => onSubmit(correction ? 'history' : 'correction')}
          testID="domoscio-quiz-display"
        >
          {t(correction ? 'domoscio.learning_session_result.correction' : 'domoscio.learning_session.my_answers')}
        </QuizButton>
      )}
      {isRefused && !canGoOn && (
        <QuizButton
          variant="secondary"
          isLoading={isLoading}
          onPress={() => onSubmit('next')}
          testID="domoscio-quiz-skip"
        >
          {t('domoscio.global.next')}
        </QuizButton>
      )}
      {/* One button, so that the keyboard stays on it. */}
      <QuizButton
        key="forward"
        isLoading={isLoading}
        isDisabled={!canGoOn && !canSubmit}
        onPress={() => onSubmit(canGoOn ? 'next' : 'correction')}
        testID="domoscio-quiz-forward"
      >
        {t(canGoOn ? 'domoscio.global.next' : 'domoscio.global.submit')}
      </QuizButton>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    justifyContent: 'center',
    gap: Spacing.SMALLER_PADDING,
    paddingTop: Spacing.SMALLER_PADDING + 4,
    paddingHorizontal: Spacing.NORMAL_PADDING,
    paddingBottom: DeviceInsets.getBottomSpace(Spacing.SMALLER_PADDING + 4),
  },
});
