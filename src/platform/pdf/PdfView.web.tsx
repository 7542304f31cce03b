import { type CSSProperties, useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { defaultColors } from '@/theme/colors';
import { explain } from './explain';
import { openPdf } from './openPdf';
import { showPages } from './showPages';
import type { PdfView as Contract } from './types';

export const PdfView: Contract = ({ uri, renderLoading, onError, 'aria-label': label }) => {
  const frame = useRef<HTMLElement>(null);
  const [shownUri, setShownUri] = useState<string>();

  const fail = useEffectEvent((error: unknown) => onError(explain(error)));
  useEffect(() => {
    const closing = new AbortController();
    const { signal } = closing;
    const open = async () => {
      const pdf = await openPdf(uri, signal);
      if (frame.current) await showPages(frame.current, pdf, signal);
      if (!signal.aborted) setShownUri(uri);
    };
    open().catch((error) => {
      if (!signal.aborted) fail(error);
    });
    return () => closing.abort();
  }, [uri]);

  return (
    <View style={styles.view}>
      {/* biome-ignore lint/a11y/noNoninteractiveTabindex: Without it, keys could not scroll. */}
      <section ref={frame} aria-label={label} tabIndex={0} data-testid="pdf-pages" style={FRAME} />
      {shownUri !== uri && renderLoading()}
    </View>
  );
};

/** Where a page has been enlarged, its left edge is the start in every language. */
const FRAME: CSSProperties = {
  position: 'absolute',
  inset: 0,
  overflow: 'auto',
  background: defaultColors.foundations.background,
  direction: 'ltr',
  touchAction: 'pan-x pan-y',
};

const styles = StyleSheet.create({ view: { flex: 1 } });
