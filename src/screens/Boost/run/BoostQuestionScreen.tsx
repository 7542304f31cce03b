import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector, useStore } from 'react-redux';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { cardButtonStyles } from '@/components/cards/TRCard/cardButtonStyles';
import { useAppEvent } from '@/components/hooks/useAppEvent';
import { TRKeyboardAvoidingScrollView } from '@/components/lists/TRKeyboardAvoidingScrollView/TRKeyboardAvoidingScrollView';
import { ignoreSecondPress } from '@/components/overlays/Layers/secondPress';
import { TRStatusBarSpacer } from '@/components/pages/TRStatusBarSpacer/TRStatusBarSpacer';
import { QuestionTipDialog } from '@/components/questions/QuestionTipDialog/QuestionTipDialog';
import { t } from '@/i18n/i18n';
import { toCapitals } from '@/i18n/letterCase';
import { finishBoost, updateCurrentQuestionIndex, validateAndStoreBoostAnswer } from '@/modules/boost/actions';
import { AnswerState, FLAGS } from '@/modules/boost/constants';
import {
  currentAnswerSelector,
  currentQuestionIndexSelector,
  currentQuestionSelector,
  totalBoostQuestionsSelector,
} from '@/modules/boost/selectors';
import { useIsConnected } from '@/modules/connection/selectors';
import { useLocalFlag } from '@/modules/flags/selectors';
import type { QuestionRecord } from '@/modules/questions/types';
import { focus } from '@/platform/focus';
import { EVENTS } from '@/services/EventBus';
import type { RootState } from '@/store/current';
import { defaultColors } from '@/theme/colors';
import { Spacing } from '@/theme/Spacing';
import { NavigationService } from '@/utils/navigation/NavigationService';
import type { RouteParams } from '@/utils/navigation/routeParams';
import { TimeHelper } from '@/utils/TimeHelper';
import { RUN_FOOTER_HEIGHT } from '../RunFooter';
import { AnswerSheet, type SubmittedAnswer } from './AnswerSheet';
import { BoostQuestion } from './BoostQuestion';
import { RunHeader } from './RunHeader';
import { SubmitBar } from './SubmitBar';
import { TRConfirmModal } from './TRConfirmModal';
import { useExitGuard } from './useExitGuard';

/** Asks the questions of a run, one after the other. */
export function BoostQuestionScreen({ route }: { route: { key: string; params: RouteParams['BoostQuestion'] } }) {
  const { id: trainingId } = route.params;
  const dispatch = useDispatch();
  const store = useStore<RootState>();
  // By it the platform knows the run, however often it is sent.
  const [startDate] = useState(() => TimeHelper.currentUtcDate());
  const question = useSelector(currentQuestionSelector);
  const index = useSelector(currentQuestionIndexSelector);
  const count = useSelector(totalBoostQuestionsSelector);
  const [answer, setAnswer] = useState<SubmittedAnswer>();
  const [sheetHeight, setSheetHeight] = useState(0);
  const isJudged = answer !== undefined && answer.question === question;

  const [isOver, setOver] = useState(false);
  useAppEvent(EVENTS.FINISH_BOOST, () => setOver(true));
  const isSending = useLocalFlag(FLAGS.FINISHING_LOADING);
  const isConnected = useIsConnected();
  const exit = useExitGuard(route, !isOver);
  const goOn = useEffectEvent(() => {
    if (exit.way) exit.way();
    else NavigationService.replaceRoute(route.key, 'BoostFinish', { trainingId });
  });
  // With this drawing the guard knows that the run is over.
  useEffect(() => {
    if (isOver) goOn();
  }, [isOver]);

  const submit = () => {
    if (!question) return;
    // The sheet's own button comes to this place.
    ignoreSecondPress();
    dispatch(validateAndStoreBoostAnswer(question.questionanswerId));
    const isRight = currentAnswerSelector(store.getState())?.state === AnswerState.Success;
    setAnswer({ question, isRight, isLast: index === count - 1 });
  };
  const showNext = () => {
    // The sheet goes at once, and the question lies beneath it.
    ignoreSecondPress();
    dispatch(updateCurrentQuestionIndex(index + 1));
  };
  const leave = () => {
    exit.leave();
    if (!isSending) dispatch(finishBoost(startDate, trainingId, true));
    // A run that is on its way already goes on without its page. On a line that has gone dead it holds nobody.
    else if (!isConnected) setOver(true);
  };

  return (
    <View style={styles.page} testID="boost_question_container">
      <TRStatusBarSpacer />
      <RunHeader />
      <View style={styles.body}>
        {question && (
          <QuestionPage
            // Each question begins at its top.
            key={question.questionanswerId}
            question={question}
            place={`${toCapitals(t('question', { question: index + 1 }))} / ${count}`}
            coveredHeight={isJudged ? Math.max(sheetHeight - RUN_FOOTER_HEIGHT, 0) : 0}
          />
        )}
      </View>
      <SubmitBar onSubmit={submit} />
      {answer && (
        <AnswerSheet
          answer={answer}
          isOpen={isJudged}
          trainingId={trainingId}
          onNext={showNext}
          onFinish={() => dispatch(finishBoost(startDate, trainingId, false))}
          onHeight={setSheetHeight}
        />
      )}
      <TRConfirmModal
        visible={exit.isAsking}
        isBusy={exit.way !== undefined && isSending}
        isStuck={!isConnected}
        title={t('boost_exit_modal.title')}
        description={t('boost_exit_modal.description')}
        cancelText={t('cancel')}
        confirmText={t('exit')}
        onCancel={exit.stay}
        onConfirm={leave}
        testID="boost_question_back_modal"
      />
      <QuestionTipDialog />
    </View>
  );
}

interface QuestionPageProps {
  question: QuestionRecord;
  /** Among the others. */
  place: string;
  /** By the sheet. The end of the question can be scrolled out from under it. */
  coveredHeight: number;
}

function QuestionPage({ question, place, coveredHeight }: QuestionPageProps) {
  // What was pressed for it has gone.
  const heading = useRef<View>(null);
  useEffect(() => void focus.enter(heading), []);
  return (
    <TRKeyboardAvoidingScrollView
      scrollViewProps={{
        bounces: false,
        contentContainerStyle: [styles.content, { paddingBottom: Spacing.PADDING + coveredHeight }],
      }}
      style={[cardButtonStyles.card, styles.card]}
    >
      <View ref={heading} accessible role="heading" aria-label={place} testID="boost_question_place">
        <TRStyledText type="sBold" align="center" color={defaultColors.grey.medium}>
          {place}
        </TRStyledText>
      </View>
      <BoostQuestion question={question} />
    </TRKeyboardAvoidingScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: defaultColors.foundations.white },
  body: { flex: 1, backgroundColor: defaultColors.foundations.background },
  content: { flexGrow: 1, padding: Spacing.PADDING },
  card: { flexGrow: 1, paddingVertical: Spacing.NORMAL_PADDING },
});
