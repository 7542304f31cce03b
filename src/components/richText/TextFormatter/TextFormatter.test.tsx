import { act, type ComponentProps, createElement, Fragment, type ReactNode } from 'react';
import { create, type ReactTestRendererNode } from 'react-test-renderer';
import type { TRStyledTextProps } from '@/components/basics/TRStyledText/TRStyledText';
import type { TRHtmlRenderer } from '@/components/richText/html/TRHtmlRenderer';
import { TextFormatter } from './TextFormatter';

/** Texts stand in brackets, behind what sets them apart. */
const mockText = ({ type, color, style, children }: TRStyledTextProps) =>
  createElement(Fragment, null, `[${[type, color, style && 'styled'].filter(Boolean)}:`, children, ']');
const mockHtml = ({ html, useBaseFontTextBold }: ComponentProps<typeof TRHtmlRenderer>) =>
  `{${useBaseFontTextBold ? 'bold:' : ''}${html}}`;
jest.mock('@/components/basics/TRStyledText/TRStyledText', () => ({
  TRStyledText: (props: TRStyledTextProps) => mockText(props),
}));
jest.mock('@/components/richText/html/TRHtmlRenderer', () => ({
  TRHtmlRenderer: (props: ComponentProps<typeof TRHtmlRenderer>) => mockHtml(props),
}));

/** The gaps between lines are the only views. */
const toText = (node: ReactTestRendererNode): string => (typeof node === 'string' ? node : '|');

async function draw(content: ReactNode): Promise<string> {
  const tree = await act(async () => create(createElement(Fragment, null, content)));
  return [tree.toJSON() ?? []].flat().map(toText).join('');
}

const {
  wrapText,
  wrapTextInColor,
  wrapTextInStyle,
  formatBoldText,
  formatSemiBoldText,
  formatMediumText,
  formatColorText,
  formatStyleText,
  formatCustomText,
  renderQuestionBit,
  SEMI_BOLD_PLACEHOLDER,
} = TextFormatter;

test.each([
  [formatBoldText(`Pay ${wrapText(3)} now`), '[:Pay [bold:3] now]'],
  [formatBoldText('Pay **bold**3 now', 'red', { style: {} }), '[red,styled:Pay [bold,red:3 now]]'],
  [formatBoldText('Pay now'), '[:Pay now]'],
  [formatSemiBoldText(`See ${wrapText(2, SEMI_BOLD_PLACEHOLDER)}`), '[:See [semiBold:2]]'],
  [formatMediumText(`From ${wrapText('May')} on`, 's'), '[s:From ][sSemiBold:May][s: on]'],
  [formatMediumText(`From ${wrapText('May')}`), '[:From ][semiBold:May][:]'],
  [formatColorText(`Start: ${wrapTextInColor('May')}.`, 'red', 'grey'), '[grey:Start: ][red:May][grey:.]'],
  [formatStyleText(`In ${wrapTextInStyle('Basics')}.`, {}), '[:In ][styled:Basics][:.]'],
])('sentence %#', async (sentence, text) => {
  expect(await draw(sentence)).toBe(text);
});

test.each([
  [renderQuestionBit('<p>A</p><p class="x">B</p>'), '{bold:A}|{bold:B}|'],
  [renderQuestionBit('One  two<BR />three ', false, true), '{One&nbsp;}[: ]{two}|{three&nbsp;}'],
  // What is opened in one line ends with it.
  [renderQuestionBit('<b>one two<br>three</b>'), '{<b>one two}|{three</b>}'],
])('question %#', async (question, text) => {
  expect(await draw(question)).toBe(text);
});

test('a press on a marked part tells which one it was', () => {
  const onPress = jest.fn();
  const [plain, terms] = formatCustomText({ text: 'To the **custom**terms**custom**', onPress });
  expect(plain?.props).not.toHaveProperty('onPress');
  Object(terms?.props).onPress({ preventDefault: jest.fn() });
  expect(onPress).toHaveBeenCalledWith('terms');
});
