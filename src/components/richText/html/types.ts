import type { CSSPropertyNameList, Element, MixedStyleDeclaration } from '@native-html/render';
import type { ComponentType, ReactElement, ReactNode } from 'react';
import type { StyleProp, TextStyle, ViewStyle } from 'react-native';

/** An element of a parsed text. */
export type HtmlNode = Element;

export type HtmlStyle = MixedStyleDeclaration;

/** What a text hands on to all that stands in it. */
export type FontStyle = Omit<TextStyle, keyof ViewStyle>;

export interface TagProps {
  node: HtmlNode;
  /** All that the text and its owner say about the tag. */
  style: TextStyle & ViewStyle;
  /** What the tag holds. The owner's own text has to stand around it. */
  children: ReactNode;
  /** The tag as it is drawn without a renderer, with what it holds. */
  original: ReactElement;
}

export type TagRenderer = ComponentType<TagProps>;

export interface HtmlEngineProps {
  html: string;
  /** Lies directly around the text, and cuts off what leaves it. */
  containerStyle?: StyleProp<ViewStyle>;
  baseStyle?: FontStyle;
  tagStyles?: Record<string, HtmlStyle>;
  classStyles?: Record<string, HtmlStyle>;
  /** Names of properties that count for nothing where they stand in the text. */
  ignoredStyles?: CSSPropertyNameList;
  /** What these tags hold is left out too. */
  ignoredTags?: string[];
  /** Always the same object: another one draws all its tags anew. */
  renderers?: Readonly<Record<string, TagRenderer>>;
  /** Tags that HTML does not know, or that are only drawn by a renderer. Each begins a line. */
  blocks?: readonly string[];
  /** Called for each element after those that it holds. May change its name, attributes and children. */
  rewriteNode?: (node: HtmlNode) => void;
  /** Called with the text's outermost node once it has been read and rewritten. */
  onRead?: (root: HtmlNode) => void;
  onLinkPress: (address: string) => void;
  /** For owners that say the text themselves. */
  isHiddenFromReaders?: boolean;
}
