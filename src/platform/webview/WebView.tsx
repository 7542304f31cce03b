import { useImperativeHandle, useMemo, useRef } from 'react';
import { Linking } from 'react-native';
import { WebView as SystemView } from 'react-native-webview';
import { getAddress } from './addresses';
import { guardText } from './guardText';
import type { WebView as Contract } from './types';

export const WebView: Contract = ({
  ref,
  source,
  runsOnlyOurScripts = false,
  onShouldStartLoadWithRequest,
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
    () => (runsOnlyOurScripts && 'html' in source ? guardText(source, globalThis.expo.uuidv4()) : source),
    [source, runsOnlyOurScripts],
  );
  const isStill = 'html' in source && (runsOnlyOurScripts || props.javaScriptEnabled === false);
  const isOwn = (url: string): boolean => url.split('#')[0] === getAddress(source);

  return (
    <SystemView
      {...props}
      ref={view}
      source={shown}
      onShouldStartLoadWithRequest={(request) => {
        if (onShouldStartLoadWithRequest?.(request) === false) return false;
        // Some systems ask about the text itself too, and about what is embedded in it.
        if (!isStill || !request.isTopFrame || isOwn(request.url)) return true;
        if (!runsOnlyOurScripts) Linking.openURL(request.url);
        return false;
      }}
    />
  );
};
