import { StyleSheet, View } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { TRScrollView } from '@/components/lists/TRScrollView/TRScrollView';
import { t } from '@/i18n/i18n';
import { focus } from '@/platform/focus';
import { defaultColors } from '@/theme/colors';
import { Spacing } from '@/theme/Spacing';
import { doNothing } from '@/utils/doNothing';
import { HtmlToNativeViews } from '../content/HtmlToNativeViews';
import { loadFeedbackContent } from '../toolkit/feedback';

interface FeedbackProps {
  /** The question, or ready HTML. */
  content: Parameters<typeof loadFeedbackContent>[0] | string;
  score: number | null;
  onClose?: () => void;
  /** Unfolded. */
  isDisplayFeedback?: boolean;
  /** In the session, where it can be folded. */
  isLSR?: boolean;
  isAction?: boolean;
  /** Of what the learner tells of an earlier challenge. */
  isActionPerform?: boolean;
}

const { surface, borders, status, text } = defaultColors.domoscio;

const LOOKS = {
  action: { background: surface.disabledGrey, border: surface.disabledGrey, title: '#103F4B' },
  right: { background: surface.success, border: borders.success, title: status.success },
  wrong: { background: surface.error, border: borders.error, title: status.error },
};

const TITLES = {
  question: 'domoscio.learning_session.contents.feedback_title.question',
  action: 'domoscio.learning_session.contents.feedback_title.action',
  followUp: 'domoscio.learning_session.contents.feedback_title.action_validation',
} as const;

const BODY = { margin: 0, color: text.darkBlue, fontSize: 16, fontWeight: '300', textAlign: 'center' } as const;
const BODY_STYLES = { p: BODY, pre: BODY };

/** What the learner hears after an answer. */
export function Feedback({
  content,
  score,
  onClose = doNothing,
  isDisplayFeedback = true,
  isLSR = false,
  isAction = false,
  isActionPerform = false,
}: FeedbackProps) {
  const look = LOOKS[isAction ? 'action' : score === 100 ? 'right' : 'wrong'];
  const title = t(TITLES[isActionPerform ? 'followUp' : isAction ? 'action' : 'question'], { count: score ?? 0 });
  const html = typeof content === 'string' ? content : loadFeedbackContent(content, score);
  const isFolded = isLSR && !isDisplayFeedback;
  return (
    <View style={[styles.panel, { backgroundColor: look.background, borderColor: look.border }]}>
      <View role="alert">
        <TRStyledText isDomoscio type="bold" align="center" color={look.title} style={styles.title}>
          {title}
        </TRStyledText>
        {html !== false && (
          <TRScrollView {...(isFolded && focus.coveredProps)} style={styles.body}>
            <HtmlToNativeViews html={html} textAlign="center" tagsStyles={BODY_STYLES} />
          </TRScrollView>
        )}
      </View>
      {isLSR && (
        <TRTouchableOpacity
          role="button"
          aria-label={title}
          aria-expanded={!isFolded}
          onPress={onClose}
          style={[styles.fold, { backgroundColor: look.background, borderColor: look.border }]}
          testID="domoscio-feedback-fold"
        >
          <TRIcon
            name={isFolded ? 'fa-solid fa-chevron-up' : 'fa-solid fa-chevron-down'}
            size={18}
            color={look.title}
          />
        </TRTouchableOpacity>
      )}
    </View>
  );
}

const FOLD_SIZE = 30;
const FOLD_RISE = 14;

const styles = StyleSheet.create({
  // Folded, the title is all that shows.
  panel: { flexShrink: 1, padding: Spacing.NORMAL_PADDING, paddingTop: 8, borderTopWidth: 6 },
  title: { marginBottom: 10 },
  body: { flexGrow: 0, maxHeight: 200 },
  fold: {
    position: 'absolute',
    top: -FOLD_RISE - 6,
    end: 10,
    alignItems: 'center',
    justifyContent: 'center',
    width: FOLD_SIZE,
    height: FOLD_SIZE,
    borderWidth: 2,
    borderRadius: FOLD_SIZE / 2,
  },
});
