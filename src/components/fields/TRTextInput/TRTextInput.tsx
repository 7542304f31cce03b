import { useFontStyles } from '@/components/basics/TRStyledText/useFontStyles';
import { TextEntry } from '@/platform/textFields';
import type { TextEntryProps } from '@/platform/textFields/types';
import { fontsScales } from '@/theme/typography';

export function TRTextInput({ style, ...props }: TextEntryProps) {
  const { regular } = useFontStyles();
  return <TextEntry {...props} style={[regular, fontsScales.default, style]} />;
}
