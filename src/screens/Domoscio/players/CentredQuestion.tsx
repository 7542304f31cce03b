import { StyleSheet } from 'react-native';
import { HtmlToNativeViews } from '../content/HtmlToNativeViews';
import { isPlain } from './labels';

/** What a matching or open-text item asks. */
export const CentredQuestion = ({ html }: { html: string }) => (
  <HtmlToNativeViews html={html} encapsulate={isPlain(html)} textAlign="center" containerStyle={styles.question} />
);

const styles = StyleSheet.create({ question: { alignItems: 'center' } });
