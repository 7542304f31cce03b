import { useMemo, useState } from 'react';
import type { StyleProp, TextStyle, ViewStyle } from 'react-native';
import { useFontStyles } from '@/components/basics/TRStyledText/useFontStyles';
import { HtmlEngine } from '@/components/richText/html/HtmlEngine';
import type { TagRenderer } from '@/components/richText/html/types';
import { OPEN_SANS } from '@/services/fonts/fonts';
import { LinkingService } from '@/services/linking/LinkingService';
import { domToolkit } from '../toolkit/styles/domToolkit';
import { deleteTags } from '../toolkit/texts';
import { alterNode } from './alterNode';
import { getQuestionContentRenderer } from './getQuestionContentRenderer';
import { getTagStyles, type TagStyles, toBaseStyle } from './tagStyles';
import type { AdditionalOptions } from './types';

interface HtmlToNativeViewsProps {
  /** Anything but a text shows nothing. */
  html: unknown;
  /** Makes one paragraph of a text that is none. */
  encapsulate?: boolean;
  /** Of paragraphs. "left" is the side where reading starts. */
  textAlign?: TextStyle['textAlign'];
  /** "qcm" for a choice, "pairing" for one of a pair. */
  origin?: string;
  /** The text stands in a row that can be dragged: pictures are small. */
  isDnD?: boolean;
  /** Pictures are as wide as the page. */
  isFullWidth?: boolean;
  /** Of each paragraph. */
  maxLines?: number;
  /** "danger" draws formulas in red. */
  status?: string;
  /** Hears the width of each formula. Always the same function: another one draws the text anew. */
  setKatexWidth?: (width: number) => void;
  /** Always the same object. The weight of a style chooses the face of the font. */
  tagsStyles?: TagStyles;
  containerStyle?: StyleProp<ViewStyle>;
  /** In place of all renderers of this folder. Always the same object. */
  customRenderer?: Readonly<Record<string, TagRenderer>>;
}

const PROMPT = {
  ...domToolkit.domText18,
  ...domToolkit.domTextCenter,
  ...domToolkit.domMarginRemove,
  ...domToolkit.domPaddingRemove,
};
const PROMPT_STYLES: TagStyles = { p: PROMPT, span: PROMPT };

const CONTAINER: ViewStyle = { ...domToolkit.domFlexRow, ...domToolkit.domFlexWrap };

const BLOCK = /<(?:p|div|img|ul|ol|h\d|table|pre|blockquote)\b/i;

const wrap = (html: string): string =>
  `${html.startsWith('<p>') ? '' : '<p>'}${html}${html.endsWith('</p>') ? '' : '</p>'}`;

/** Every text of a question: HTML with pictures and formulas. */
export function HtmlToNativeViews({
  html,
  encapsulate = false,
  textAlign,
  origin,
  isDnD,
  isFullWidth,
  maxLines,
  status,
  setKatexWidth,
  tagsStyles = PROMPT_STYLES,
  containerStyle = CONTAINER,
  customRenderer,
}: HtmlToNativeViewsProps) {
  // The engine reads the text anew whenever the styles are another object.
  const [faces] = useState(useFontStyles(OPEN_SANS));
  const tagStyles = useMemo(() => getTagStyles(faces, tagsStyles), [faces, tagsStyles]);
  const baseStyle = useMemo(() => toBaseStyle(tagStyles), [tagStyles]);

  const content = typeof html === 'string' ? html.replace(/<\/?html\b[^>]*>/gi, '') : '';
  // Words that stand in nothing are a paragraph, too.
  const text = encapsulate || !(customRenderer || BLOCK.test(content)) ? wrap(content) : content;
  const additionalOptions: AdditionalOptions = {
    hasImageInHtml: text.includes('<img'),
    hasTextInHtml: /\S/.test(deleteTags(text)),
    isPropositionLayout: origin === 'qcm' || origin === 'pairing',
    ...{ isFullWidth, status, textAlign, isDnD, maxLines },
  };
  const renderers = customRenderer ?? getQuestionContentRenderer({ setKatexWidth, additionalOptions });

  if (typeof html !== 'string') return null;
  return (
    <HtmlEngine
      html={text}
      containerStyle={containerStyle}
      baseStyle={baseStyle}
      tagStyles={tagStyles}
      renderers={renderers}
      rewriteNode={alterNode}
      onLinkPress={LinkingService.openUrl}
    />
  );
}
