import { StyleSheet, View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { t } from '@/i18n/i18n';
import { HtmlToNativeViews } from '../../content/HtmlToNativeViews';
import { domToolkit } from '../../toolkit/styles/domToolkit';

/** What would have been right. */
export const ExpectedAnswer = ({ html }: { html: string }) => (
  <View style={styles.box} testID="open-text-expected">
    <TRStyledText isDomoscio color={domToolkit.domTextSuccess.color} style={styles.label}>
      {t('domoscio.learning_session.contents.open.correction_tooltip')}
    </TRStyledText>
    <HtmlToNativeViews html={html} encapsulate tagsStyles={TAG_STYLES} containerStyle={styles.answer} />
  </View>
);

const TAG_STYLES = { p: { ...domToolkit.domText16, ...domToolkit.domMarginRemove, color: '#103F4B' } };

const styles = StyleSheet.create({
  box: {
    justifyContent: 'center',
    minHeight: 120,
    marginTop: 30,
    marginBottom: 30,
    padding: 10,
    ...domToolkit.domBgSuccessLt,
    ...domToolkit.domBorderSuccess,
    borderWidth: 1,
    borderRadius: 2,
  },
  answer: { alignItems: 'center' },
  label: { position: 'absolute', top: -25, start: 0 },
});
