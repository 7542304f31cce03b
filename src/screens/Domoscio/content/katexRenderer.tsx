import type { TagRenderer } from '@/components/richText/html/types';
import { isFormula } from './alterNode';
import { Katex } from './Katex';

/** Formulas stand in a "span" of their own. All others show what they hold. */
export const katexRenderer = (
  setKatexWidth?: (width: number) => void,
  status?: string,
): Record<'span', TagRenderer> => ({
  span: ({ node, style, original }) =>
    isFormula(node) ? (
      <Katex
        expression={node.attribs['data-value'] ?? ''}
        status={status}
        setKatexWidth={setKatexWidth}
        fontSize={style.fontSize}
      />
    ) : (
      original
    ),
});
