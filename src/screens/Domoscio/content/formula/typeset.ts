import type { LiteElement, LiteNode } from 'mathjax-full/js/adaptors/lite/Element';
import { liteAdaptor } from 'mathjax-full/js/adaptors/liteAdaptor';
import { RegisterHTMLHandler } from 'mathjax-full/js/handlers/html';
import { TeX } from 'mathjax-full/js/input/tex';
import 'mathjax-full/js/input/tex/ams/AmsConfiguration';
import { mathjax } from 'mathjax-full/js/mathjax';
import { SVG } from 'mathjax-full/js/output/svg';
import { getErrorMessage } from '@/utils/errors';

/** Thousandths of the letters' size. */
export interface TypesetFormula {
  viewBox: string;
  width: number;
  height: number;
  /** How far it reaches below the line. */
  depth: number;
  shapes: readonly LiteNode[];
}

/** More letters would hold up an old phone noticeably. */
const MAX_LENGTH = 200;

/** The only command that defines another one. All later formulas would know it. */
const DEFINITION = /\\DeclareMathOperator/;

const throwError = (_: unknown, error: Error): never => {
  throw error;
};

RegisterHTMLHandler(liteAdaptor());

const typesetter = mathjax.document('', {
  InputJax: new TeX({ packages: ['base', 'ams'], ignoreDuplicateLabels: true, formatError: throwError }),
  // Each letter is a shape of its own: ids would have to differ from those of all other formulas.
  OutputJax: new SVG({ fontCache: 'none' }),
});

/** Nothing for what is no formula, or too long for one. */
export function typeset(source: string): TypesetFormula | undefined {
  if (source.length > MAX_LENGTH || DEFINITION.test(source)) return undefined;
  try {
    const container: LiteElement = typesetter.convert(source, { display: false });
    const [drawing] = container.children;
    if (!drawing || !('attributes' in drawing)) return undefined;
    const viewBox = String(drawing.attributes.viewBox);
    const [, top = 0, width = 0, height = 0] = viewBox.split(' ').map(Number);
    return { viewBox, width, height, depth: top + height, shapes: drawing.children };
  } catch (error) {
    console.debug('A formula could not be typeset:', getErrorMessage(error));
    return undefined;
  }
}
