/** @jest-environment jsdom */
import { fireEvent, screen } from '@testing-library/react';
import { renderInApp } from '@/store/renderInApp';
import type { ItemElement, ParseRecord } from '../toolkit/items';
import type { CorrectionRecord, ItemDisplay } from '../toolkit/types';
import { Matching } from './matching/Matching';
import { OpenText } from './openText/OpenText';
import { canPlay } from './players';

const onCorrect = jest.fn<void, [CorrectionRecord, number, string | null]>();
beforeEach(() => onCorrect.mockClear());

const SENT: ItemDisplay = { correction: true, history: true };

const toContent = (assessmentItem: ItemElement): ParseRecord => ({ error: false, assessmentItem });

const askForText = (expected: string): ParseRecord =>
  toContent({
    $: { identifier: 'open_text', concept: 'Burns' },
    itemBody: [{ prompt: ['How long?'] }],
    responseCondition: [{ responseIf: [{ setOutcomeValue: [{ baseValue: [expected] }] }] }],
  });

async function answer(expected: string) {
  const draw = (changed: { display?: ItemDisplay; answers?: string } = {}) => (
    <OpenText content={askForText(expected)} contentIndex={2} display={{}} onCorrect={onCorrect} {...changed} />
  );
  const { rerender } = await renderInApp(draw());
  const field = screen.getByRole<HTMLTextAreaElement>('textbox');
  return {
    field,
    type: (value: string) => fireEvent.change(field, { target: { value } }),
    show: (changed: Parameters<typeof draw>[0]) => rerender(draw(changed)),
  };
}

test.each([
  ['<b>let it run for ten minutes</b>', 'Let it run for ten minutes', 100],
  ['R&amp;D', 'R&D', 100],
  ['Twenty minutes', 'an hour', 0],
  ['caf&#233; froid', 'cafe froid', 100],
  ['20 minutes', '2 minutes', 0],
  ['<p>20 minutes</p>', '20 minuts', 100],
  ['112', '211', 0],
])('where %s is expected, "%s" scores %i', async (expected, typed, score) => {
  const { type } = await answer(expected);
  type(typed);
  expect(onCorrect.mock.calls).toEqual([
    [expect.objectContaining({ score, openTextAnswer: typed.replaceAll(' ', '') }), 2, 'Burns'],
  ]);
});

test('the correction shows what was sent, whatever the field has held since', async () => {
  const { field, type, show } = await answer('Twenty minutes');
  type('twenty minutes');
  type(' ');
  expect(onCorrect).toHaveBeenCalledTimes(1);
  expect(field.value).toBe(' ');
  show({ display: SENT });
  expect(field.value).toBe('twenty minutes');

  show({});
  type('an hour');
  show({ display: SENT, answers: 'twentyminutes' });
  expect(field.value).toBe('twentyminutes');
  expect(screen.queryByTestId('open-text-expected')).toBeNull();
});

const PAIRS = toContent({
  responseDeclaration: [
    {
      correctResponse: [
        {
          value: [
            { $: { fixedValue: '0' }, _: '[1,2]' },
            { $: { fixedValue: '1' }, _: '[4,3]' },
          ],
        },
      ],
    },
  ],
  itemBody: [
    {
      associateInteraction: [
        {
          simpleAssociableChoice: [
            'Burn',
            'Water',
            'Half',
            '<span class="ql-formula" data-value="\\frac12"></span>',
          ].map((label, index) => ({ $: { identifier: String(index + 1) }, _: label })),
        },
      ],
    },
  ],
});

test.each<[string, ItemDisplay, object[], string[]]>([
  [
    'stored answers with their marks',
    SENT,
    [
      { id: 2, label: 'Water', right: true },
      { id: 4, label: 'Ice', right: false },
    ],
    ['Burn, Water, Good answer', 'Half, Ice, Wrong answer'],
  ],
  ['rows of a question that was left out', SENT, [], ['Burn, Wrong answer', 'Half, Wrong answer']],
  ['the expected pairs', { history: true }, [], ['Burn, Water, Correction', 'Half, \\frac12, Correction']],
])('a screen reader hears %s', async (_, display, answers, heard) => {
  await renderInApp(
    <Matching content={PAIRS} contentIndex={0} display={display} answers={answers} onCorrect={onCorrect} />,
  );
  expect(screen.getAllByRole('img').map((row) => row.getAttribute('aria-label'))).toEqual(heard);
  expect(onCorrect).not.toHaveBeenCalled();
});

const HOLE = { $: { defaultValue: '1' }, mapEntry: [{ $: { mapKey: 'quarter' } }] };
const CHOICES = { prompt: ['What cools?'], simpleChoice: [{ $: { identifier: 'A' }, _: 'Water' }] };
const RIGHT = { correctResponse: [{ value: ['A'] }] };

test.each<[string, boolean, ItemElement]>([
  [
    'holes',
    true,
    { responseDeclaration: [{ mapping: [HOLE] }], itemBody: ['One <object class="ql-hole" num="1"></object>'] },
  ],
  ['holes', false, { responseDeclaration: [{ mapping: [HOLE] }], itemBody: ['One quarter'] }],
  [
    'choice',
    true,
    {
      responseDeclaration: [{ $: { cardinality: 'single' }, ...RIGHT }],
      itemBody: [{ choiceInteraction: [CHOICES] }],
    },
  ],
  ['choice', false, { responseDeclaration: [RIGHT], itemBody: [{ choiceInteraction: [CHOICES] }] }],
  ['action', false, { itemBody: ['Call them'] }],
])('a question of the kind "%s" can be answered: %s', (identifier, expected, item) => {
  expect(canPlay(toContent({ $: { identifier }, ...item }))).toBe(expected);
});
