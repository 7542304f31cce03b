/*
 * Draws one glyph of the icon font as a text that ignores the user's font scaling and is hidden
 * from screen readers. The caller's `style` comes last and so wins over size and colour.
 */
import { type StyleProp, Text, type TextStyle } from 'react-native';
import { GLYPHS, type GlyphName } from './glyphs';

interface IconProps {
  name: GlyphName;
  size: number;
  color: string;
  style?: StyleProp<TextStyle>;
  testID?: string;
}

/** A character of the icon font. */
export const Icon = ({ name, size, color, style, testID }: IconProps) => (
  <Text
    allowFontScaling={false}
    aria-hidden
    style={[{ fontFamily: 'icon', fontSize: size, lineHeight: size, color }, style]}
    testID={testID}
  >
    {GLYPHS[name]}
  </Text>
);
