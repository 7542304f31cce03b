import { ScrollView, StyleSheet, View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { t } from '@/i18n/i18n';
import { getTextDraft, type WrittenPlace } from '@/modules/community/writing';
import { useDraft } from '@/modules/drafts/useDraft';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';

/** In the place of the writer, once the message that is answered was deleted: what was written can be copied. */
export function UnsentAnswer({ place }: { place: WrittenPlace }) {
  const [text] = useDraft(getTextDraft(place), '');
  if (text.trim() === '') return null;
  return (
    <View style={styles.area} testID="community-unsent-answer">
      <TRStyledText type="sBold" color={defaultColors.grey.medium}>
        {t('reply_message')}
      </TRStyledText>
      <ScrollView style={styles.box} contentContainerStyle={styles.text}>
        <TRStyledText selectable>{text}</TRStyledText>
      </ScrollView>
    </View>
  );
}

/** In points. Beyond it the text scrolls. */
const LARGEST_HEIGHT = 200;

const styles = StyleSheet.create({
  area: { gap: Metrics.GRIDx1, padding: Metrics.GRIDx2 },
  box: {
    flexGrow: 0,
    maxHeight: LARGEST_HEIGHT,
    borderWidth: 1,
    borderColor: defaultColors.foundations.outlineCards,
    borderRadius: Spacing.BORDER_RADIUS,
    backgroundColor: defaultColors.foundations.white,
  },
  text: { paddingVertical: Metrics.GRIDx1, paddingHorizontal: Metrics.GRIDx3 },
});
