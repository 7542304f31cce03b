import { memo } from 'react';
import { View } from 'react-native';
import { useFontStyles } from '@/components/TRStyledText/useFontStyles';
import { defaultColors } from '@/theme/colors';
import { fontsScales } from '@/theme/typography';
import { truncateContent } from '@/utils/htmlText';
import { createLateComponent } from './createLateComponent';
import { prepareHtmlEngine } from './HtmlEngine';
import { PlainText } from './PlainText';
import { READING_SIDE } from './readingSide';
import type { RichTextProps } from './richText/RichText';
import type { FontStyle } from './types';

interface TRHtmlRendererProps extends Omit<RichTextProps, 'html'> {
  html: string | null | undefined;
  /** Goes over the default style of texts. */
  baseFontStyle?: FontStyle;
  useBaseFontTextBold?: boolean;
  useBaseFontTextLarge?: boolean;
  testID?: string;
}

const TAG = /<[a-z/!?]/i;

const lateRichText = createLateComponent(async () => {
  const [{ RichText }] = await Promise.all([import('./richText/RichText'), prepareHtmlEngine()]);
  return RichText;
});

function Content({ html, baseStyle, ...props }: RichTextProps & { baseStyle: FontStyle }) {
  const RichText = lateRichText.useComponent();
  if (RichText) return <RichText html={html} baseStyle={baseStyle} {...props} />;
  return RichText === null && <PlainText html={truncateContent(html)} style={baseStyle} />;
}

/** Draws a text that may hold HTML. */
export const TRHtmlRenderer = memo(function TRHtmlRenderer({
  html,
  baseFontStyle,
  useBaseFontTextBold = false,
  useBaseFontTextLarge = false,
  testID,
  ...props
}: TRHtmlRendererProps) {
  const { regular, bold } = useFontStyles();
  const baseStyle: FontStyle = {
    textAlign: READING_SIDE,
    fontSize: fontsScales.default.fontSize,
    color: defaultColors.default.blue.secondary900,
    ...regular,
    ...baseFontStyle,
    ...(useBaseFontTextLarge && fontsScales.l),
    ...(useBaseFontTextBold && bold),
  };
  return (
    <View testID={testID}>
      {html && TAG.test(html) ? (
        <Content html={html} baseStyle={baseStyle} {...props} />
      ) : (
        <PlainText html={html ?? ''} style={baseStyle} isHiddenFromReaders={props.disableTextAccessibility} />
      )}
    </View>
  );
});
