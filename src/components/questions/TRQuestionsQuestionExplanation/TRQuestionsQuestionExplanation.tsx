import { StyleSheet, View } from 'react-native';
import { TRHtmlRenderer } from '@/components/richText/html/TRHtmlRenderer';
import type { Orientation } from '@/platform/orientation/ScreenOrientation';
import { Metrics } from '@/theme/Metrics';

interface TRQuestionsQuestionExplanationProps {
  /** HTML. */
  explanation?: string | null;
  screenOrientation: Orientation;
}

/** Why the expected answer is the right one, if the trainer says so. */
export const TRQuestionsQuestionExplanation = ({
  explanation,
  screenOrientation,
}: TRQuestionsQuestionExplanationProps) =>
  explanation ? (
    <View style={styles.explanation}>
      <TRHtmlRenderer
        html={explanation}
        mediaMaxWidth={Metrics.getMediaMaxWidth(screenOrientation, true)}
        shouldNavigateToImageOnPress
      />
    </View>
  ) : null;

const styles = StyleSheet.create({ explanation: { alignSelf: 'stretch' } });
