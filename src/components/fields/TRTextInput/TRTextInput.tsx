import { useFontStyles } from '@/components/basics/TRStyledText/useFontStyles';
import { TextEntry } from '@/platform/textFields';
import type { TextEntryProps } from '@/platform/textFields/types';
import { withHighLines } from '@/services/fonts/lines';
import { fontsScales } from '@/theme/typography';

export function TRTextInput({ style, ...props }: TextEntryProps) {
  const { regular } = useFontStyles();
  return <TextEntry allowFontScaling={false} {...props} style={withHighLines([regular, fontsScales.default, style])} />;
}
