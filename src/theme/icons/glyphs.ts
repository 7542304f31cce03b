/** The icon font's characters. Their outlines are in src/fonts/icons/selection.json. */
export const GLYPHS = {
  'video-after-10-seconds': '\ue900',
  'video-back-10-seconds': '\ue901',
  'unpin-message': '\ue902',
  iframe: '\ue916',
  'calendar-x': '\ue92c',
  'questions-mix': '\ue957',
  h5p: '\ue95e',
  'calendar-times': '\ue960',
  goodhabitz: '\ue96a',
  'calendar-check': '\ue96f',
  'calendar-av': '\ue972',
  calendar: '\ue973',
};

/**
 * Follows the table, so an entry added there is a valid name at once.
 */
export type GlyphName = keyof typeof GLYPHS;

/**
 * Looks at own keys only, so an inherited name such as "toString" is no icon.
 */
export const isCustomIcon = (name?: string): name is GlyphName => name !== undefined && Object.hasOwn(GLYPHS, name);
