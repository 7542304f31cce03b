import type { FontStyles } from '@/services/fonts/fonts';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { fontsScales } from '@/theme/typography';
import { READING_SIDE } from '../readingSide';
import type { FontStyle, HtmlStyle } from '../types';
import { ATTACHED_FILE, BOLD, ITALIC } from './rewriteNode';

const { outlineCards } = defaultColors.foundations;

const BLOCK_MARGIN = { marginVertical: 1.6 * Metrics.GRIDx1 };

const ALIGNED = { textAlign: READING_SIDE } as const;

export function getTagStyles({ bold, semiBold, italic }: FontStyles, link: FontStyle): Record<string, HtmlStyle> {
  const toHeading = (size: 'm' | 'l' | 'xl' | 'xxl'): HtmlStyle => ({
    ...BLOCK_MARGIN,
    ...ALIGNED,
    ...bold,
    fontSize: fontsScales[size].fontSize,
  });
  const anchor: HtmlStyle = {
    ...semiBold,
    fontSize: fontsScales.s.fontSize,
    textDecorationLine: 'underline',
    textDecorationColor: link.color,
    ...link,
  };
  return {
    h1: toHeading('xxl'),
    h2: toHeading('xl'),
    h3: toHeading('l'),
    h4: toHeading('m'),
    h5: toHeading('m'),
    h6: toHeading('m'),
    ul: { ...BLOCK_MARGIN, ...ALIGNED },
    ol: { ...BLOCK_MARGIN, ...ALIGNED },
    p: BLOCK_MARGIN,
    img: BLOCK_MARGIN,
    video: { ...BLOCK_MARGIN, alignSelf: 'center' },
    hr: { ...BLOCK_MARGIN, height: 1, backgroundColor: '#CCC' },
    a: anchor,
    [ATTACHED_FILE]: anchor,
    // The engine's own styles would thicken and slant the letters of these once more.
    strong: bold,
    b: bold,
    th: bold,
    em: italic,
    i: italic,
    sup: { fontSize: 8, lineHeight: 14 },
    table: { borderTopWidth: 1, borderLeftWidth: 1, borderColor: outlineCards },
    tr: { borderBottomWidth: 1, borderColor: outlineCards },
    td: { borderRightWidth: 1, borderColor: outlineCards },
  };
}

/** The classes of the editor. */
const EDITOR_STYLES: Record<string, HtmlStyle> = {
  'fr-text-gray': { color: '#aaa' },
  'fr-text-bordered': {
    ...BLOCK_MARGIN,
    ...ALIGNED,
    borderTopWidth: 1,
    borderBottomWidth: 1,
    borderColor: '#222',
    paddingVertical: Metrics.GRIDx2,
  },
  'fr-text-spaced': { letterSpacing: 1 },
  // Its lines end where the code's lines end.
  'custom-pre': { ...BLOCK_MARGIN, whiteSpace: 'pre', fontSize: 13, fontFamily: 'System', color: '#212529' },
  'fr-fic': { alignSelf: 'center' },
  // The caption has the width that its writer chose on a larger screen.
  'fr-img-caption': { maxWidth: '100%' },
};

export const getClassStyles = ({ bold, italic }: FontStyles): Record<string, HtmlStyle> => ({
  ...EDITOR_STYLES,
  [BOLD]: bold,
  [ITALIC]: italic,
});
