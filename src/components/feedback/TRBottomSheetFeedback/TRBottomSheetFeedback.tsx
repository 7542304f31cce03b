/*
 * Shows a questionnaire in a bottom sheet with a header, scrolling content and a footer to step
 * through it. The owner keeps the step and the answers; this code only reports presses and draws
 * what the props say. The sheet opens through the ref, and whatever closes it ends in one shared
 * routine that tells the owner first and then hides the sheet. Closing with answers at stake first
 * brings up a dialog, whose outcome decides whether that routine runs. The props are passed on
 * whole to content and footer, which fill in defaults of their own.
 */
import { type ReactNode, type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { FeedbackText } from '@/components/feedback/FeedbackText';
import { TRButtonFeedback } from '@/components/feedback/TRButtonFeedback/TRButtonFeedback';
import { TRBottomSheetContainer } from '@/components/overlays/TRBottomSheetContainer/TRBottomSheetContainer';
import type { SheetHandle } from '@/components/overlays/TRBottomSheetContainer/types';
import { useSheet } from '@/components/overlays/TRBottomSheetContainer/useSheet';
import { t } from '@/i18n/i18n';
import { useKeyboard } from '@/platform/keyboard';
import { useIsLandscape } from '@/platform/orientation/useScreenOrientation';
import { EVENTS, EventBus } from '@/services/EventBus';
import { defaultColors } from '@/theme/colors';
import { DeviceInsets } from '@/theme/DeviceInsets';
import { Spacing } from '@/theme/Spacing';
import { doNothing } from '@/utils/doNothing';
import { LeaveDialog } from './LeaveDialog';
import { StepDots } from './StepDots';
import type { FeedbackFrameProps } from './types';

interface TRBottomSheetFeedbackProps extends FeedbackFrameProps {
  /**
   * Gives the owner `show` and `hide`. This `hide` takes the same way out as the close button, so
   * `onClose` is called for it too.
   */
  ref?: Ref<SheetHandle>;
}

/** Moves the sheet. Its owner hears of the end before the sheet is taken away. */
function useFeedbackSheet(ref: Ref<SheetHandle> | undefined, onClose: NonNullable<FeedbackFrameProps['onClose']>) {
  // The sheet waits for `show`. Both callbacks are empty because `leave` reports the end itself.
  const { state, show, hide, close, get } = useSheet(undefined, {
    opensAtOnce: false,
    onChangeVisible: doNothing,
    onClosing: doNothing,
  });
  // A ref and not state: a second press before the next render must already see it.
  const isLeaving = useRef(false);
  // The order matters: start closing, wait for the owner, announce the end, then hide. Two quick
  // presses call `onClose` once, as the second finds `isLeaving` set. A sheet that is already
  // hidden calls nothing.
  const leave = async () => {
    if (isLeaving.current || get() === 'hidden') return;
    isLeaving.current = true;
    close();
    await onClose();
    EventBus.emit(EVENTS.ON_HIDE_BOTTOM_SHEET_ACTIONS);
    hide();
    isLeaving.current = false;
  };
  // Has no dependency list, so the handle is renewed with each render and `hide` reaches the
  // current `onClose`.
  useImperativeHandle(ref, () => ({ show, hide: () => void leave() }));
  return { state, leave };
}

/** The frame of every questionnaire: one step at a time, and thanks at the end. Its owner moves on from step to step. */
export function TRBottomSheetFeedback({ ref, onClose = doNothing, ...frame }: TRBottomSheetFeedbackProps) {
  // `isLastStep` has to stand before `title`, whose default reads it; defaults are worked out from
  // top to bottom. `frame` itself stays without these defaults.
  const {
    step = 0,
    isLastStep = false,
    title = t(isLastStep ? 'thank_you' : 'give_your_option'),
    canClose = true,
    onCloseWithoutAnswering = doNothing,
    onDontSubmit = doNothing,
    onSubmit = doNothing,
  } = frame;
  const { closeKeyboard } = useKeyboard();
  const insets = useSafeAreaInsets();
  const isLandscape = useIsLandscape();
  // Landscape keeps the content clear of the sides of the device. Header, content and footer share
  // this margin and so stay in line.
  const sides = { marginHorizontal: isLandscape ? DeviceInsets.getHorizontalSpace() : 0 };
  const { state, leave } = useFeedbackSheet(ref, onClose);
  // Lives on while the sheet is hidden, because this component stays mounted. That is why `forget`
  // and `submit` reset it; otherwise the dialog would be back at the next opening.
  const [isAsking, setAsking] = useState(false);

  // Must stay below the hooks, which have to run in the same order on every render, hidden or not.
  if (state === 'hidden') return null;

  // Also serves the back button. After the thanks it leaves at once. With `canClose` false it only
  // opens the dialog, and the sheet stays. Otherwise the owner hears `onCloseWithoutAnswering` and
  // then, through `leave`, `onClose`.
  const pressClose = async () => {
    if (isLastStep) return leave();
    closeKeyboard();
    if (!canClose) return setAsking(true);
    await onCloseWithoutAnswering();
    await leave();
  };
  // The dialog stays up until the owner has finished forgetting; only then does the sheet leave.
  const forget = async () => {
    await onDontSubmit();
    setAsking(false);
    await leave();
  };
  // Does not call `leave`: the dialog goes, the sheet stays open, and the owner decides what it
  // shows next, such as the thanks.
  const submit = async () => {
    await onSubmit();
    setAsking(false);
  };
  return (
    <>
      <TRBottomSheetContainer
        inFront
        label={title}
        isOpen={state === 'open'}
        onClose={doNothing}
        onBack={() => void pressClose()}
        enableBackDropClose={false}
        keyboardBehavior="extend"
        keyboardBlurBehavior="restore"
        renderHandleComponent={() => (
          <View style={styles.header}>
            <View style={[styles.headerRow, sides]}>
              <FeedbackText type="xxlBold" role="heading" numberOfLines={2} style={styles.title}>
                {title}
              </FeedbackText>
              <TRTouchableOpacity
                role="button"
                aria-label={t('close')}
                onPress={() => void pressClose()}
                testID="feedback-close"
              >
                <TRIcon name="fa-solid fa-xmark-large" size={20} color={feedbackPopup.black} />
              </TRTouchableOpacity>
            </View>
          </View>
        )}
        renderFooter={() => (
          <View style={[styles.footer, sides, { paddingBottom: Spacing.NORMAL_PADDING + insets.bottom }]}>
            <Footer {...frame} onLeave={() => void leave()} />
          </View>
        )}
      >
        <Content {...frame} step={step} isLastStep={isLastStep} sides={sides} />
      </TRBottomSheetContainer>
      <LeaveDialog
        show={isAsking}
        onCancel={() => setAsking(false)}
        onDontSubmit={() => void forget()}
        onSubmit={() => void submit()}
      />
    </>
  );
}

/**
 * `step` and `isLastStep` are required here. The parent passes them after spreading `frame`, so
 * its defaults win over missing values.
 */
interface ContentProps extends Pick<FeedbackFrameProps, 'isLoading' | 'renderCustomContent'> {
  step: number;
  isLastStep: boolean;
  sides: { marginHorizontal: number };
}

function Content({ step, isLastStep, isLoading = false, renderCustomContent, sides }: ContentProps) {
  const scrollView = useRef<ScrollView>(null);
  // The scroll view stays mounted from one step to the next and would keep its old position, so a
  // new step is scrolled to its top. While loading there is no scroll view, and the call is
  // skipped.
  useEffect(() => {
    if (!isLastStep && step >= 0) scrollView.current?.scrollTo({ y: 0, animated: true });
  }, [step, isLastStep]);

  // The thanks are drawn only in this branch, so on the last step the owner leaves out
  // `renderCustomContent`, or its content is shown instead. With neither content nor loading
  // before the end, the box is empty.
  if (isLoading || !renderCustomContent) {
    return (
      <View style={[styles.content, sides]} testID="bottom_sheet_feedback_container">
        {isLastStep && <Thanks />}
        {!isLastStep && isLoading && (
          <View style={styles.loader}>
            <TRLoader />
          </View>
        )}
      </View>
    );
  }
  return (
    <ScrollView
      ref={scrollView}
      bounces={false}
      contentContainerStyle={[styles.content, sides]}
      keyboardShouldPersistTaps="handled"
      showsVerticalScrollIndicator={false}
      testID="bottom_sheet_feedback_container"
    >
      {step === 0 && <AnonymityNote />}
      {renderCustomContent()}
    </ScrollView>
  );
}

/**
 * Drawn above the questions of step 0 only.
 */
const AnonymityNote = () => (
  <View style={styles.note}>
    <TRIcon name="fa-solid fa-circle-info" size={14} color={feedbackPopup.grey} />
    <FeedbackText type="s" color={feedbackPopup.grey} style={styles.noteText}>
      {t('your_answers_are_anonymous')}
    </FeedbackText>
  </View>
);

/**
 * Lies above 0xffff, so `fromCharCode` would cut it off; `fromCodePoint` builds the pair of code
 * units.
 */
const HANDSHAKE = String.fromCodePoint(0x1f91d);

/**
 * The picture is hidden from screen readers, which read the two texts alone.
 */
const Thanks = () => (
  <View style={styles.thanks}>
    <FeedbackText aria-hidden style={styles.handshake}>
      {HANDSHAKE}
    </FeedbackText>
    <FeedbackText type="mBold" align="center">
      {t('thanks_for_sharing_feedback')}
    </FeedbackText>
    <FeedbackText type="m" align="center">
      {t('feedback_improve')}
    </FeedbackText>
  </View>
);

/**
 * Gets the owner's props as they came, hence its own defaults, `step` among them. Texts use `||`,
 * so an empty `nextText` also falls back to the translation.
 */
function Footer({
  step = 0,
  stepsLength = 0,
  isLastStep = false,
  nextText,
  backText = t('previous'),
  canGoNext = true,
  canGoBack = true,
  onNextStep = doNothing,
  onPreviousStep = doNothing,
  onLeave,
}: FeedbackFrameProps & { onLeave: () => void }): ReactNode {
  // One wide button is left, and it leaves the sheet directly. `onNextStep` is not called for it.
  if (isLastStep) {
    return (
      <View style={styles.wideButton}>
        <TRButtonFeedback text={nextText || t('close')} onPress={onLeave} testID="feedback-end" />
      </View>
    );
  }
  // Step 0 has no way back, so its button is missing and the dots take the room. Two questions
  // give three marks: at `step` 1 the first two are filled and the third still stands for the
  // thanks.
  return (
    <>
      {step > 0 && (
        <TRButtonFeedback
          text={backText}
          canPress={canGoBack}
          onPress={() => void onPreviousStep()}
          testID="feedback-previous"
        />
      )}
      <StepDots step={step} count={stepsLength + 1} />
      <TRButtonFeedback
        text={nextText || t('next')}
        isDark
        canPress={canGoNext}
        onPress={() => void onNextStep()}
        testID="feedback-next"
      />
    </>
  );
}

/**
 * Stands below the components that use it, which works because they read it only when they are
 * drawn, after the module has run.
 */
const { feedbackPopup, foundations } = defaultColors;

const styles = StyleSheet.create({
  header: {
    height: 90,
    justifyContent: 'center',
    backgroundColor: feedbackPopup.background,
    borderTopStartRadius: 20,
    borderTopEndRadius: 20,
  },
  headerRow: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: Spacing.NORMAL_PADDING,
    paddingHorizontal: Spacing.NORMAL_PADDING,
  },
  title: { flexShrink: 1 },
  content: { gap: Spacing.VERTICAL_PADDING, padding: Spacing.NORMAL_PADDING },
  loader: { height: 120, justifyContent: 'center' },
  note: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Spacing.SMALLER_PADDING,
    padding: Spacing.SPACING_TEXT_ICON,
    borderWidth: 1,
    borderColor: feedbackPopup.grey,
  },
  noteText: { flexShrink: 1 },
  thanks: { alignItems: 'center', gap: Spacing.NORMAL_PADDING },
  handshake: { fontSize: 48, lineHeight: 60 },
  footer: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Spacing.SPACING_TEXT_ICON,
    padding: Spacing.NORMAL_PADDING,
    backgroundColor: foundations.white,
  },
  wideButton: { flex: 1 },
});
