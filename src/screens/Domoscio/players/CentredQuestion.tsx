import { StyleSheet } from 'react-native';
import { HtmlToNativeViews } from '../content/HtmlToNativeViews';

/** What a matching or open-text item asks. */
export const CentredQuestion = ({ html }: { html: string }) => (
  <HtmlToNativeViews html={html} textAlign="center" containerStyle={styles.question} />
);

const styles = StyleSheet.create({ question: { alignItems: 'center' } });
