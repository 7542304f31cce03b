import RenderHTML, {
  type CustomMixedRenderer,
  type GenericPressableProps,
  HTMLContentModel,
  HTMLElementModel,
} from '@native-html/render';
import { createContext, useContext, useMemo } from 'react';
import {
  type StyleProp,
  StyleSheet,
  TouchableOpacity,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import { isRTLMode } from '@/i18n/direction';
import { Metrics } from '@/theme/Metrics';
import { GENERIC_FONTS } from './genericFonts';
import type { HtmlEngineProps, HtmlStyle, TagProps, TagRenderer } from './types';

const toBlock = (tagName: string) =>
  HTMLElementModel.fromCustomModel({ tagName, contentModel: HTMLContentModel.block });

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

const mapValues = <Value, Result>(record: Readonly<Record<string, Value>>, map: (value: Value) => Result) =>
  Object.fromEntries(Object.entries(record).map(([key, value]) => [key, map(value)]));

/** The package draws in no font that it has not been told of, and looks for the first one of a list. */
function findFonts(styles: (HtmlStyle | undefined)[]) {
  const families = styles.flatMap((style) => style?.fontFamily ?? []);
  return { ...GENERIC_FONTS, ...Object.fromEntries(families.map((family) => [family.split(',')[0], family])) };
}

/** A link around a picture. */
const LinkArea = ({ borderless: _, ...props }: GenericPressableProps) => (
  <TouchableOpacity activeOpacity={Metrics.ACTIVE_OPACITY} {...props} />
);

/** Headings repeat their text as a label. */
const UNNAMED = { accessible: false, accessibilityLabel: undefined, accessibilityRole: undefined };

const ContainerStyle = createContext<StyleProp<ViewStyle>>(undefined);

/** A text may place what it holds anywhere, and must not cover what stands around it. */
const Body = ({ children }: TagProps) => (
  <View style={[styles.clip, useContext(ContainerStyle)]}>{children}</View>
);

/** The only file that knows the package. */
export function HtmlDrawing({
  html,
  containerStyle,
  baseStyle,
  tagStyles = {},
  classStyles = {},
  ignoredStyles = [],
  ignoredTags = [],
  renderers = {},
  blocks = [],
  rewriteNode,
  onRead,
  onLinkPress,
  isHiddenFromReaders = false,
}: HtmlEngineProps) {
  const { width } = useWindowDimensions();
  const customRenderers = useMemo(() => mapValues({ ...renderers, body: Body }, toRenderer), [renderers]);
  // A page that is laid out from the right turns all lists by itself.
  const list = { enableExperimentalRtl: !isRTLMode() };

  return (
    <ContainerStyle value={containerStyle}>
      <RenderHTML
        source={{ html }}
        contentWidth={width}
        baseStyle={baseStyle}
        tagsStyles={tagStyles}
        classesStyles={classStyles}
        fallbackFonts={findFonts([baseStyle, ...Object.values(tagStyles), ...Object.values(classStyles)])}
        ignoredStyles={ignoredStyles}
        ignoredDomTags={ignoredTags}
        customHTMLElementModels={Object.fromEntries(blocks.map((name) => [name, toBlock(name)]))}
        domVisitors={{ onElement: rewriteNode }}
        onTTreeChange={({ domNode }) => domNode && onRead?.(domNode)}
        renderers={customRenderers}
        renderersProps={{ a: { onPress: (_event, _address, { href = '' }) => onLinkPress(href) }, ol: list, ul: list }}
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

const styles = StyleSheet.create({ clip: { overflow: 'hidden' } });
