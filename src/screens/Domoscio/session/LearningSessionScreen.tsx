import { StyleSheet, View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { t } from '@/i18n/i18n';
import { useKeyboard } from '@/platform/keyboard';
import { useBackButton, useUnsavedWork } from '@/screens/Step/useLeaving';
import { defaultColors } from '@/theme/colors';
import type { RouteParams } from '@/utils/navigation/routeParams';
import { useHeader } from '@/utils/navigation/screenOptions';
import { componentByContentType } from '../players/players';
import { ChallengeFeedbackMessage, getChallengeTexts, prepareFeedbackContent } from '../toolkit/feedback';
import { getConcept, getItem, getKind } from '../toolkit/items';
import { Feedback } from './Feedback';
import { Main } from './Main';
import { QuizFooter } from './QuizFooter';
import { QuizHeader } from './QuizHeader';
import { useLearningSession } from './useLearningSession';

/** What still shows of the folded feedback, above the footer. */
const FOLDED_HEIGHT = 35;

/** The route "DomoscioLearningSession": today's questions. */
export function LearningSessionScreen({ route }: { route: { params?: RouteParams['DomoscioLearningSession'] } }) {
  const { closeKeyboard } = useKeyboard();
  const session = useLearningSession(route);
  const { state, content, result, isBusy } = session;
  const { display, isDisplayFeedback, feedbackHeight } = state;
  const qti = content?.qti ?? null;
  const kind = getKind(qti);
  const isAction = kind === 'action';
  useUnsavedWork(state.canSubmit && !state.send, isBusy);
  const goBack = () => void session.leave();
  useBackButton(goBack);
  useHeader({ onBackPress: goBack });
  const isCorrected = Boolean(display.correction || display.history);

  const onSubmit: typeof session.switchDisplay = (wanted) => {
    closeKeyboard();
    return session.switchDisplay(wanted);
  };

  return (
    <View style={styles.page} testID="domoscio-learning-session">
      <QuizHeader
        step={state.activeContentIndex + 1}
        length={state.contents.length}
        conceptName={getConcept(qti)}
        isLoading={!session.canLeave}
        onClose={goBack}
      />
      <View style={styles.content}>
        <Main
          // Each question begins at its top.
          key={state.activeContentIndex}
          correctionMode={isCorrected}
          contentType={kind}
          isLoading={session.isLoading}
          feedbackHeight={isCorrected && isDisplayFeedback ? feedbackHeight : 0}
        >
          {display.error ? (
            <TRStyledText isDomoscio type="m" align="center" role="alert" style={styles.error}>
              {t('domoscio.learning_session.contents.error.display')}
            </TRStyledText>
          ) : (
            componentByContentType(
              state.activeContentIndex,
              // What was sent is shown, whatever was pressed meanwhile.
              { qti, answers: state.send ? result?.answers : undefined },
              display,
              session.storeAnswer,
            )
          )}
        </Main>
        {isCorrected && result && (
          <View
            pointerEvents="box-none"
            style={[styles.feedback, { bottom: isDisplayFeedback ? 0 : FOLDED_HEIGHT - feedbackHeight }]}
            onLayout={({ nativeEvent }) => session.noteFeedbackHeight(nativeEvent.layout.height)}
          >
            <Feedback
              isLSR
              isDisplayFeedback={isDisplayFeedback}
              onClose={() => session.showFeedback(!isDisplayFeedback)}
              score={result.score}
              isAction={isAction}
              content={
                isAction
                  ? ChallengeFeedbackMessage({ assessmentItem: getItem(qti) })
                  : prepareFeedbackContent({ qti }, getChallengeTexts())
              }
            />
          </View>
        )}
      </View>
      <QuizFooter
        onSubmit={onSubmit}
        display={display}
        score={result?.score ?? null}
        contentType={kind}
        canSubmit={state.canSubmit}
        isAction={isAction}
        isRefused={state.isRefused}
        isLoading={isBusy}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: defaultColors.domoscio.surface.white },
  // Keeps the folded feedback behind the footer.
  content: { flex: 1, overflow: 'hidden' },
  feedback: { position: 'absolute', start: 0, end: 0, maxHeight: '100%' },
  error: { marginVertical: 35 },
});
