import { StyleSheet, Text, type TextProps, type TextStyle } from 'react-native';
import { useSelector } from 'react-redux';
import { hasAppDirection, isRTLMode } from '@/i18n/direction';
import { i18n } from '@/i18n/i18n';
import { textColorsSelector } from '@/modules/customization/selectors';
import { FittingText } from '@/platform/fittingText';
import { toTextAlign } from '@/platform/textAlign';
import { OPEN_SANS } from '@/services/fonts/fonts';
import { withHighLines } from '@/services/fonts/lines';
import { defaultColors } from '@/theme/colors';
import { getTextStyle, type TextStyleName } from '@/theme/textStyles';
import { checkTypeFont, FontType, type FontTypeName, validateSizeAttributes } from '@/theme/typography';
import { useFontStyles } from './useFontStyles';

export interface TRStyledTextProps extends TextProps {
  type?: TextStyleName;
  /** Takes the place of the type's size and weight. */
  fontType?: FontTypeName;
  /** @deprecated Use `type`. */
  size?: string;
  /** @deprecated Use `type`. */
  weight?: string;
  /** "primary" is the company's colour. */
  color?: string;
  /** Keeps the colour in the customer edition whose texts all have the default one. */
  forceColor?: boolean;
  /** "left" is the side where reading starts. */
  align?: TextStyle['textAlign'];
  underline?: boolean;
  useDefaultLineHeight?: boolean;
  /** Writes smaller where a word would break in two, or the text would lose its end. */
  fits?: boolean;
  /** By default the company's. */
  fontFamily?: string;
  /** Part of the memorisation sessions, which have a look of their own. */
  isDomoscio?: boolean;
}

const { labelsAndText, domoscio } = defaultColors;

/** The style that the older way of naming it means: "s" and "bold" make "sBold". */
function toStyleName(size = '', weight = ''): string {
  if (!size && !weight) return '';
  console.warn("'size' and 'weight' are deprecated props. Use 'type' prop instead");
  return size && weight ? size + weight.charAt(0).toUpperCase() + weight.slice(1) : size || weight;
}

/** Every text of the app. */
export function TRStyledText({
  type,
  fontType,
  size,
  weight,
  color,
  forceColor = false,
  align = 'left',
  underline = false,
  useDefaultLineHeight = false,
  fits = false,
  fontFamily,
  isDomoscio = false,
  style,
  ...textProps
}: TRStyledTextProps) {
  const { primary, isAlwaysDefault } = useSelector(textColorsSelector);
  const faces = useFontStyles(isDomoscio ? OPEN_SANS : fontFamily);

  const olderName = toStyleName(size, weight);
  const named = getTextStyle(type ?? olderName);
  const font = fontType ?? named?.font ?? FontType.Body_Regular_16px;
  const defaultColor = isDomoscio ? domoscio.text.darkBlue : labelsAndText.default;
  const isPrimary = color === 'primary' || named?.color === 'primary';

  const look = [
    faces[checkTypeFont(font)],
    validateSizeAttributes(font, useDefaultLineHeight || named?.useDefaultLineHeight),
    { color: isPrimary ? primary : (color ?? named?.color ?? defaultColor), textAlign: toTextAlign(align) },
    (underline || named?.underline) && styles.underline,
    isRTLMode() && hasAppDirection(textProps.children) && styles.fromRight,
    style,
    isAlwaysDefault && !forceColor && styles.alwaysDefault,
  ];
  const Letters = fits ? FittingText : Text;
  return (
    <Letters
      allowFontScaling={false}
      lineBreakStrategyIOS={i18n.locale === 'ko-KR' ? 'hangul-word' : undefined}
      {...textProps}
      style={withHighLines(look)}
    />
  );
}

const styles = StyleSheet.create({
  fromRight: { writingDirection: 'rtl' },
  underline: { textDecorationLine: 'underline' },
  alwaysDefault: { color: labelsAndText.default },
});
