import { type ReactNode, useEffect, useRef } from 'react';
import { type ScrollView, StyleSheet, View } from 'react-native';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRKeyboardAvoidingScrollView } from '@/components/lists/TRKeyboardAvoidingScrollView/TRKeyboardAvoidingScrollView';
import { t } from '@/i18n/i18n';
import { toCapitals } from '@/i18n/letterCase';
import { device } from '@/platform/device';
import { focus } from '@/platform/focus';
import { defaultColors } from '@/theme/colors';
import { Spacing } from '@/theme/Spacing';

interface MainProps {
  /** The answer has been judged: what has come below the question scrolls into view. */
  correctionMode: boolean;
  /** The kind of question. */
  contentType?: string;
  isLoading?: boolean;
  /** Of what covers the lower part. The end of the question can be scrolled out from under it. */
  feedbackHeight?: number;
  children: ReactNode;
}

/** The frame of a question. */
export function Main({ isLoading = false, ...props }: MainProps) {
  return isLoading ? <TRLoader /> : <Question {...props} />;
}

function Question({ correctionMode, contentType, feedbackHeight = 0, children }: Omit<MainProps, 'isLoading'>) {
  const view = useRef<ScrollView>(null);
  const formerHeight = useRef(0);
  // What was pressed for it has gone.
  const heading = useRef<View>(null);
  useEffect(() => focus.enter(heading), []);

  return (
    <TRKeyboardAvoidingScrollView
      scrollViewProps={{
        ref: (scrollView) => {
          view.current = scrollView;
        },
        onContentSizeChange: (_, height) => {
          // Whoever folds the feedback wants to read what stands there.
          if (correctionMode && height > formerHeight.current) view.current?.scrollToEnd({ animated: true });
          formerHeight.current = height;
        },
      }}
      style={styles.question}
    >
      <View ref={heading} role="heading" style={styles.label}>
        <TRStyledText isDomoscio type="xsBold" color={defaultColors.domoscio.text.disabledGrey}>
          {toCapitals(
            t(
              contentType === 'action'
                ? 'domoscio.learning_session.contents.challenge.label'
                : 'domoscio.learning_session.learning_session.question',
            ),
          )}
        </TRStyledText>
      </View>
      {children}
      {/* Browsers tell nobody of a padding that grows. */}
      <View style={{ height: Spacing.NORMAL_PADDING + feedbackHeight }} />
    </TRKeyboardAvoidingScrollView>
  );
}

const INSET = device.isTablet() ? Spacing.BIGGER_PADDING : Spacing.NORMAL_PADDING;

const styles = StyleSheet.create({
  question: { paddingTop: INSET, paddingHorizontal: INSET },
  label: {
    alignSelf: 'flex-start',
    marginBottom: Spacing.NORMAL_PADDING,
    paddingVertical: 5,
    paddingHorizontal: 13,
    borderRadius: 4,
    backgroundColor: '#EBEBEB',
  },
});
