import { memo, useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { TREmptyContent } from '@/components/status/TREmptyContent/TREmptyContent';
import { t } from '@/i18n/i18n';
import { getMandatoryTarvionHeaders } from '@/platform/http';
import type { WebSource, WebViewHandle, WebViewProps } from '@/platform/webview/types';
import { WebView } from '@/platform/webview/WebView';
import { LinkingService } from '@/services/linking/LinkingService';
import { shallowEqual } from '@/utils/shallowEqual';
import { usePageInSight } from './usePageInSight';

type Headers = Record<string, string>;

const renderDefaultLoading = () => <TRLoader cover />;

const renderDefaultError: WebViewProps['renderError'] = (domain = '', code, description) => (
  <View style={styles.error}>
    <TREmptyContent
      text={`${t('something_went_wrong')} (Error Domain: ${domain}, Code: ${code ?? ''}), ${description}`}
      iconName="fa-solid fa-file-zipper"
    />
  </View>
);

/** Nothing for an address whose headers are not known yet. */
function withHeaders(source: WebSource, mandatory: Headers | undefined): WebSource | undefined {
  if (!('uri' in source)) return source;
  return mandatory && { ...source, headers: { ...source.headers, ...mandatory } };
}

const isSame = (a: WebSource, b: WebSource | undefined): boolean =>
  shallowEqual({ ...a, headers: null }, { ...b, headers: null }) &&
  shallowEqual('uri' in a && a.headers, b && 'uri' in b && b.headers);

/** What to show: the same object until it says something else, since every other one loads the page anew. */
function useShownSource(source: WebSource): WebSource | undefined {
  const [mandatory, setMandatory] = useState<Headers>();
  const [shown, setShown] = useState<WebSource>();

  useEffect(() => {
    getMandatoryTarvionHeaders().then(setMandatory);
  }, []);

  const asked = withHeaders(source, mandatory);
  if (asked && !isSame(asked, shown)) setShown(asked);
  return shown;
}

/** Every web page and every HTML text that is shown as a page. */
export const TRWebView = memo(function TRWebView({
  ref,
  source,
  startInLoadingState = true,
  renderLoading = renderDefaultLoading,
  renderError = renderDefaultError,
  ...props
}: WebViewProps) {
  const ownRef = useRef<WebViewHandle>(null);
  const view = ref ?? ownRef;
  usePageInSight(view);
  const shown = useShownSource(source);
  if (!shown)
    return <View style={[styles.waiting, props.containerStyle]}>{startInLoadingState && renderLoading()}</View>;

  return (
    <WebView
      allowsFullscreenVideo
      allowsInlineMediaPlayback
      allowsAirPlayForMediaPlayback
      androidLayerType="hardware"
      openLink={LinkingService.openUrl}
      {...props}
      ref={view}
      source={shown}
      startInLoadingState={startInLoadingState}
      renderLoading={renderLoading}
      renderError={renderError}
    />
  );
});

const styles = StyleSheet.create({
  waiting: { flex: 1 },
  error: { ...StyleSheet.absoluteFill, backgroundColor: 'white' },
});
