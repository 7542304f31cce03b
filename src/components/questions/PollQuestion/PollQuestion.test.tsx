/** @jest-environment jsdom */
import { fireEvent } from '@testing-library/react';
import type { ComponentProps } from 'react';
import { renderInApp } from '@/store/renderInApp';
import { PollQuestion } from './PollQuestion';
// Heavy, and otherwise loaded within the first test.
import '@/components/richText/html/HtmlDrawing';
import '@/components/richText/html/richText/RichText';

const CHOICES = [
  { label: 'By reading', value: 81 },
  { label: '<img src="/doing.png">', value: 82 },
];
const RESULTS = [{ label: 'By reading', count: 6, percent: 60 }];

const show = (props: Partial<ComponentProps<typeof PollQuestion>>) =>
  renderInApp(
    <PollQuestion
      content="How do you learn best?"
      stepState="in_progress"
      choices={CHOICES}
      storeAnswer={jest.fn()}
      {...props}
    />,
  );

test('only a value of the same kind is chosen, and each press tells one', async () => {
  const storeAnswer = jest.fn();
  const { getByRole, queryByRole, unmount } = await show({ answer: '81', storeAnswer, isMandatory: true });
  getByRole('heading', { name: 'Question Title: How do you learn best?' });
  expect(queryByRole('radio', { checked: true })).toBeNull();
  fireEvent.click(getByRole('radio', { name: 'Image 2' }));
  expect(storeAnswer).toHaveBeenCalledWith(82);
  unmount();

  const chosen = await show({ answer: 81 });
  chosen.getByRole('radio', { name: 'By reading', checked: true });
});

test.each<[Partial<ComponentProps<typeof PollQuestion>>, isShown: boolean]>([
  [{ stepState: 'user', results: { list: RESULTS } }, true],
  [{ stepState: 'user', userAnswer: RESULTS }, true],
  [{ stepState: 'user', results: { list: [] }, userAnswer: RESULTS }, false],
  [{ stepState: 'tarvion', results: { list: RESULTS } }, false],
])('with %j the results are shown: %s', async (props, isShown) => {
  const { queryByText, queryByRole } = await show(props);
  expect(queryByText('(6)') !== null).toBe(isShown);
  expect(queryByRole('radio')).toBeNull();
});

test.each<[Partial<ComponentProps<typeof PollQuestion>>, isRequired: boolean]>([
  [{}, false],
  [{ isMandatory: true }, true],
  [{ isMandatory: true, stepState: 'user' }, false],
  [{ content: { questionanswerId: 8, idStep: 9001, questionType: 'survey', questionanswerMandatory: 1 } }, true],
])('a poll with %j is marked as required: %s', async (props, isRequired) => {
  const { queryByText } = await show(props);
  expect(queryByText('This question is required. *') !== null).toBe(isRequired);
});
