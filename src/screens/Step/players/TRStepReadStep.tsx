import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { TRScrollView } from '@/components/lists/TRScrollView/TRScrollView';
import { TRWebView } from '@/components/media/TRWebView/TRWebView';
import { TRHtmlRenderer } from '@/components/richText/html/TRHtmlRenderer';
import { formatTextToFroala } from '@/components/richText/richTextPage/formatTextToFroala';
import { useIsConnected } from '@/modules/connection/selectors';
import { isWithinPress } from '@/platform/webview/press';
import type { WebViewProps } from '@/platform/webview/types';
import { LinkingService } from '@/services/linking/LinkingService';
import { Metrics } from '@/theme/Metrics';
import { HtmlHelper } from '@/utils/HtmlHelper';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { PAGE_SCRIPT, readPress } from './textPage';
import { ZoomTip } from './ZoomTip';

interface TRStepReadStepProps {
  title: string;
  /** HTML, in either field. */
  content?: { text?: string | null; content?: string | null };
  canComment?: boolean;
  isFullscreen?: boolean;
}

/** A text. With a network it is a page, laid out as it was written; without one the app draws it. */
export const TRStepReadStep = memo(function TRStepReadStep({
  title,
  content,
  canComment = false,
  isFullscreen = false,
}: TRStepReadStepProps) {
  const isConnected = useIsConnected();
  if (!content) return null;

  const text = content.text ?? content.content ?? '';
  return (
    <>
      {isConnected ? (
        <TextPage title={title} text={text} />
      ) : (
        <TextOffline text={text} hasButton={canComment && !isFullscreen} />
      )}
      <ZoomTip />
    </>
  );
});

const openPressed: WebViewProps['onMessage'] = ({ nativeEvent }) => {
  // The text is somebody's: it may not open anything by itself.
  const press = isWithinPress() ? readPress(nativeEvent.data) : undefined;
  if (!press) return;
  if ('picture' in press) NavigationService.navigate('Image', { source: { uri: press.picture } });
  else void LinkingService.openUrl(press.link);
};

/** A new text is a new page: one that changes its text would cost the learner another press of Back. */
const TextPage = memo(({ title, text }: { title: string; text: string }) => (
  <TRWebView
    key={text}
    aria-label={title}
    source={{ html: formatTextToFroala(text) }}
    runsOnlyOurScripts
    injectedJavaScript={PAGE_SCRIPT}
    onMessage={openPressed}
    originWhitelist={['*']}
    showsVerticalScrollIndicator={false}
    containerStyle={styles.page}
    testID="read_step_screen_webview"
  />
));

const TextOffline = ({ text, hasButton }: { text: string; hasButton: boolean }) => (
  <TRScrollView
    bounces={false}
    contentContainerStyle={[styles.offline, hasButton && styles.aboveButton]}
    useGestureHandler
  >
    <TRHtmlRenderer
      html={HtmlHelper.extractBodyContent(text)}
      shouldAdjustImages
      shouldLoadOnMount
      shouldNavigateToImageOnPress
      testID="read_step_screen_html_renderer"
    />
  </TRScrollView>
);

const styles = StyleSheet.create({
  page: { flex: 1, marginHorizontal: Metrics.PAGE_PADDING },
  offline: { flexGrow: 1, padding: Metrics.PAGE_PADDING },
  aboveButton: { paddingBottom: Metrics.PAGE_PADDING + Metrics.FAB_SIZE },
});
