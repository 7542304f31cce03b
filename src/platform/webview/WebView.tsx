import { useImperativeHandle, useMemo, useRef } from 'react';
import { Linking } from 'react-native';
import { WebView as SystemView } from 'react-native-webview';
import { getAddress, isSamePage } from './addresses';
import { guardText } from './guardText';
import type { WebView as Contract, WebSource } from './types';

/** What is not on the list opens without a question. */
const EVERY_LINK = { originWhitelist: ['*'] };

/** Pages expect the browser's own name. */
function withoutUserAgent(source: WebSource): WebSource {
  if (!('uri' in source)) return source;
  const { 'User-Agent': _ofCalls, ...headers } = source.headers ?? {};
  return { ...source, headers };
}

export const WebView: Contract = ({
  ref,
  source,
  runsOnlyOurScripts = false,
  onShouldStartLoadWithRequest,
  openLink = Linking.openURL,
  ...props
}) => {
  const view = useRef<SystemView>(null);
  useImperativeHandle(ref, () => ({
    injectJavaScript: (script) => view.current?.injectJavaScript(script),
    reload: () => view.current?.reload(),
    goBack: () => view.current?.goBack(),
    stopLoading: () => view.current?.stopLoading(),
  }));
  const shown = useMemo(
    () =>
      runsOnlyOurScripts && 'html' in source ? guardText(source, globalThis.expo.uuidv4()) : withoutUserAgent(source),
    [source, runsOnlyOurScripts],
  );
  const isStill = 'html' in source && (runsOnlyOurScripts || props.javaScriptEnabled === false);

  return (
    <SystemView
      {...props}
      {...(isStill && EVERY_LINK)}
      ref={view}
      source={shown}
      onShouldStartLoadWithRequest={(request) => {
        if (onShouldStartLoadWithRequest?.(request) === false) return false;
        // Some systems ask about the text itself too, and about what is embedded in it. Others do not tell which it is.
        const isEmbedded = request.isTopFrame === false;
        if (!isStill || isEmbedded || isSamePage(request.url, getAddress(source))) return true;
        if (!runsOnlyOurScripts) openLink(request.url);
        return false;
      }}
    />
  );
};
