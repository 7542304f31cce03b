import type { ComponentType, ReactElement } from 'react';

export interface PdfViewProps {
  /** On the device or elsewhere. */
  uri: string;
  /** Fills the view until the document is there. */
  renderLoading: () => ReactElement;
  /** Nothing is shown. The message tells why, if anybody knows. */
  onError: (message: string | undefined) => void;
  /** Of the part that scrolls, in a browser. */
  'aria-label': string;
}

/** A document, one page below the other. Two fingers enlarge it. */
export type PdfView = ComponentType<PdfViewProps>;
