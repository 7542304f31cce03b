import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import type { HtmlNode, TagProps, TagRenderer } from '@/components/richText/html/types';
import { toTextAlign } from '@/platform/textAlign';
import { defaultColors } from '@/theme/colors';
import { katexRenderer } from './katexRenderer';
import { PinchableImage } from './PinchableImage';
import type { AdditionalOptions } from './types';

/** The element before this one. Between them may stand a line end of the code. */
function findFormer({ previousSibling }: HtmlNode): HtmlNode | undefined {
  let node = previousSibling;
  while (node && !('attribs' in node)) node = node.previousSibling;
  return node ?? undefined;
}

type ParagraphProps = TagProps & Pick<AdditionalOptions, 'textAlign' | 'maxLines'>;

function Paragraph({ node, style, textAlign = 'center', maxLines, children }: ParagraphProps) {
  const isBesidePicture = findFormer(node)?.name === 'img';
  return (
    <Text
      allowFontScaling={false}
      numberOfLines={maxLines}
      style={[style, { textAlign: toTextAlign(textAlign) }, isBesidePicture ? styles.besidePicture : styles.line]}
    >
      {children}
    </Text>
  );
}

const List = ({ children }: { children: ReactNode }) => (
  <View role="list" style={styles.list}>
    <View style={styles.items}>{children}</View>
  </View>
);

const ListItem = ({ children }: { children: ReactNode }) => (
  <View role="listitem" style={styles.item}>
    <TRIcon name="fa-solid fa-period" size={10} color={defaultColors.black} style={styles.mark} />
    <View style={styles.itemText}>{children}</View>
  </View>
);

interface RendererOptions {
  setKatexWidth?: (width: number) => void;
  additionalOptions: AdditionalOptions;
}

/** How the tags of a question are drawn. */
export function getQuestionContentRenderer({
  setKatexWidth,
  additionalOptions,
}: RendererOptions): Record<string, TagRenderer> {
  const { textAlign, maxLines, status } = additionalOptions;
  return {
    img: ({ node: { attribs } }) => (
      <PinchableImage imageUrl={attribs.src} label={attribs.alt} additionalOptions={additionalOptions} />
    ),
    p: (props) => <Paragraph {...props} textAlign={textAlign} maxLines={maxLines} />,
    ul: List,
    li: ListItem,
    ...katexRenderer(setKatexWidth, status),
  };
}

const styles = StyleSheet.create({
  line: { width: '100%' },
  // Below it, if less room than this is left.
  besidePicture: { flexGrow: 1, flexShrink: 1, flexBasis: 80, alignSelf: 'center' },
  list: { width: '100%', alignItems: 'center' },
  items: { maxWidth: '100%' },
  item: { flexDirection: 'row', alignItems: 'baseline', gap: 4 },
  // From the lower edge of the letters to their middle.
  mark: { transform: [{ translateY: -4 }] },
  itemText: { flexShrink: 1 },
});
