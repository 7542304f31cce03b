/** @jest-environment jsdom */
import { act, fireEvent } from '@testing-library/react';
import type { ComponentProps } from 'react';
import { BackHandler } from 'react-native';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { LayersHost } from '@/components/overlays/Layers/LayersHost';
import type { QuestionRecord } from '@/modules/questions/types';
import { EVENTS, EventBus } from '@/services/EventBus';
import { renderInApp } from '@/store/renderInApp';
import { QuestionFrame } from './QuestionFrame/QuestionFrame';
import { QuestionTipDialog } from './QuestionTipDialog/QuestionTipDialog';
import { TRQuestionsRWrongQuestion } from './TRQuestionsRWrongQuestion/TRQuestionsRWrongQuestion';

const STATEMENT: QuestionRecord = {
  questionanswerId: 1,
  idStep: 9001,
  questionType: 'yesno',
  question: 'Ice &amp; snow cool best.',
  explication: 'They harm the skin.',
  questionanswerMandatory: 1,
  response: 'no',
  responseuser: 'yes',
};

test.each<[Partial<ComponentProps<typeof QuestionFrame>>, isRequired: boolean, isExplained: boolean]>([
  [{ stepState: 'in_progress' }, true, false],
  [{ stepState: 'in_progress', isBoost: true }, false, false],
  [{ stepState: 'user' }, false, false],
  [{ stepState: 'user', explainsAnswers: true }, false, true],
  [{ stepState: 'tarvion' }, false, true],
  [{ stepState: 'tarvion', isBoost: true }, false, false],
])('a question with %j is marked as required: %s, and explained: %s', async (props, isRequired, isExplained) => {
  const { getByRole, queryByText } = await renderInApp(
    <QuestionFrame content={STATEMENT} instructions="Choose" stepState="in_progress" {...props} />,
  );
  getByRole('heading', { name: 'Question Title: Ice & snow cool best.' });
  expect(queryByText('This question is required. *') !== null).toBe(isRequired);
  expect(queryByText('They harm the skin.') !== null).toBe(isExplained);
});

async function showStatement(props: Partial<ComponentProps<typeof TRQuestionsRWrongQuestion>>) {
  const storeAnswer = jest.fn();
  const { getAllByRole } = await renderInApp(
    <TRQuestionsRWrongQuestion
      content={STATEMENT}
      stepState="in_progress"
      screenOrientation="portrait"
      storeAnswer={storeAnswer}
      {...props}
    />,
  );
  const options = getAllByRole(props.stepState === 'tarvion' ? 'radio' : 'checkbox');
  const read = () =>
    options.map((option) => `${option.getAttribute('aria-label')}: ${option.getAttribute('aria-checked')}`);
  for (const option of options) fireEvent.click(option);
  return [...read(), storeAnswer.mock.calls.map(([, , value]) => value).join()];
}

test.each<[Partial<ComponentProps<typeof TRQuestionsRWrongQuestion>>, string[]]>([
  [{ answer: '' }, ['True: false', 'False: false', 'yes,no']],
  [{ answer: 'no' }, ['True: false', 'False: true', 'yes,no']],
  [{ stepState: 'user', answer: 'no' }, ['True: true', 'False: false', '']],
  [{ stepState: 'user', isBoost: true }, ['True: true', 'False: false', 'yes,no']],
  [{ stepState: 'tarvion' }, ['True, Wrong answer: true', 'False, Correction: false', '']],
  [
    { stepState: 'tarvion', isBoost: true, content: { ...STATEMENT, responseuser: 'no' } },
    ['True: false', 'False, Good answer: true', ''],
  ],
])('a statement with %j reads and stores %j', async (props, expected) => {
  expect(await showStatement(props)).toEqual(expected);
});

test('a tip opens over the questions, and the back button closes it', async () => {
  const listen = jest.spyOn(BackHandler, 'addEventListener').mockReturnValue({ remove: jest.fn() });
  const { getByRole, getByText, queryByRole } = await renderInApp(
    <LayersHost>
      <TRTouchableOpacity
        role="button"
        onPress={() => EventBus.emit(EVENTS.SHOW_POPUP_DIALOG, 'Longer than you think.')}
      />
      <QuestionTipDialog />
    </LayersHost>,
  );
  const tip = getByRole('button');
  tip.focus();
  fireEvent.click(tip);
  getByRole('dialog', { name: 'Information' });
  getByText('Longer than you think.');
  act(() => void listen.mock.lastCall?.[1]({ type: 'hardwareBackPress', timeStamp: 0 }));
  expect(queryByRole('dialog')).toBeNull();
});
