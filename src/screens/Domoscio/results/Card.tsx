import { StyleSheet, View } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { speakMark } from '@/components/questions/spokenMarks';
import { defaultColors } from '@/theme/colors';
import { HtmlToNativeViews } from '../content/HtmlToNativeViews';
import { speakContent } from '../content/speakContent';
import type { SummaryItem } from '../toolkit/results';

const { text, surface, borders, status } = defaultColors.domoscio;

const LOOKS = {
  right: { background: surface.success, border: borders.success, icon: status.success },
  wrong: { background: surface.error, border: borders.error, icon: status.error },
};

const BODY = { color: text.darkBlue, fontSize: 14 };
const BODY_STYLES = { p: BODY, span: BODY };

/** Pictures and holes have no room here. */
const shorten = (html = ''): string => html.replace(/<img [^>]*>/g, '').replace(/<div class="ql-hole" [^>]*>/g, ' ? ');

/** An answer of the session. It opens the question once more. */
export function Card({ contentResult, onClickCallback }: { contentResult: SummaryItem; onClickCallback: () => void }) {
  const { score, knowledge_node_name: name, content } = contentResult;
  const mark = score === 100 ? 'right' : 'wrong';
  const look = LOOKS[mark];
  return (
    <TRTouchableOpacity
      role="button"
      aria-label={speakMark(`${name ?? ''} ${speakContent(shorten(content.text))}`.trim(), mark)}
      onPress={onClickCallback}
      style={[styles.card, { backgroundColor: look.background, borderColor: look.border }]}
      testID="domoscio-answer-card"
    >
      <View style={styles.row}>
        <TRStyledText isDomoscio type="sSemiBold" style={styles.name}>
          {name}
        </TRStyledText>
        <TRIcon
          name={score === 100 ? 'fa-solid fa-circle-check' : 'fa-solid fa-circle-xmark'}
          size={18}
          color={look.icon}
        />
      </View>
      <HtmlToNativeViews html={shorten(content.text)} textAlign="left" tagsStyles={BODY_STYLES} />
    </TRTouchableOpacity>
  );
}

const styles = StyleSheet.create({
  card: { gap: 8, width: '100%', padding: 16, borderWidth: 1, borderRadius: 8 },
  row: { flexDirection: 'row', gap: 8 },
  name: { flex: 1 },
});
