import { useRef } from 'react';
import { useNetworkReturn } from '@/components/hooks/useNetworkReturn';
import { OutsidePage } from '@/components/media/OutsidePage/OutsidePage';
import { isWebAddress } from '@/platform/webview/addresses';
import type { WebViewHandle } from '@/platform/webview/types';
import type { TagProps } from '../types';
import { MediaBox } from './MediaBox';

/** Shows pages of the web alone. One of the app's own pages or files could read the saved session. */
export function Frame({ node, style }: TagProps) {
  const { src = '', title } = node.attribs;
  const page = useRef<WebViewHandle>(null);
  const hasFailed = useRef(false);
  useNetworkReturn(() => {
    if (hasFailed.current) page.current?.reload();
    hasFailed.current = false;
  });
  // The editor leaves the protocol to the page that the text is part of.
  const uri = src.replace(/^\/\//, 'https://');
  if (!isWebAddress(uri)) return null;
  return (
    <MediaBox style={style}>
      <OutsidePage
        ref={page}
        uri={uri}
        scalesPageToFit
        onError={() => {
          hasFailed.current = true;
        }}
        aria-label={title}
        testID="html-frame"
      />
    </MediaBox>
  );
}
