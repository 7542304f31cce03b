/** @jest-environment jsdom */
import { screen } from '@testing-library/react';
import { storeBoostAnswer, storeBoostAnswerResponseState, storeBoostQuestionsData } from '@/modules/boost/actions';
import type { QuestionRecord } from '@/modules/questions/types';
import { renderInApp } from '@/store/renderInApp';
import { startEmptyStore } from '@/store/testStore';
import { loadOutlines } from '@/theme/icons/names';
import { BoostQuestion } from './BoostQuestion';
// Heavy, and otherwise loaded within the first test.
import '@/components/questions/views';

beforeAll(loadOutlines);

const CAPITAL: QuestionRecord = {
  questionanswerId: 5,
  idStep: 1,
  questionType: 'dragthewords',
  questionBits: ['France: ', '.'],
  correctAnswers: ['Paris'],
};

test.each([
  ['paris', 'success', ['paris, Good answer']],
  ['Oslo', 'failed', ['Oslo, Wrong answer', 'Paris, Correction']],
] as const)('the expected words are repeated only below a wrong answer: %s', async (data, verdict, heard) => {
  const { store } = await startEmptyStore();
  store.dispatch(storeBoostQuestionsData({ list: [5], items: { 5: CAPITAL } }, false, 5));
  store.dispatch(storeBoostAnswer(1, 5, [{ data, type: 'tags', index: 0 }]));
  store.dispatch(storeBoostAnswerResponseState(5, verdict));
  await renderInApp(<BoostQuestion question={CAPITAL} />, store);
  const words = await screen.findAllByRole('img');
  expect(words.map((word) => word.getAttribute('aria-label'))).toEqual(heard);
});
