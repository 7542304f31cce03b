import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { FormFeedbackTextarea } from '@/components/feedback/FormFeedbackTextarea/FormFeedbackTextarea';
import { TRBottomSheetFeedback } from '@/components/feedback/TRBottomSheetFeedback/TRBottomSheetFeedback';
import type { EmojiOption } from '@/components/feedback/TRTouchableEmojisOptions/emojis';
import { TRTouchableEmojisOptions } from '@/components/feedback/TRTouchableEmojisOptions/TRTouchableEmojisOptions';
import { TRCheckboxWithIconLabel } from '@/components/fields/TRCheckboxWithIconLabel/TRCheckboxWithIconLabel';
import type { SheetHandle } from '@/components/overlays/TRBottomSheetContainer/types';
import { t } from '@/i18n/i18n';
import { updateActionsHistory } from '@/modules/actionHistory/actions';
import {
  ACTION_VIEWED,
  FEEDBACK_TARGETS,
  GENERAL_TARGETS,
  MODEL_FEEDBACK,
  MODEL_GENERAL,
} from '@/modules/actionHistory/constants';
import { actionsHistoryGeneralSelector, isActionsHistoryCheckViewedGenerator } from '@/modules/actionHistory/selectors';
import { useKeyboard } from '@/platform/keyboard';
import { AnalyticsService } from '@/services/AnalyticsService';
import type { EventProperties } from '@/services/analytics/types';
import type { RootState } from '@/store/current';
import { defaultColors } from '@/theme/colors';

interface CatalogQuestionnaireProps {
  show: boolean;
  onClose: () => void;
}

/** Milliseconds, in which the keyboard goes. */
const SHOW_DELAY = 200;
const CROWN = String.fromCodePoint(0x1f451);
const THANKS = 1;

const isViewedSelector = isActionsHistoryCheckViewedGenerator(MODEL_GENERAL);
const canBecomeTesterSelector = (state: RootState): boolean =>
  actionsHistoryGeneralSelector(state) !== undefined &&
  !isViewedSelector(state, `${GENERAL_TARGETS.BETA_TESTER}_${ACTION_VIEWED}`);

/** The learner was told that the answers are anonymous. */
const report = (properties: EventProperties): void =>
  AnalyticsService.logEvent('FeedbackQuestionsCatalog', properties, { isAnonymous: true });

const NO_ANSWER = { ease: undefined, comment: '', isTester: false } as const;

interface Answer {
  /** The key of the chosen option. */
  ease?: string;
  comment: string;
  isTester: boolean;
}

/** Asks how easy it was to find a course. */
export function CatalogQuestionnaire({ show, onClose }: CatalogQuestionnaireProps) {
  const dispatch = useDispatch();
  const canBecomeTester = useSelector(canBecomeTesterSelector);
  const { closeKeyboard } = useKeyboard();
  const sheet = useRef<SheetHandle>(null);
  const [step, setStep] = useState(0);
  const [answer, setAnswer] = useState<Answer>(NO_ANSWER);
  const { ease, comment, isTester } = answer;

  const clearTheWay = useEffectEvent(closeKeyboard);
  useEffect(() => {
    if (!show) return;
    clearTheWay();
    const timer = setTimeout(() => sheet.current?.show(), SHOW_DELAY);
    return () => clearTimeout(timer);
  }, [show]);

  const choose = ({ text }: EmojiOption) => {
    if (text === ease) setAnswer({ ...answer, ease: undefined });
    else setAnswer({ ...(ease ? answer : NO_ANSWER), ease: text });
  };
  const countAsViewed = () =>
    dispatch(updateActionsHistory(FEEDBACK_TARGETS.TARGET_FEEDBACK_CATALOG, ACTION_VIEWED, MODEL_FEEDBACK));
  const submit = () => {
    report({
      how_easy_was_to_find_course: ease ?? null,
      what_could_improve: comment,
      ...(canBecomeTester && { beta_testing: isTester }),
    });
    const { BETA_TESTER } = GENERAL_TARGETS;
    if (canBecomeTester && isTester) {
      dispatch(updateActionsHistory(BETA_TESTER, ACTION_VIEWED, MODEL_GENERAL, BETA_TESTER));
    }
    // Already now: at the thanks somebody may leave the app, and would be asked again.
    countAsViewed();
    setStep(THANKS);
  };
  const close = () => {
    if (step !== THANKS) countAsViewed();
    onClose();
  };

  const renderQuestion = () => (
    <>
      <TRTouchableEmojisOptions title={t('how_easy_was_to_find_course')} currentAnswer={ease} onPress={choose} />
      {ease && (
        <FormFeedbackTextarea
          value={comment}
          onChangeText={(text) => setAnswer({ ...answer, comment: text })}
          testID="catalog-feedback-comment"
        />
      )}
      {ease && canBecomeTester && (
        <TRCheckboxWithIconLabel
          label={`${CROWN} ${t('i_want_to_be_contacted_for_beta_testing')}`}
          selected={isTester}
          onPress={() => setAnswer({ ...answer, isTester: !isTester })}
          color={defaultColors.feedbackPopup.black}
          selectedColor={defaultColors.feedbackPopup.black}
          textColor={defaultColors.feedbackPopup.black}
          fontFamily="inter"
          testID="catalog-feedback-tester"
        />
      )}
    </>
  );
  return (
    <TRBottomSheetFeedback
      ref={sheet}
      step={step}
      stepsLength={THANKS}
      isLastStep={step === THANKS}
      renderCustomContent={step === THANKS ? undefined : renderQuestion}
      nextText={step === THANKS ? undefined : t('submit')}
      canGoNext={ease !== undefined}
      canClose={ease === undefined}
      onNextStep={submit}
      onSubmit={submit}
      onDontSubmit={() => report({ dont_submit: true })}
      onCloseWithoutAnswering={() => report({ closing_without_answering: true })}
      onClose={close}
    />
  );
}
