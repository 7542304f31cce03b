import { useRef, useState } from 'react';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { renderPageError } from '@/components/media/OutsidePage/renderPageError';
import { TRWebView } from '@/components/media/TRWebView/TRWebView';
import type { WebViewHandle } from '@/platform/webview/types';
import { LinkingService } from '@/services/linking/LinkingService';
import { NavigationService } from '@/utils/navigation/NavigationService';
import type { RouteParams } from '@/utils/navigation/routeParams';

const ALL = ['*'];

const isFile = (url: string): boolean => /^(?:file|content):/i.test(url);

/** A certificate that the app holds itself. It leads to no web page, and sees none of the device's files. */
export function CertificateScreen(props: { route?: { params?: RouteParams['Certificate'] } }) {
  const view = useRef<WebViewHandle>(null);
  const [isLoading, setLoading] = useState(true);
  const endLoading = () => setLoading(false);

  return (
    <>
      <TRWebView
        ref={view}
        source={{ uri: NavigationService.getParam(props, 'url', '') }}
        allowFileAccess={false}
        contentMode="mobile"
        originWhitelist={ALL}
        startInLoadingState={false}
        onLoadEnd={endLoading}
        onNavigationStateChange={({ url }) => {
          if (!LinkingService.isWebUrl(url)) return;
          view.current?.stopLoading();
          // Nobody tells of the end of a load that was stopped.
          endLoading();
        }}
        onShouldStartLoadWithRequest={({ url }) => !isFile(url)}
        renderError={renderPageError}
        testID="certificate-page"
      />
      {isLoading && <TRLoader cover />}
    </>
  );
}
