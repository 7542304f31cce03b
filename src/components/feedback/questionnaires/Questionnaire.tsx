/*
 * Walks a learner through the pages of one questionnaire in a bottom sheet and logs the answers as
 * one event. The step counts the pages from 0, and the number after the last page stands for a
 * closing page that has no entry in the list. Presses go from a page through answerQuestion into
 * the form state, and that state decides which buttons of the sheet can be used. Submitting
 * reports the form, passes on the wish to test and moves to the closing page.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { FormFeedbackTextarea } from '@/components/feedback/FormFeedbackTextarea/FormFeedbackTextarea';
import { TRBottomSheetFeedback } from '@/components/feedback/TRBottomSheetFeedback/TRBottomSheetFeedback';
import { TRCheckboxWithIconLabel } from '@/components/fields/TRCheckboxWithIconLabel/TRCheckboxWithIconLabel';
import { ignoreSecondPress } from '@/components/overlays/Layers/secondPress';
import type { SheetHandle } from '@/components/overlays/TRBottomSheetContainer/types';
import { t } from '@/i18n/i18n';
import { useKeyboard } from '@/platform/keyboard';
import { AnalyticsService } from '@/services/AnalyticsService';
import type { EventProperties } from '@/services/analytics/types';
import { defaultColors } from '@/theme/colors';
import { answerQuestion, createForm, isAnswered, toReport } from './form';
import type { FeedbackForm, QuestionnaireContent, QuestionnaireProps } from './types';

/** Milliseconds, in which the keyboard goes. */
const SHOW_DELAY = 200;
const CROWN = String.fromCodePoint(0x1f451);
const { black } = defaultColors.feedbackPopup;

/**
 * The effect depends on show alone: the effect event calls the latest closeKeyboard without
 * starting the effect anew when that function changes. If show turns false or the component
 * unmounts within the delay, the cleanup stops the timer and the sheet is not shown.
 */
function useOpeningSheet(show: boolean) {
  const sheet = useRef<SheetHandle>(null);
  const { closeKeyboard } = useKeyboard();
  const clearTheWay = useEffectEvent(closeKeyboard);
  useEffect(() => {
    if (!show) return;
    clearTheWay();
    const timer = setTimeout(() => sheet.current?.show(), SHOW_DELAY);
    return () => clearTimeout(timer);
  }, [show]);
  return sheet;
}

/** Asks one question after the other, and reports the answers. Closing forgets nothing: it may be opened once more. */
export function Questionnaire({
  content: { event, pages, clearsComment },
  show = false,
  onClose,
  showBetaTester = false,
  updateBetaTesterAction,
}: QuestionnaireProps & { content: QuestionnaireContent }) {
  const sheet = useOpeningSheet(show);
  const [step, setStep] = useState(0);
  const [form, setForm] = useState(() => createForm(pages));
  // A ref, because it must count at once: two presses before the next render would both read the
  // old value of a state. Nothing resets it, so a mounted questionnaire submits at most once.
  const isSubmitted = useRef(false);

  // With two pages, steps 0 and 1 ask and step 2 is the closing page, where page and question are
  // undefined and isReady is therefore false.
  const thanks = pages.length;
  const isLastPage = step === thanks - 1;
  const page = pages[step];
  const question = form.questions[step];
  const isReady = question !== undefined && isAnswered(question);

  /** The learner was told that the answers are anonymous. */
  const report = (properties: EventProperties) => AnalyticsService.logEvent(event, properties, { isAnonymous: true });
  const goTo = (next: number) => {
    ignoreSecondPress();
    setStep(next);
  };
  // Called by the next button of the last page and by the sheet's own onSubmit, so the flag is set
  // before anything is reported.
  const submit = () => {
    if (isSubmitted.current) return;
    isSubmitted.current = true;
    report(toReport(form, showBetaTester));
    if (showBetaTester && form.isTester) updateBetaTesterAction();
    goTo(thanks);
  };

  // The press is applied to the former form, not to the drawn one, so that quick presses build on
  // each other. The additions go away again when the last answer is taken back.
  const renderPage = () => (
    <>
      {page?.render(form, question?.answer ?? null, (pressed) =>
        setForm((former) => answerQuestion(former, step, pressed, clearsComment)),
      )}
      {isLastPage && isReady && <Additions form={form} onChange={setForm} showBetaTester={showBetaTester} />}
    </>
  );
  return (
    <TRBottomSheetFeedback
      ref={sheet}
      step={step}
      stepsLength={thanks}
      isLastStep={step === thanks}
      renderCustomContent={page && renderPage}
      nextText={isLastPage ? t('submit') : undefined}
      canGoNext={isReady}
      canClose={!form.questions.some(isAnswered)}
      onNextStep={isLastPage ? submit : () => goTo(step + 1)}
      onPreviousStep={() => goTo(Math.max(step - 1, 0))}
      onSubmit={submit}
      onDontSubmit={() => report({ dont_submit: true })}
      onCloseWithoutAnswering={() => report({ closing_without_answering: true })}
      onClose={onClose}
    />
  );
}

interface AdditionsProps {
  form: FeedbackForm;
  /**
   * Takes a function from the former form to the next. setForm fits as it is, and typing a comment
   * cannot bring back older answers.
   */
  onChange: (change: (form: FeedbackForm) => FeedbackForm) => void;
  showBetaTester: boolean;
}

/** What can be said beside the answers. */
const Additions = ({ form: { comment, isTester }, onChange, showBetaTester }: AdditionsProps) => (
  <>
    <FormFeedbackTextarea
      value={comment}
      onChangeText={(text) => onChange((form) => ({ ...form, comment: text }))}
      testID="feedback-comment"
    />
    {showBetaTester && (
      <TRCheckboxWithIconLabel
        label={`${CROWN} ${t('i_want_to_be_contacted_for_beta_testing')}`}
        selected={isTester}
        onPress={() => onChange((form) => ({ ...form, isTester: !form.isTester }))}
        color={black}
        selectedColor={black}
        textColor={black}
        fontFamily="inter"
        testID="feedback-tester"
      />
    )}
  </>
);
