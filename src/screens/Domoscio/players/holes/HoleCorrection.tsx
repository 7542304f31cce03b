import { StyleSheet, View } from 'react-native';
import { useScreenDimensions } from '@/components/hooks/useScreenDimensions';
import { speakMark } from '@/components/questions/spokenMarks';
import { highContrast } from '@/platform/highContrast';
import { defaultColors } from '@/theme/colors';
import { HtmlToNativeViews } from '../../content/HtmlToNativeViews';
import { speakContent } from '../../content/speakContent';

interface HoleCorrectionProps {
  isCorrect: boolean;
  /** The learner's answer, as HTML. */
  value: string;
  /** The expected one, or all that are accepted. */
  correction: string | readonly string[];
}

const { borders, status, surface } = defaultColors.domoscio;

const ANSWER = { fontSize: 16, fontWeight: '500', color: '#103F4B' } as const;
const STYLES = { p: ANSWER };
const WRONG_STYLES = {
  p: { ...ANSWER, color: status.error, textDecorationLine: 'line-through', textDecorationColor: status.error },
} as const;

/** What a hole holds after the question was sent. */
export function HoleCorrection({ isCorrect, value, correction }: HoleCorrectionProps) {
  const { screenWidth } = useScreenDimensions();
  const expected = [correction].flat().join(' / ');
  const maxWidth = screenWidth - 10;
  if (isCorrect) {
    return (
      <View style={[styles.frame, styles.right, { maxWidth }]}>
        <View accessible role="img" aria-label={speakMark(speakContent(value), 'right')} style={styles.answer}>
          <HtmlToNativeViews html={value} encapsulate tagsStyles={STYLES} />
        </View>
      </View>
    );
  }
  return (
    <View style={[styles.frame, styles.wrong, { maxWidth }]}>
      {value !== '' && (
        <View accessible role="img" aria-label={speakMark(speakContent(value), 'wrong')} style={styles.struck}>
          <HtmlToNativeViews html={value} encapsulate status="danger" tagsStyles={WRONG_STYLES} />
        </View>
      )}
      {expected !== '' && (
        <View accessible role="img" aria-label={speakMark(speakContent(expected), 'correction')} style={styles.answer}>
          <HtmlToNativeViews html={expected} encapsulate tagsStyles={STYLES} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    flexShrink: 1,
    columnGap: 5,
    paddingHorizontal: 10,
    paddingVertical: 5,
    borderWidth: 1,
    borderRadius: 4,
  },
  right: { borderColor: borders.success, backgroundColor: surface.success },
  wrong: { borderColor: borders.error, backgroundColor: surface.error },
  struck: { maxWidth: 110 },
  answer: { ...highContrast.hiddenEdge, maxWidth: '100%' },
});
