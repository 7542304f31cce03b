import { type ComponentType, memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useFontStyles } from '@/components/basics/TRStyledText/useFontStyles';
import { type LateComponent, prepare, useLateComponent } from '@/components/hooks/lateComponent';
import { raiseLine } from '@/services/fonts/lines';
import { defaultColors } from '@/theme/colors';
import { fontsScales } from '@/theme/typography';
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

type ContentProps = RichTextProps & { baseStyle: FontStyle };

const richText: LateComponent<ComponentType<ContentProps>> = {
  load: async () => {
    const [{ RichText }] = await Promise.all([import('./richText/RichText'), prepareHtmlEngine()]);
    return RichText;
  },
};

/** For whoever will show HTML when there may be no network. */
export const prepareRichText = (): Promise<unknown> => prepare(richText);

function Content(props: ContentProps) {
  const RichText = useLateComponent(richText);
  if (RichText) return <RichText {...props} />;
  return RichText === null && <PlainText html={props.html} style={props.baseStyle} />;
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
  const style: FontStyle = {
    textAlign: READING_SIDE,
    fontSize: fontsScales.default.fontSize,
    color: defaultColors.default.blue.secondary900,
    ...regular,
    ...baseFontStyle,
    ...(useBaseFontTextLarge && fontsScales.l),
    ...(useBaseFontTextBold && bold),
  };
  const baseStyle = { ...style, ...raiseLine(style) };
  return (
    <View style={styles.text} testID={testID}>
      {html && TAG.test(html) ? (
        <Content html={html} baseStyle={baseStyle} {...props} />
      ) : (
        <PlainText html={html ?? ''} style={baseStyle} isHiddenFromReaders={props.disableTextAccessibility} />
      )}
    </View>
  );
});

/** In a browser a text does not shrink when it stands in a row. */
const styles = StyleSheet.create({ text: { maxWidth: '100%' } });
