import { StyleSheet, View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRScrollView } from '@/components/lists/TRScrollView/TRScrollView';
import { t } from '@/i18n/i18n';
import { toCapitals } from '@/i18n/letterCase';
import { Spacing } from '@/theme/Spacing';
import { HtmlToNativeViews } from '../content/HtmlToNativeViews';
import { findNode, getItem, getText } from '../toolkit/items';
import type { ContentResult } from '../toolkit/types';

/** The challenge that the learner has met. */
export function ChallengeDetails({ contentsResults: [result] }: { contentsResults: readonly ContentResult[] }) {
  return (
    <TRScrollView contentContainerStyle={styles.page}>
      {result?.knowledge_node_name && (
        <TRStyledText isDomoscio type="bold" align="center" color="primary">
          {toCapitals(result.knowledge_node_name)}
        </TRStyledText>
      )}
      <View style={styles.tag}>
        <TRStyledText isDomoscio type="xsBold" color="#718096">
          {toCapitals(t('domoscio.learning_session.contents.challenge.label'))}
        </TRStyledText>
      </View>
      <HtmlToNativeViews html={getText(findNode(getItem(result?.qti), 'itemBody', 'prompt'))} textAlign="center" />
    </TRScrollView>
  );
}

const styles = StyleSheet.create({
  page: { alignItems: 'center', gap: Spacing.NORMAL_PADDING, padding: Spacing.NORMAL_PADDING },
  tag: { paddingVertical: 5, paddingHorizontal: 13, borderRadius: 4, backgroundColor: '#edf2f7' },
});
