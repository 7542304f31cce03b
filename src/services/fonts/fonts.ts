import type { TextStyle } from 'react-native';
import { WhiteLabelConfig } from '@/config/whiteLabelConfig';
import { i18n } from '@/i18n/i18n';
import { fonts } from '@/platform/fonts';
import type { FontFile } from '@/platform/fonts/types';
import { getErrorMessage } from '@/utils/errors';
import { FontFamilies } from './fontFamilies';
import { canWrite } from './letters';

/** The family of the memorisation sessions. */
export const OPEN_SANS = 'open_sans';

type FaceStyle = Pick<TextStyle, 'fontFamily' | 'fontWeight' | 'fontStyle'>;
export type FontStyles = Readonly<
  Record<'light' | 'regular' | 'italic' | 'medium' | 'semiBold' | 'bold' | 'extraBold', FaceStyle>
>;

interface Family {
  /** By the names under which they are loaded. */
  files: Record<string, FontFile>;
  styles: FontStyles;
}

const toName = (family: string, face: string): string => `${family}-font-${face}`;

/** Each file is a face of its own. A weight or slant beside it would thicken or slant the letters once more. */
const toFaceStyle = (family: string, face: string): FaceStyle => ({
  fontFamily: fonts.toFontFamily(toName(family, face)),
  fontWeight: '400',
});

const toFamily = ([family, faces]: [string, Record<string, FontFile>]): [string, Family] => [
  family,
  {
    files: Object.fromEntries(Object.entries(faces).map(([face, file]) => [toName(family, face), file])),
    styles: {
      light: toFaceStyle(family, 'light'),
      regular: toFaceStyle(family, 'regular'),
      italic: { ...toFaceStyle(family, 'italic'), fontStyle: 'normal' },
      medium: toFaceStyle(family, 'medium'),
      semiBold: toFaceStyle(family, 'medium'),
      bold: toFaceStyle(family, 'bold'),
      extraBold: toFaceStyle(family, 'bold'),
    },
  },
];

const families = new Map(Object.entries(FontFamilies).map(toFamily));

export const getDefaultFont = (): string => WhiteLabelConfig.ui.defaultFontFamily;

/** The faces that nearly every screen shows, if they can write its language. */
const getMainNames = (family: string): string[] =>
  families.has(family) && canWrite(family, i18n.locale)
    ? ['regular', 'medium', 'bold'].map((face) => toName(family, face))
    : [];

export function isFontLoaded(family: string): boolean {
  const files = families.get(family)?.files;
  return files !== undefined && Object.keys(files).every((name) => fonts.isLoaded(name));
}

/** Never fails: texts whose font is missing show in another one. */
export async function loadFont(family: string): Promise<void> {
  if (!family || isFontLoaded(family)) return;
  const files = families.get(family)?.files;
  console.log('Loading font', family, files);
  try {
    if (!files) throw new Error(`Font ${family} not found`);
    await fonts.load(files, getMainNames(family));
    console.log('Font loaded', family);
  } catch (error) {
    console.warn(`loadFont error: ${getErrorMessage(error)}`);
  }
}

/** Loads what the first screens may show. Never fails. */
export async function loadStartFonts(companyFont: string): Promise<void> {
  const { defaultFontFamily, titleFontFamily, bodyFontFamily } = WhiteLabelConfig.ui;
  const keys = [companyFont, 'inter', defaultFontFamily, titleFontFamily, bodyFontFamily];
  const files = Object.fromEntries(keys.flatMap((key) => Object.entries(families.get(key)?.files ?? {})));
  try {
    await fonts.load({ ...files, icon: require('@/fonts/icons/tarvion.ttf') }, getMainNames(companyFont));
    console.log('Fonts loaded');
  } catch (error) {
    console.warn(`loadFonts error: ${getErrorMessage(error)}`);
  }
}

const toSystemStyles = (family?: string): FontStyles => {
  const fontFamily = family && fonts.toFontFamily(family);
  return {
    light: { fontFamily, fontWeight: '300' },
    regular: { fontFamily, fontWeight: '400' },
    italic: { fontFamily, fontWeight: '400', fontStyle: 'italic' },
    medium: { fontFamily, fontWeight: '500' },
    semiBold: { fontFamily, fontWeight: '600' },
    bold: { fontFamily, fontWeight: '700' },
    extraBold: { fontFamily, fontWeight: '800' },
  };
};

/** The family's faces, those of the edition's font while they are not loaded, and the system's font without either. */
export function getFontStyles(family?: string): FontStyles {
  const loaded = [family ?? '', getDefaultFont()].find(isFontLoaded);
  return families.get(loaded ?? '')?.styles ?? toSystemStyles(family);
}

const SYSTEM_STYLES = toSystemStyles();

/** The same for texts of the app: a language that the family cannot write has the system's font, with its real weights. */
export function getTextFontStyles(family: string): FontStyles {
  const shown = [family, getDefaultFont()].find(isFontLoaded);
  return shown === undefined || canWrite(shown, i18n.locale) ? getFontStyles(family) : SYSTEM_STYLES;
}
