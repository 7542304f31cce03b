/*
 * Gives names to the app's text styles, each made of a typography name and, where needed, a
 * colour, an underline or a line height setting. `getAvailableStyles` builds the table, and on
 * loading this module turns one such table into a map of frozen entries, from which `getTextStyle`
 * answers. That map therefore keeps the kind of device found at load time, while a later call of
 * `getAvailableStyles` asks again. A map has no inherited keys, so a name like "constructor" finds
 * nothing.
 */
import { device } from '@/platform/device';
import { defaultColors } from './colors';
import { FontType, type FontTypeName } from './typography';

/**
 * One flat record without nested objects, so freezing it once protects all of it. A style without
 * `color` leaves the choice to whoever draws the text.
 */
export interface NamedTextStyle {
  font: FontTypeName;
  /** "primary" means the company's colour. */
  color?: string;
  underline?: boolean;
  useDefaultLineHeight?: boolean;
}

/**
 * Taken from the fixed palette at load time. The company's colour can differ, which is why the
 * table holds the word "primary" for it and no value.
 */
const { medium, light } = defaultColors.grey;

/** A new table at each call. */
export function getAvailableStyles() {
  // Decides the fonts of `headerTitle`, `tab` and `bigEmoji`; the other styles are the same on
  // phones and tablets. A tab, for example, has 16px on a tablet and 14px elsewhere.
  const isTablet = device.isTablet();
  return {
    title1: { font: FontType.SmallBody_Bold_14px, color: medium, useDefaultLineHeight: true },
    title2: { font: FontType.H3_Bold_16px, color: light },
    title3: { font: FontType.H3_Bold_16px },
    title4: { font: FontType.H3_Bold_16px, color: medium, useDefaultLineHeight: true },
    title5: { font: FontType.H2_Bold_18px, useDefaultLineHeight: true },
    title6: { font: FontType.H3_Bold_16px },
    headerTitle: {
      font: isTablet ? FontType.Body_Bold_16px : FontType.Labels_Bold_14px,
      color: medium,
      useDefaultLineHeight: true,
    },
    subtitle: { font: FontType.SmallBody_Regular_14px, color: medium },
    subtitle1: { font: FontType.Body_Regular_16px, color: medium },
    biggerSubtitle: { font: FontType.Body_SemiBold_16px, color: medium },
    more: { font: FontType.SmallBody_Bold_14px, color: 'primary', useDefaultLineHeight: true },
    link: { font: FontType.SmallBody_Regular_14px, underline: true },
    link2: { font: FontType.SmallBody_Regular_14px, useDefaultLineHeight: true },
    dialogTitle: { font: FontType.Body_Bold_16px, useDefaultLineHeight: true },
    progress: { font: FontType.SmallBody_SemiBold_14px, color: 'primary' },
    label: { font: FontType.Labels_Bold_14px, color: light, useDefaultLineHeight: true },
    tab: { font: isTablet ? FontType.Body_SemiBold_16px : FontType.SmallBody_SemiBold_14px },
    button: { font: FontType.MediumButton_Bold_14px },
    largeButton: { font: FontType.LargeButton_Bold_16px },
    xxsSemiBold: { font: FontType.Mini_MobileSemiBold_10px },
    xsBold: { font: FontType.Mini_Bold_12px },
    xsSemiBold: { font: FontType.Mini_SemiBold_12px },
    s: { font: FontType.SmallBody_Regular_14px },
    sLight: { font: FontType.SmallBody_Light_14px },
    sBold: { font: FontType.SmallBody_Bold_14px },
    sSemiBold: { font: FontType.SmallBody_SemiBold_14px },
    light: { font: FontType.Body_Light_16px },
    regular: { font: FontType.Body_Regular_16px },
    bold: { font: FontType.Body_Bold_16px },
    semiBold: { font: FontType.Body_SemiBold_16px },
    m: { font: FontType.H2_Regular_18px },
    mSemiBold: { font: FontType.H2_SemiBold_18px },
    mBold: { font: FontType.H2_Bold_18px },
    l: { font: FontType.H1_Regular_20px },
    lBold: { font: FontType.H1_Bold_20px },
    lSemiBold: { font: FontType.H1_SemiBold_20px },
    xl: { font: FontType.XL_Regular_22px },
    xlSemiBold: { font: FontType.XL_SemiBold_22px },
    xlBold: { font: FontType.XL_Bold_22px },
    xxl: { font: FontType.XXL_Regular_24px },
    xxlBold: { font: FontType.XXL_Bold_24px },
    xxxl: { font: FontType.Emoji_Regular_30px },
    xxxlSemiBold: { font: FontType.XXXL_SemiBold_30px },
    xxxlBold: { font: FontType.XXXL_Bold_30px },
    bigNumber: { font: FontType.Number_SemiBold_36px },
    bigInfo: { font: FontType.Info_Regular_40px },
    bigInfoBold: { font: FontType.Info_Bold_40px },
    bigEmoji: { font: isTablet ? FontType.Emoji_Tablet_Regular_40px : FontType.Emoji_Regular_30px },
  } satisfies Record<string, NamedTextStyle>;
}

/**
 * The union of the names in the table. The `satisfies` there checks each entry without widening
 * the keys to plain strings, which would make this type accept any text.
 */
export type TextStyleName = keyof ReturnType<typeof getAvailableStyles>;

/** Made once: long lists draw thousands of texts. */
const textStyles = new Map<string, Readonly<NamedTextStyle>>(
  Object.entries(getAvailableStyles()).map(([name, style]) => [name, Object.freeze(style)]),
);

/** Nothing for an unknown name. */
export const getTextStyle = (name: string): Readonly<NamedTextStyle> | undefined => textStyles.get(name);
