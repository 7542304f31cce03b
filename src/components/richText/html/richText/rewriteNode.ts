import type { HtmlNode } from '../types';

/** What a link to an attached file becomes. */
export const ATTACHED_FILE = 'attached-file';

/** Classes of what a style thickens or slants. Each face of a font is a family of its own, which phones cannot know. */
export const BOLD = 'custom-bold';
export const ITALIC = 'custom-italic';

const FACES: [declaration: RegExp, className: string][] = [
  [/(^|;)\s*font-weight:\s*(?:bold|bolder|[6-9]00)\s*(?=;|$)/i, BOLD],
  [/(^|;)\s*font-style:\s*(?:italic|oblique)\s*(?=;|$)/i, ITALIC],
];

const hasClass = ({ attribs }: HtmlNode, name: string): boolean => attribs.class?.split(/\s+/).includes(name) ?? false;

const addStyle = ({ attribs }: HtmlNode, style: string): void => {
  attribs.style = `${style};${attribs.style ?? ''}`;
};

function chooseFaces({ attribs }: HtmlNode): void {
  for (const [declaration, className] of FACES) {
    // The system's fonts know what to do.
    if (!attribs.style || /font-family/i.test(attribs.style) || !declaration.test(attribs.style)) continue;
    attribs.style = attribs.style.replace(declaration, '$1');
    attribs.class = `${attribs.class ?? ''} ${className}`.trim();
  }
}

function rename(node: HtmlNode): void {
  const { name, attribs } = node;
  const isBordered = hasClass(node, 'fr-text-bordered');
  if (name === 'a' && hasClass(node, 'fr-file')) node.name = ATTACHED_FILE;
  if (name === 'p' && isBordered) node.name = 'div';
  if (name === 'label') node.name = isBordered ? 'div' : 'p';
  if (name === 'pre') {
    node.name = 'p';
    attribs.class = 'custom-pre';
  }
  if (name === 'font') {
    node.name = 'span';
    if (attribs.color) addStyle(node, `color: ${attribs.color}`);
    if (attribs.face) addStyle(node, `font-family: ${attribs.face}`);
  }
}

/** Turns what the editor writes into what the engine can draw. */
export function rewriteNode(node: HtmlNode): void {
  const { name, attribs, children } = node;
  // Lines without a height would lie upon one another.
  if (attribs.style) attribs.style = attribs.style.replaceAll('line-height: 0px;', '');

  if (hasClass(node, 'fr-text-uppercase')) {
    for (const child of children) {
      if ('data' in child) child.data = child.data.toUpperCase();
    }
  }
  const firstItem = children.find((child) => 'attribs' in child);
  if (name === 'ul' && firstItem?.attribs.style?.includes('list-style-type: none;')) addStyle(node, 'display: none');
  rename(node);
  chooseFaces(node);
}
