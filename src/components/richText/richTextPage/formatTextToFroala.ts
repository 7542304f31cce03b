import { CONTENT_STYLES } from './contentStyles';

const VIEWPORT = '<meta name="viewport" content="width=device-width, initial-scale=1">';

/** A text of the platform's editor as a page of its own, laid out as it was written. */
export const formatTextToFroala = (text: unknown): string =>
  typeof text === 'string' && text
    ? `<html><head><style>${CONTENT_STYLES}</style>${VIEWPORT}</head>` +
      `<body><div id="textRender" class="fr-view" dir="auto">${text}</div></body></html>`
    : '';
