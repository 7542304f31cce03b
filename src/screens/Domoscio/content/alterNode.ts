import type { HtmlNode } from '@/components/richText/html/types';

export const isFormula = ({ name, attribs }: HtmlNode): boolean =>
  name === 'span' && (attribs.class?.split(/\s+/).includes('ql-formula') ?? false);

/** A paragraph that begins with a picture becomes that picture. */
export function alterNode(node: HtmlNode): void {
  const [first] = node.children;
  if (node.name === 'p' && first && 'attribs' in first && first.name === 'img') {
    node.name = first.name;
    node.attribs = first.attribs;
    node.children = [];
  }
  // The editor leaves there what it has drawn itself.
  if (isFormula(node)) node.children = [];
}
