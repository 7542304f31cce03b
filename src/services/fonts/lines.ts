import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { i18n } from '@/i18n/i18n';

type Line = Pick<TextStyle, 'fontFamily' | 'fontSize' | 'lineHeight'>;

/** How high a line has to be at least, in heights of its letters: their marks stand above each other. */
function getLeastHeight(fontFamily = ''): number {
  const language = i18n.locale.slice(0, 2);
  if (language === 'th') return 1.5;
  if (language !== 'vi') return 0;
  return fontFamily.startsWith('century_gothic') ? 1.65 : 1.55;
}

/** Makes room for the marks of the language in a line that has a height of its own. Nothing where there is enough. */
export function raiseLine({ fontFamily, fontSize = 0, lineHeight }: Line): Pick<Line, 'lineHeight'> | undefined {
  const least = getLeastHeight(fontFamily) * fontSize;
  return lineHeight !== undefined && lineHeight < least ? { lineHeight: least } : undefined;
}

/** The same for a whole style. Most languages need no more room, and there it is not even read. */
export const withHighLines = (style: StyleProp<TextStyle>): StyleProp<TextStyle> =>
  getLeastHeight() > 0 ? [style, raiseLine(StyleSheet.flatten(style))] : style;
