export { Icon } from './icons/Icon';

/** Weights of a font family, each with a face of its own. */
export const FontsStyles = {
  light: 'light',
  regular: 'regular',
  semiBold: 'semiBold',
  bold: 'bold',
  extraBold: 'extraBold',
} as const;

/**
 * Also the result of `checkTypeFont`, so a weight added here needs a place in `WEIGHTS_IN_ORDER`
 * to be recognised.
 */
export type FontWeightName = keyof typeof FontsStyles;

/**
 * Line heights are 1.3 times the font size, as in 20 and 26, except at 12 and 14, which have 14
 * and 21. Single typography names can differ through `LINE_HEIGHTS`.
 */
export const fontsScales = {
  xxs: { fontSize: 10, lineHeight: 13 },
  xs: { fontSize: 12, lineHeight: 14 },
  s: { fontSize: 14, lineHeight: 21 },
  default: { fontSize: 16, lineHeight: 20.8 },
  m: { fontSize: 18, lineHeight: 23.4 },
  l: { fontSize: 20, lineHeight: 26 },
  xl: { fontSize: 22, lineHeight: 28.6 },
  xxl: { fontSize: 24, lineHeight: 31.2 },
  xxxl: { fontSize: 30, lineHeight: 39 },
  xxxxl: { fontSize: 36, lineHeight: 46.8 },
  xxxxxl: { fontSize: 40, lineHeight: 52 },
} as const;

export type FontSizeStep = keyof typeof fontsScales;

/**
 * Leads from the size in a typography name to its step. Keys are in lower case because
 * `checkSizeFont` lowers the name before it searches. None contains another, so their order does
 * not matter.
 */
export const FontSizeValue: Readonly<Record<string, FontSizeStep>> = {
  '40px': 'xxxxxl',
  '36px': 'xxxxl',
  '30px': 'xxxl',
  '24px': 'xxl',
  '22px': 'xl',
  '20px': 'l',
  '18px': 'm',
  '16px': 'default',
  '14px': 's',
  '12px': 'xs',
  '10px': 'xxs',
};

/** The typography names: role, weight and size. */
export const FontType = {
  Info_Regular_40px: 'Info_Regular_40px',
  Info_Bold_40px: 'Info_Bold_40px',
  Number_SemiBold_36px: 'Number_SemiBold_36px',
  Emoji_Regular_30px: 'Emoji_Regular_30px',
  Emoji_Tablet_Regular_40px: 'Emoji_Tablet_Regular_40px',
  XL_Regular_22px: 'XL_Regular_22px',
  XL_SemiBold_22px: 'XL_SemiBold_22px',
  XL_Bold_22px: 'XL_Bold_22px',
  XXL_Regular_24px: 'XXL_Regular_24px',
  XXL_Bold_24px: 'XXL_Bold_24px',
  XXXL_SemiBold_30px: 'XXXL_SemiBold_30px',
  XXXL_Bold_30px: 'XXXL_Bold_30px',
  H1_Light_20px: 'H1_Light_20px',
  H1_Regular_20px: 'H1_Regular_20px',
  H1_SemiBold_20px: 'H1_SemiBold_20px',
  H1_Bold_20px: 'H1_Bold_20px',
  H1_ExtraBold_20px: 'H1_ExtraBold_20px',
  H2_Light_18px: 'H2_Light_18px',
  H2_Regular_18px: 'H2_Regular_18px',
  H2_SemiBold_18px: 'H2_SemiBold_18px',
  H2_Bold_18px: 'H2_Bold_18px',
  H2_ExtraBold_18px: 'H2_ExtraBold_18px',
  H3_Light_16px: 'H3_Light_16px',
  H3_Regular_16px: 'H3_Regular_16px',
  H3_SemiBold_16px: 'H3_SemiBold_16px',
  H3_Bold_16px: 'H3_Bold_16px',
  H3_ExtraBold_16px: 'H3_ExtraBold_16px',
  Body_Light_16px: 'Body_Light_16px',
  Body_Regular_16px: 'Body_Regular_16px',
  Body_SemiBold_16px: 'Body_SemiBold_16px',
  Body_Bold_16px: 'Body_Bold_16px',
  Body_ExtraBold_16px: 'Body_ExtraBold_16px',
  SmallBody_Light_14px: 'SmallBody_Light_14px',
  SmallBody_Regular_14px: 'SmallBody_Regular_14px',
  SmallBody_SemiBold_14px: 'SmallBody_SemiBold_14px',
  SmallBody_Bold_14px: 'SmallBody_Bold_14px',
  SmallBody_ExtraBold_14px: 'SmallBody_ExtraBold_14px',
  Labels_Bold_14px: 'Labels_Bold_14px',
  LargeButton_Bold_16px: 'LargeButton_Bold_16px',
  MediumButton_Bold_14px: 'MediumButton_Bold_14px',
  SmallButton_Bold_10px: 'SmallButton_Bold_10px',
  Mini_MobileRegular_10px: 'Mini_MobileRegular_10px',
  Mini_MobileSemiBold_10px: 'Mini_MobileSemiBold_10px',
  Mini_MobileBold_10px: 'Mini_MobileBold_10px',
  Mini_TabletRegular_12px: 'Mini_TabletRegular_12px',
  Mini_TabletSemiBold_12px: 'Mini_TabletSemiBold_12px',
  Mini_TabletBold_12px: 'Mini_TabletBold_12px',
  Mini_Bold_12px: 'Mini_Bold_12px',
  Mini_SemiBold_12px: 'Mini_SemiBold_12px',
  Pill_Bold_12px: 'Pill_Bold_12px',
} as const;

/**
 * Keys and values of `FontType` are the same texts, so such a name can be searched directly for
 * its size and weight.
 */
export type FontTypeName = keyof typeof FontType;

/** "semiBold" and "extraBold" contain "bold" and come before it. */
const WEIGHTS_IN_ORDER: readonly FontWeightName[] = ['light', 'regular', 'semiBold', 'extraBold', 'bold'];

/** Line heights that differ from those of their size. */
const LINE_HEIGHTS: Readonly<Partial<Record<FontTypeName, number>>> = {
  H3_Light_16px: 20.8,
  H3_Regular_16px: 20.8,
  H3_SemiBold_16px: 20.8,
  H3_Bold_16px: 20.8,
  H3_ExtraBold_16px: 20.8,
  Labels_Bold_14px: 20.8,
  LargeButton_Bold_16px: 22,
  MediumButton_Bold_14px: 19,
};

/**
 * Finds the size by its text, wherever it stands in the name: "H3_Light_16px" contains "16px" and
 * gives "default". A size that is not in `FontSizeValue` falls back to "s", that is 14 on a line
 * of 21, without a warning.
 */
export function checkSizeFont(fontType: string): FontSizeStep {
  const name = fontType.toLowerCase();
  return Object.entries(FontSizeValue).find(([size]) => name.includes(size))?.[1] ?? 's';
}

/**
 * Takes the first weight found anywhere in the name, or "regular" if there is none.
 * "SmallBody_ExtraBold_14px" meets "extrabold" before "bold". Since the role is searched too, it
 * must not contain a weight: a role called "Highlight" would make any font light.
 */
export function checkTypeFont(fontType: string): FontWeightName {
  const name = fontType.toLowerCase();
  return WEIGHTS_IN_ORDER.find((weight) => name.includes(weight.toLowerCase())) ?? 'regular';
}

/**
 * Undefined means that the name has no line height of its own and that of its size applies.
 */
export const validateLineHeight = (fontType: FontTypeName): number | undefined => LINE_HEIGHTS[fontType];

/**
 * Size and line height for a typography name. "LargeButton_Bold_16px" has the step "default" with
 * 16 and 20.8, but its own entry of 22 replaces the line height.
 */
export function validateSizeAttributes(
  fontType: FontTypeName,
  sizeOnly = false,
): { fontSize: number; lineHeight?: number } {
  const { fontSize, lineHeight } = fontsScales[checkSizeFont(fontType)];
  // With `sizeOnly` the key is absent, not undefined, so spreading the result over another style
  // keeps that style's line height.
  return sizeOnly ? { fontSize } : { fontSize, lineHeight: validateLineHeight(fontType) ?? lineHeight };
}
