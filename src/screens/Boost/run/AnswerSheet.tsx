import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRButton } from '@/components/buttons/TRButton/TRButton';
import { useScreenDimensions } from '@/components/hooks/useScreenDimensions';
import type { SheetHandle } from '@/components/overlays/TRBottomSheetContainer/types';
import { TRHtmlRenderer } from '@/components/richText/html/TRHtmlRenderer';
import { t } from '@/i18n/i18n';
import { toCapitals } from '@/i18n/letterCase';
import { fetchMoreQuestionsBoost } from '@/modules/boost/actions';
import { DEFAULT_MINUTES_TO_EXTEND_BOOST, FLAGS } from '@/modules/boost/constants';
import { hasMoreQuestionsToBoostSelector } from '@/modules/boost/selectors';
import { useLocalFlag } from '@/modules/flags/selectors';
import type { QuestionRecord } from '@/modules/questions/types';
import { device } from '@/platform/device';
import { defaultColors } from '@/theme/colors';
import { Spacing } from '@/theme/Spacing';
import { RunFooter } from '../RunFooter';
import { shortenExplanation } from './shortExplanation';
import { TRBottomSheetDynamicHeight } from './TRBottomSheetDynamicHeight';

/** An answer that was submitted. */
export interface SubmittedAnswer {
  question: QuestionRecord;
  isRight: boolean;
  /** There is no further question, unless more are fetched. */
  isLast: boolean;
}

interface AnswerSheetProps {
  /** What the sheet tells of. It stays while the sheet goes. */
  answer: SubmittedAnswer;
  isOpen: boolean;
  onNext: () => void;
  onFinish: () => void;
  /** Hears how much of the page it covers. */
  onHeight: (height: number) => void;
  trainingId: number;
}

const isTablet = device.isTablet();
const { contextual, foundations, grey, default: shades } = defaultColors;
const { secondary900 } = shades.blue;

/** Tells whether an answer was right, and why. From here the learner goes on. */
export function AnswerSheet({ answer, isOpen, trainingId, onNext, onFinish, onHeight }: AnswerSheetProps) {
  const { question, isRight, isLast } = answer;
  const sheet = useRef<SheetHandle>(null);
  useEffect(() => (isOpen ? sheet.current?.show() : sheet.current?.hide()), [isOpen]);

  // Each verdict arrives with the beginning of its explanation.
  const [expanded, setExpanded] = useState<SubmittedAnswer>();
  const isExpanded = expanded === answer;
  const { screenWidth } = useScreenDimensions();
  const explanation = question.explication === 'null' ? '' : (question.explication ?? '');
  const { text, isClipped } = shortenExplanation(explanation, screenWidth);

  const verdict = t(isRight ? 'good_answer' : 'wrong_answer');
  const color = isRight ? contextual.quizGoodAnswer : contextual.quizBadAnswer;
  return (
    <TRBottomSheetDynamicHeight
      ref={sheet}
      label={verdict}
      headerTitleComponent={
        <View style={styles.verdict}>
          <View style={[styles.badge, { backgroundColor: color }]}>
            <TRIcon
              name={isRight ? 'fa-solid fa-check' : 'fa-solid fa-xmark-large'}
              size={12.5}
              color={foundations.white}
            />
          </View>
          <TRStyledText type="title3" role="heading" color={color} style={styles.title}>
            {verdict}
          </TRStyledText>
        </View>
      }
      showExpand={explanation !== '' && isClipped}
      isExpanded={isExpanded}
      onExpand={() => setExpanded(isExpanded ? undefined : answer)}
      onHeight={onHeight}
      renderFooter={() => (
        <RunFooter>
          <MainButton isLast={isLast} onNext={onNext} onFinish={onFinish} />
          {isLast && <ContinueButton trainingId={trainingId} />}
        </RunFooter>
      )}
    >
      {explanation !== '' && (
        <View style={styles.explanation}>
          <TRStyledText type="semiBold" color={grey.medium}>
            {toCapitals(t('explanation'))}
          </TRStyledText>
          <TRHtmlRenderer html={isExpanded ? explanation : text} mediaMaxWidth={screenWidth - 2 * SIDE} />
        </View>
      )}
    </TRBottomSheetDynamicHeight>
  );
}

function MainButton({ isLast, onNext, onFinish }: Pick<AnswerSheetProps, 'onNext' | 'onFinish'> & { isLast: boolean }) {
  const isSending = useLocalFlag(FLAGS.FINISHING_LOADING);
  const isExtending = useLocalFlag(FLAGS.MORE_QUESTIONS_LOADING);
  return (
    <TRButton
      text={t(isLast ? 'finish_boost' : 'next_question')}
      iconName={isLast ? 'fa-solid fa-flag-checkered' : undefined}
      color={secondary900}
      isLoading={isLast && isSending}
      disabled={isExtending}
      onPress={isLast ? onFinish : onNext}
      testID={`boost_question_${isLast ? 'finish' : 'next_question'}_button`}
    />
  );
}

/** Only while the platform has more questions. */
function ContinueButton({ trainingId }: { trainingId: number }) {
  const dispatch = useDispatch();
  const hasMore = useSelector(hasMoreQuestionsToBoostSelector);
  const isSending = useLocalFlag(FLAGS.FINISHING_LOADING);
  const isExtending = useLocalFlag(FLAGS.MORE_QUESTIONS_LOADING);
  if (!hasMore) return null;
  return (
    <TRButton
      type="wire"
      text={t('continue_plus_x_minutes', { minutes: DEFAULT_MINUTES_TO_EXTEND_BOOST })}
      iconName="fa-solid fa-bolt"
      color={secondary900}
      styleButtonContainer={styles.wire}
      isLoading={isExtending}
      disabled={isSending}
      onPress={() => dispatch(fetchMoreQuestionsBoost(trainingId))}
      testID="boost_question_continue_button"
    />
  );
}

const SIDE = isTablet ? 72 : 24;

const styles = StyleSheet.create({
  verdict: { flexDirection: 'row', alignItems: 'center', gap: Spacing.SMALLER_PADDING },
  badge: { alignItems: 'center', justifyContent: 'center', width: 20, height: 20, borderRadius: 10 },
  title: { flexShrink: 1, lineHeight: 24 },
  explanation: { gap: Spacing.SMALLER_PADDING, paddingHorizontal: SIDE, paddingBottom: Spacing.NORMAL_PADDING },
  wire: { borderColor: secondary900 },
});
