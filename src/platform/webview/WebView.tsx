import { useImperativeHandle, useRef } from 'react';
import { WebView as SystemView } from 'react-native-webview';
import type { WebView as Contract } from './types';

export const WebView: Contract = ({ ref, ...props }) => {
  const view = useRef<SystemView>(null);
  useImperativeHandle(ref, () => ({
    injectJavaScript: (script) => view.current?.injectJavaScript(script),
    reload: () => view.current?.reload(),
    goBack: () => view.current?.goBack(),
    stopLoading: () => view.current?.stopLoading(),
  }));
  return <SystemView {...props} ref={view} />;
};
