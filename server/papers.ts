import { escapeHtml } from './webPage';

/** One page of a document. */
export interface Page {
  title: string;
  lines: string[];
}

const escapeText = (text: string): string => text.replace(/[\\()]/g, String.raw`\$&`);

const toLine = (text: string, index: number): string =>
  `BT /Plain 13 Tf 40 ${455 - 24 * index} Td (${escapeText(text)}) Tj ET`;

/** In the page's own commands: the title, a line below it, and the text. */
const drawContent = ({ title, lines }: Page): string =>
  [
    `BT /Bold 24 Tf 40 520 Td (${escapeText(title)}) Tj ET`,
    '0 0.67 0.33 rg 40 500 48 5 re f 0 g',
    ...lines.map(toLine),
  ].join('\n');

const [CATALOGUE, PAGES, BOLD, PLAIN, FIRST_PAGE] = [1, 2, 3, 4, 5];

const toFont = (name: string): string =>
  `<< /Type /Font /Subtype /Type1 /BaseFont /${name} /Encoding /WinAnsiEncoding >>`;

/** The letters are those that every reader has, so only languages of western Europe can be written. */
export function createPdf(pages: Page[]): Buffer {
  const toId = (index: number) => FIRST_PAGE + 2 * index;
  const objects = [
    `<< /Type /Catalog /Pages ${PAGES} 0 R >>`,
    `<< /Type /Pages /Kids [${pages.map((_, index) => `${toId(index)} 0 R`).join(' ')}] /Count ${pages.length} >>`,
    toFont('Helvetica-Bold'),
    toFont('Helvetica'),
    ...pages.flatMap((page, index) => {
      const content = drawContent(page);
      const fonts = `<< /Bold ${BOLD} 0 R /Plain ${PLAIN} 0 R >>`;
      return [
        `<< /Type /Page /Parent ${PAGES} 0 R /MediaBox [0 0 420 595] /Contents ${toId(index) + 1} 0 R /Resources << /Font ${fonts} >> >>`,
        `<< /Length ${content.length} >>\nstream\n${content}\nendstream`,
      ];
    }),
  ];

  let file = '%PDF-1.4\n';
  const places = objects.map((object, index) => {
    const place = file.length;
    file += `${index + 1} 0 obj\n${object}\nendobj\n`;
    return `${String(place).padStart(10, '0')} 00000 n \n`;
  });
  const size = objects.length + 1;
  const table = `xref\n0 ${size}\n0000000000 65535 f \n${places.join('')}`;
  const end = `trailer\n<< /Size ${size} /Root ${CATALOGUE} 0 R >>\nstartxref\n${file.length}\n%%EOF\n`;
  return Buffer.from(file + table + end, 'latin1');
}

/** The same as a part of a web page. */
export const drawPage = ({ title, lines }: Page): string =>
  `<h2>${escapeHtml(title)}</h2>${lines.map((line) => `<p>${escapeHtml(line)}</p>`).join('')}`;
