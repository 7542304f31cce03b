/** What breaks pages when the browser takes it for something else. Some systems know none of these. */
const CONTENT_TYPES: Record<string, string | undefined> = {
  css: 'text/css',
  htm: 'text/html',
  html: 'text/html',
  js: 'text/javascript',
  json: 'application/json',
  mjs: 'text/javascript',
  mp3: 'audio/mpeg',
  mp4: 'video/mp4',
  otf: 'font/otf',
  pdf: 'application/pdf',
  svg: 'image/svg+xml',
  swf: 'application/x-shockwave-flash',
  ttf: 'font/ttf',
  vtt: 'text/vtt',
  wasm: 'application/wasm',
  webm: 'video/webm',
  woff: 'font/woff',
  woff2: 'font/woff2',
  xhtml: 'application/xhtml+xml',
  xml: 'text/xml',
  xsl: 'text/xml',
};

/** Without a character set: old pages name their own. */
export const contentTypeOf = ({ name, type }: File): string =>
  CONTENT_TYPES[name.split('.').at(-1)?.toLowerCase() ?? ''] ?? (type || 'application/octet-stream');
