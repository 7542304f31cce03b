import { useEffect, useRef } from 'react';
import { StyleSheet } from 'react-native';
import { useStore } from 'react-redux';
import { useNetworkReturn } from '@/components/hooks/useNetworkReturn';
import { TRWebView } from '@/components/media/TRWebView/TRWebView';
import { formatTextToFroala } from '@/components/richText/richTextPage/formatTextToFroala';
import { useIsConnected } from '@/modules/connection/selectors';
import { fileUriSelector } from '@/modules/media/selectors';
import type { ItemScreen, KeyedKind } from '@/modules/media/types';
import { embedPicture } from '@/platform/pictures/embedPicture';
import { isWithinPress } from '@/platform/webview/press';
import type { WebViewHandle, WebViewProps } from '@/platform/webview/types';
import { reportFailure } from '@/services/crashReports/reportFailure';
import { LinkingService } from '@/services/linking/LinkingService';
import type { RootState } from '@/store/current';
import { Metrics } from '@/theme/Metrics';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { givePicture, LOAD_AGAIN, PAGE_SCRIPT, readMessage, STOP_FILMS, TELL_MISSING } from './textPage';

interface OnlineTextProps {
  title: string;
  text: string;
  /** Whose files on the device are those of the text. */
  screen: ItemScreen;
  /** Its pictures have come, or failed. */
  onOpen: () => void;
}

/** A text as a page, laid out as it was written. The page cannot reach the device's files: the app brings them. */
export function OnlineText({ title, text, screen, onOpen }: OnlineTextProps) {
  const page = useRef<WebViewHandle>(null);
  const run = (script: string) => page.current?.injectJavaScript(script);

  const isConnected = useIsConnected();
  useEffect(() => {
    if (!isConnected) page.current?.injectJavaScript(TELL_MISSING);
  }, [isConnected]);
  useNetworkReturn(() => run(LOAD_AGAIN));

  const { getState } = useStore<RootState>();
  const findCopy = (kind: KeyedKind, address: string) => fileUriSelector(getState(), kind, screen, address);

  const bringPicture = async (address: string) => {
    const copy = findCopy('images', address);
    if (copy !== address) run(givePicture(address, await embedPicture(copy)));
  };
  const openFilm = (address: string) => {
    const copy = findCopy('videos', address);
    if (isConnected || copy === address) return;
    run(STOP_FILMS);
    NavigationService.navigate('VideoAttachment', { url: copy, title });
  };
  const hear: WebViewProps['onMessage'] = ({ nativeEvent }) => {
    const { kind, address = '' } = readMessage(nativeEvent.data) ?? {};
    if (kind === 'missing') bringPicture(address).catch((error) => reportFailure('A copy could not be read:', error));
    // The text is somebody's: it may not open anything by itself.
    if (!isWithinPress()) return;
    if (kind === 'picture') NavigationService.navigate('Image', { source: { uri: findCopy('images', address) } });
    if (kind === 'film') openFilm(address);
    if (kind === 'link') void LinkingService.openUrl(address);
  };

  return (
    <TRWebView
      ref={page}
      aria-label={title}
      source={{ html: formatTextToFroala(text) }}
      runsOnlyOurScripts
      injectedJavaScript={PAGE_SCRIPT}
      onLoadEnd={onOpen}
      onMessage={hear}
      originWhitelist={['*']}
      showsVerticalScrollIndicator={false}
      containerStyle={styles.page}
      testID="read_step_screen_webview"
    />
  );
}

const styles = StyleSheet.create({ page: { flex: 1, marginHorizontal: Metrics.PAGE_PADDING } });
