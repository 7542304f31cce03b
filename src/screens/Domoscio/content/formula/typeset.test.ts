import { typeset } from './typeset';

beforeEach(() => jest.spyOn(console, 'debug').mockReturnValue());

test.each([
  [String.raw`\frac{1}{4}`, true],
  [String.raw`\text{é} \in \mathbb{R}`, true],
  // The same label again, as when a question is drawn once more.
  [String.raw`\begin{equation} \label{a} x \end{equation}`, true],
  [String.raw`\begin{equation} \label{a} x \end{equation}`, true],
  [String.raw`\frac{1}{`, false],
  [String.raw`\href{https://acme.example}{x}`, false],
  [String.raw`\newcommand{\sum}{x} \sum`, false],
  // The command would last, and change the next formula.
  [String.raw`\DeclareMathOperator{\acme}{x} \acme`, false],
  [String.raw`\acme`, false],
  ['x'.repeat(200), true],
  ['x'.repeat(201), false],
])('%j is a formula: %j', (source, expected) => expect(typeset(source) !== undefined).toBe(expected));
