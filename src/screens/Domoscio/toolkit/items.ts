/** A question as its XML says it: an element without attributes and children is its text. */
export type ItemNode = string | ItemElement;

export interface ItemElement {
  /** Attributes. */
  $?: Readonly<Record<string, string>>;
  /** Text. */
  _?: string;
  /** The children of each name, in their order. */
  [name: string]: ItemNode[] | Readonly<Record<string, string>> | string | undefined;
}

/** What has become of a question's XML. */
export type ParseRecord = { error: false; assessmentItem?: ItemNode } | { error: true; message: string };

export const getChildren = (node: ItemNode | undefined, name: string): ItemNode[] => {
  const children = typeof node === 'object' ? node[name] : undefined;
  return Array.isArray(children) ? children : [];
};

/** The first element along the path. */
export const findNode = (node: ItemNode | undefined, ...path: string[]): ItemNode | undefined =>
  path.reduce<ItemNode | undefined>((parent, name) => getChildren(parent, name)[0], node);

export const getText = (node: ItemNode | undefined): string => (typeof node === 'object' ? node._ : node) ?? '';

export const getAttribute = (node: ItemNode | undefined, name: string): string | undefined =>
  typeof node === 'object' ? node.$?.[name] : undefined;

export const getItem = (content: ParseRecord | string | null | undefined): ItemNode | undefined =>
  typeof content === 'object' && content && !content.error ? content.assessmentItem : undefined;

export const getKind = (content: ParseRecord | string | null | undefined): string | undefined =>
  getAttribute(getItem(content), 'identifier');

/** The skill that the question is about. */
export const getConcept = (content: ParseRecord | string | null | undefined): string | undefined =>
  getAttribute(getItem(content), 'concept');
