import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useSelector } from 'react-redux';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { renderPageError } from '@/components/media/OutsidePage/renderPageError';
import { Pdf } from '@/components/media/Pdf/Pdf';
import { OUTSIDE_PAGE } from '@/components/media/TRWebView/outsidePage';
import { TRWebView } from '@/components/media/TRWebView/TRWebView';
import { frontUrlSelector } from '@/modules/authentication/selectors/addresses';
import { isDocument } from '@/platform/http/isDocument';
import type { WebViewProps } from '@/platform/webview/types';
import { holdsToken } from '@/utils/addresses';
import { findNext, toViewer } from './documentViewers';
import { PageFrame } from './PageFrame';

interface TRStepIFrameStepProps {
  content?: { url?: string | null };
  stepHasDescription?: boolean;
  /** The page is there. */
  onLoad?: () => void;
}

/** A web page. It stays at the first address that lets it in: the platform's are different each time. */
export function TRStepIFrameStep({ content, stepHasDescription, onLoad }: TRStepIFrameStepProps) {
  const [url, setUrl] = useState(content?.url);
  const [refusedUrl, setRefusedUrl] = useState<string>();
  // What the device holds can be older than its token. The next address comes with the new one.
  if (content?.url && content.url !== url && (!url || url === refusedUrl)) setUrl(content.url);
  return (
    <PageFrame stepHasDescription={stepHasDescription} testID="iframe_step_screen">
      {url ? <Page url={url} onLoad={onLoad} onRefusal={setRefusedUrl} /> : <TRLoader cover />}
    </PageFrame>
  );
}

const MOST_SWITCHES = 5;
/** Milliseconds that a page has for its title. */
const PATIENCE = 300;

interface PageProps extends Pick<TRStepIFrameStepProps, 'onLoad'> {
  url: string;
  /** Its token opens nothing. */
  onRefusal: (url: string) => void;
}

function Page({ url, onLoad, onRefusal }: PageProps) {
  const referer = useSelector(frontUrlSelector);
  const [address, setAddress] = useState<string>();
  const [isPdf, setPdf] = useState(false);
  const switches = useRef(0);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);

  const showPdf = useEffectEvent(() => {
    setPdf(true);
    // The frame tries again by itself.
    onLoad?.();
  });
  useEffect(() => {
    let isOpen = true;
    isDocument(url).then((isFile) => {
      if (!isOpen) return;
      if (isFile === undefined && holdsToken(url)) onRefusal(url);
      // A viewer of another site would get the token.
      if (isFile && holdsToken(url)) showPdf();
      else setAddress(isFile ? toViewer(url) : url);
    });
    return () => {
      isOpen = false;
      clearTimeout(timer.current);
    };
  }, [url, onRefusal]);

  const checkPage: WebViewProps['onLoadEnd'] = ({ nativeEvent: { title, url: loaded } }) => {
    clearTimeout(timer.current);
    // In a browser the pages of other sites have a title that nobody knows.
    const isBlank = title === '' || title === 'about:blank';
    if (!isBlank || !loaded || switches.current >= MOST_SWITCHES) return;
    timer.current = setTimeout(() => {
      switches.current += 1;
      setAddress(findNext(loaded, url));
    }, PATIENCE);
  };

  if (isPdf) return <Pdf uri={url} />;
  if (!address) return <TRLoader cover />;
  return (
    <TRWebView
      {...OUTSIDE_PAGE}
      source={{ uri: address, headers: { referer } }}
      cacheEnabled
      renderError={renderPageError}
      onLoad={onLoad}
      onLoadEnd={checkPage}
    />
  );
}
