import type { TextStyle } from 'react-native';
import type { FontStyle, HtmlStyle } from '@/components/richText/html/types';
import type { FontStyles } from '@/services/fonts/fonts';

export type TagStyles = Readonly<Record<string, HtmlStyle>>;

const TEXT_COLOR = '#103f4b';

/** Each is a font of its own. */
const FACES: { [Weight in NonNullable<TextStyle['fontWeight']>]?: keyof FontStyles } = {
  '300': 'light',
  light: 'light',
  '500': 'medium',
  medium: 'medium',
  '600': 'semiBold',
  semibold: 'semiBold',
  '700': 'bold',
  bold: 'bold',
  '800': 'extraBold',
  '900': 'extraBold',
};

const HEADINGS = ['h1', 'h2', 'h3', 'h4', 'h5', 'h6'];

/** The owner's styles over those that all questions have. */
export function getTagStyles(faces: FontStyles, given: TagStyles): Record<string, HtmlStyle> {
  const { regular, bold, italic } = faces;
  const own: Record<string, HtmlStyle> = {
    p: { ...regular, color: TEXT_COLOR, marginVertical: 0 },
    ...Object.fromEntries(HEADINGS.map((tag) => [tag, { ...bold, marginVertical: 0 }])),
    b: bold,
    strong: bold,
    th: bold,
    em: italic,
    i: italic,
  };
  const withFace = ([tag, { fontWeight, ...style }]: [string, HtmlStyle]) => [
    tag,
    { ...own[tag], ...(fontWeight && faces[FACES[fontWeight] ?? 'regular']), ...style },
  ];
  return { ...own, ...Object.fromEntries(Object.entries(given).map(withFace)) };
}

/** What stands in no paragraph, as the items of a list, looks as if it did. */
export const toBaseStyle = ({ p = {} }: TagStyles): FontStyle => ({
  fontFamily: p.fontFamily,
  fontWeight: p.fontWeight,
  color: p.color,
  ...(typeof p.fontSize === 'number' && { fontSize: p.fontSize }),
});
