import type { ReactElement } from 'react';
import { Dimensions, type StyleProp, type TextStyle, View } from 'react-native';
import { TRStyledText, type TRStyledTextProps } from '@/components/basics/TRStyledText/TRStyledText';
import { TRHtmlRenderer } from '@/components/richText/html/TRHtmlRenderer';
import type { FontStyle } from '@/components/richText/html/types';
import { Metrics } from '@/theme/Metrics';
import type { TextStyleName } from '@/theme/textStyles';
import { TextFormatter as TextTools } from '@/utils/TextFormatter';

type Color = string | null;

/** The names that have a semi-bold one beside them. */
type MediumType = {
  [Name in TextStyleName]: `${Name}SemiBold` extends TextStyleName ? Name : never;
}[TextStyleName];

const { BOLD_PLACEHOLDER, SEMI_BOLD_PLACEHOLDER, COLOR_PLACEHOLDER, CUSTOM_PLACEHOLDER, STYLE_PLACEHOLDER } = TextTools;

/** Draws each piece of a sentence. What stood between two markers is `isMarked`. */
const mapPieces = <Piece,>(
  text: string,
  marker: string,
  draw: (piece: string, isMarked: boolean, key: number) => Piece,
) => text.split(marker).map((piece, index) => draw(piece, index % 2 === 1, index));

/** One text, in which the marked parts have another weight. */
const formatWeight =
  (marker: string, type: TextStyleName) =>
  (text: string, color: Color = null, props?: TRStyledTextProps): ReactElement => (
    <TRStyledText color={color ?? undefined} {...props}>
      {mapPieces(text, marker, (piece, isMarked, key) =>
        isMarked ? (
          <TRStyledText key={key} type={type} color={color ?? undefined}>
            {piece}
          </TRStyledText>
        ) : (
          piece
        ),
      )}
    </TRStyledText>
  );

const formatMediumText = (text: string, type?: MediumType): ReactElement[] =>
  mapPieces(text, BOLD_PLACEHOLDER, (piece, isMarked, key) => (
    <TRStyledText key={key} type={isMarked ? (type ? `${type}SemiBold` : 'semiBold') : type} useDefaultLineHeight>
      {piece}
    </TRStyledText>
  ));

const formatColorText = (text: string, color: string, plainColor?: string): ReactElement[] =>
  mapPieces(text, COLOR_PLACEHOLDER, (piece, isMarked, key) => (
    <TRStyledText key={key} color={isMarked ? color : plainColor}>
      {piece}
    </TRStyledText>
  ));

const formatStyleText = (text: string, style: StyleProp<TextStyle>): ReactElement[] =>
  mapPieces(text, STYLE_PLACEHOLDER, (piece, isMarked, key) => (
    <TRStyledText key={key} style={isMarked && style}>
      {piece}
    </TRStyledText>
  ));

interface CustomText {
  text: string;
  color?: string;
  isBold?: boolean;
  /** Receives the text of the pressed part. */
  onPress?: (piece: string) => void;
}

/** A browser lets the keyboard reach and press what has an address, be it that of the page itself. */
const ADDRESS: object = { href: '' };

const formatCustomText = ({ text, color, isBold, onPress }: CustomText): ReactElement[] =>
  mapPieces(text, CUSTOM_PLACEHOLDER, (piece, isMarked, key) =>
    isMarked ? (
      <TRStyledText
        key={key}
        type={isBold ? 'bold' : undefined}
        color={color}
        {...(onPress && {
          ...ADDRESS,
          role: 'link',
          onPress: (event) => {
            event.preventDefault();
            onPress(piece);
          },
          testID: `text-link-${key}`,
        })}
      >
        {piece}
      </TRStyledText>
    ) : (
      <TRStyledText key={key}>{piece}</TRStyledText>
    ),
  );

const LINE_END = /<br\s*\/?>|<\/h[1-9]>|<\/p>/i;
const TAG = /<[a-z/][^>]*>/i;

/** Draws one line of a question: whole when it holds a tag, otherwise word by word, so that the line can wrap. */
function renderQuestionBitWord(
  html: string,
  key: number,
  fullWidth = false,
  plain = false,
  baseFontStyle?: FontStyle,
): ReactElement[] {
  const { GRIDx2, PAGE_PADDING } = Metrics;
  const mediaMaxWidth = fullWidth ? Dimensions.get('window').width - 2 * GRIDx2 - 2 * PAGE_PADDING : undefined;
  if (TAG.test(html)) {
    return [
      <TRHtmlRenderer
        key={key}
        html={html}
        mediaMaxWidth={mediaMaxWidth}
        baseFontStyle={baseFontStyle}
        shouldAdjustImages
        isQuizStep
      />,
    ];
  }

  const words = html.split(' ');
  return words.flatMap((word, index) => {
    const isLast = index === words.length - 1;
    const wordKey = `${key}-${index}`;
    if (!word) return isLast ? [] : <TRStyledText key={wordKey}> </TRStyledText>;
    return (
      <TRHtmlRenderer
        key={wordKey}
        html={isLast ? word : `${word}&nbsp;`}
        mediaMaxWidth={mediaMaxWidth}
        useBaseFontTextBold={!plain}
        useBaseFontTextLarge={!plain}
      />
    );
  });
}

/** Ends a line of the container, and keeps the next one at a distance. */
const drawLineEnd = (line: number): ReactElement => <View key={`end-${line}`} style={{ width: '100%', height: 16 }} />;

/** The text of a question, for a container whose lines wrap. The style is for lines with tags, which wrap themselves. */
function renderQuestionBit(html: string, fullWidth = false, plain = false, baseFontStyle?: FontStyle): ReactElement[] {
  const lines = html.split(LINE_END).map((line) => line.replace(/<p[^>]*>/i, ''));
  return lines.flatMap((line, index) => [
    ...(line ? renderQuestionBitWord(line, index, fullWidth, plain, baseFontStyle) : []),
    ...(index < lines.length - 1 ? [drawLineEnd(index)] : []),
  ]);
}

/** All that is done with texts, before and while they are drawn. */
export const TextFormatter = {
  ...TextTools,
  formatSemiBoldText: formatWeight(SEMI_BOLD_PLACEHOLDER, 'semiBold'),
  formatBoldText: formatWeight(BOLD_PLACEHOLDER, 'bold'),
  formatMediumText,
  formatColorText,
  formatStyleText,
  formatCustomText,
  renderQuestionBit,
  _renderQuestionBitWord: renderQuestionBitWord,
};
