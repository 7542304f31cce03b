import RenderHTML, {
  type CustomMixedRenderer,
  defaultHTMLElementModels,
  defaultListStyleSpecs,
  type GenericPressableProps,
  HTMLContentModel,
  HTMLElementModel,
  type ListStyleSpec,
  Text as TextNode,
  useSharedProps,
} from '@native-html/render';
import { createContext, createElement, useContext, useMemo, useRef } from 'react';
import {
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  TouchableOpacity,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import { isRTLMode } from '@/i18n/direction';
import { Metrics } from '@/theme/Metrics';
import { GENERIC_FONTS } from './genericFonts';
import type { HtmlEngineProps, HtmlNode, HtmlStyle, TagProps, TagRenderer } from './types';

/** A browser lets the keyboard reach and press what has an address. Phones know no such property. */
const link = defaultHTMLElementModels.a.extend({
  getReactNativeProps: ({ attributes: { href } }) => {
    const address: object = { href };
    return href ? { native: { accessible: true, accessibilityRole: 'link' }, text: { ...address } } : undefined;
  },
});

const toBlock = (tagName: string) =>
  [tagName, HTMLElementModel.fromCustomModel({ tagName, contentModel: HTMLContentModel.block })] as const;

/** Tags that stand in a line. */
const INLINE = new Set<string>(
  Object.values(defaultHTMLElementModels)
    .filter(({ contentModel }) => contentModel === HTMLContentModel.textual)
    .map(({ tagName }) => tagName),
);

const isDrawnByAttributes = ({ name, attribs, children }: HtmlNode): boolean =>
  INLINE.has(name) && children.length === 0 && Object.keys(attribs).length > 0;

const INVISIBLE = '\u2060';

/** The package draws in no font that it has not been told of, and looks for the first one of a list. */
function findFonts(styles: (HtmlStyle | undefined)[]) {
  const families = styles.flatMap((style) => style?.fontFamily ?? []);
  return { ...GENERIC_FONTS, ...Object.fromEntries(families.map((family) => [family.split(',')[0], family])) };
}

const toRenderer = (Tag: TagRenderer): CustomMixedRenderer =>
  function CustomTag({ InternalRenderer, ...props }) {
    const { tnode, style, TNodeChildrenRenderer } = props;
    return (
      tnode.domNode && (
        <Tag node={tnode.domNode} style={style} original={<InternalRenderer {...props} />}>
          <TNodeChildrenRenderer tnode={tnode} />
        </Tag>
      )
    );
  };

const toRenderers = (tags: Readonly<Record<string, TagRenderer>>) =>
  Object.fromEntries(Object.entries(tags).map(([name, Tag]) => [name, toRenderer(Tag)]));

const ContainerStyle = createContext<StyleProp<ViewStyle>>(undefined);

/** A text may place what it holds anywhere, and must not cover what stands around it. */
const Body = ({ children }: TagProps) => <View style={[styles.clip, useContext(ContainerStyle)]}>{children}</View>;

/** A link around a picture. */
const LinkArea = ({ borderless: _, ...props }: GenericPressableProps) => (
  <TouchableOpacity activeOpacity={Metrics.ACTIVE_OPACITY} {...props} />
);

/** Headings repeat their text as a label. */
const UNNAMED = { accessible: false, accessibilityLabel: undefined, accessibilityRole: undefined };

interface ListNumberProps {
  text: string;
  style: StyleProp<TextStyle>;
}

function ListNumber({ text, style }: ListNumberProps) {
  const { defaultTextProps } = useSharedProps();
  return (
    <Text {...defaultTextProps} style={[style, styles.number]}>
      {text}
    </Text>
  );
}

/** The package's own numbers would grow with the system's letters, and read from the left everywhere. */
const NUMBERS = Object.fromEntries(
  Object.entries(defaultListStyleSpecs)
    .filter(([, { type }]) => type === 'textual')
    .map(([name, { counterStyleRenderer }]): [string, ListStyleSpec] => [
      name,
      {
        ...defaultListStyleSpecs.none,
        type: 'unitary',
        Component: ({ index, ...style }) =>
          createElement(ListNumber, { text: counterStyleRenderer.renderMarker(index), style }),
      },
    ]),
);

/** What is laid out from the right turns lists by itself. */
const LIST = { enableExperimentalRtl: !isRTLMode() };

const NOTHING = {};

/** The only file that knows the package. */
export function HtmlDrawing({
  html,
  containerStyle,
  baseStyle,
  tagStyles = NOTHING,
  classStyles = NOTHING,
  ignoredStyles,
  ignoredTags,
  renderers = NOTHING,
  blocks,
  rewriteNode,
  onRead,
  onLinkPress,
  isHiddenFromReaders = false,
}: HtmlEngineProps) {
  const { width } = useWindowDimensions();
  // The package reads the text anew whenever one of these is another object.
  const reading = useMemo(() => {
    const customHTMLElementModels = { a: link, ...Object.fromEntries((blocks ?? []).map(toBlock)) };
    const knownTags = { html: true, ...defaultHTMLElementModels, ...customHTMLElementModels };
    const onElement = (node: HtmlNode) => {
      rewriteNode?.(node);
      // Otherwise it would leave out their texts.
      if (!Object.hasOwn(knownTags, node.name)) node.name = 'span';
      // And a line without letters, although a renderer may draw something there.
      if (isDrawnByAttributes(node) && Object.hasOwn(renderers, node.name)) node.children.push(new TextNode(INVISIBLE));
    };
    return {
      customHTMLElementModels,
      domVisitors: { onElement },
      fallbackFonts: findFonts([baseStyle, ...Object.values(tagStyles), ...Object.values(classStyles)]),
    };
  }, [baseStyle, tagStyles, classStyles, blocks, renderers, rewriteNode]);
  const customRenderers = useMemo(() => toRenderers({ ...renderers, body: Body }), [renderers]);
  const lastRead = useRef<HtmlNode>(null);

  return (
    <ContainerStyle value={containerStyle}>
      <RenderHTML
        {...reading}
        source={{ html }}
        contentWidth={width}
        baseStyle={baseStyle}
        tagsStyles={tagStyles}
        classesStyles={classStyles}
        ignoredStyles={ignoredStyles}
        ignoredDomTags={ignoredTags}
        onTTreeChange={({ domNode }) => {
          // The engine also calls this when only the function is another one.
          if (!domNode || domNode === lastRead.current) return;
          lastRead.current = domNode;
          onRead?.(domNode);
        }}
        customListStyleSpecs={NUMBERS}
        renderers={customRenderers}
        renderersProps={{
          a: {
            onPress: (event, _address, { href = '' }) => {
              event.preventDefault();
              onLinkPress(href);
            },
          },
          ol: LIST,
          ul: LIST,
        }}
        defaultTextProps={{ allowFontScaling: false, selectable: undefined, 'aria-hidden': isHiddenFromReaders }}
        defaultViewProps={isHiddenFromReaders ? UNNAMED : undefined}
        GenericPressable={LinkArea}
        enableExperimentalMarginCollapsing
        enableExperimentalBRCollapsing
        enableExperimentalGhostLinesPrevention
      />
    </ContainerStyle>
  );
}

const styles = StyleSheet.create({
  clip: { overflow: 'hidden' },
  number: { writingDirection: isRTLMode() ? 'rtl' : 'ltr' },
});
