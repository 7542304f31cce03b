import type { UnknownAction } from '@reduxjs/toolkit';
import type { QuestionRecord } from '@/modules/questions/types';
import {
  addTempUploadedFiles,
  removeAllStepsByIds,
  resetProgressStepsOffline,
  setPendingStepStatus,
  setStatusQuestion,
  storeSentFile,
  storeStep,
  storeSteps,
  storeTempUploadedFiles,
  updateSteps,
} from './actions';
import { INITIAL_STATE, stepsReducer } from './reducer';
import type { FileUploadContent, QuizContent, SentFile, StepRecord } from './types';

const COMMON = { elapsedTime: 0, trainingStepDescription: '', stepTitle: '' };
const upload: FileUploadContent = { ...COMMON, stepType: 'fileupload', description: '' };
const quizOf = (...questions: QuestionRecord[]): QuizContent => ({ ...COMMON, stepType: 'quiz', questions });

const reduce = (items: Record<number, StepRecord>, ...actions: UnknownAction[]) =>
  actions.reduce(stepsReducer, { items }).items;

test('the detail of a course renews its steps and keeps what was opened and downloaded', () => {
  const opened: StepRecord = { title: 'Old', score: 80, content: quizOf(), downloadState: 'terminated' };
  const steps = reduce(
    { 1: opened, 2: { score: 80 } },
    storeSteps({ 1: { title: 'New', score: undefined }, 2: { score: null }, 3: { id: 3 } }),
  );
  expect(steps).toEqual({ 1: { ...opened, title: 'New' }, 2: { score: null }, 3: { id: 3 } });
});

test('a step that is fetched again keeps what only the device knows of its content', () => {
  const file = { uri: 'file:///a', fileName: 'a', type: 'image' } as const;
  const former = { deadline: '2030-01-01', content: { ...upload, description: 'Old', uploadedFiles: { a: file } } };
  const steps = reduce({ 1: former }, storeStep(1, { prev: null, next: null }, { ...upload, description: 'New' }));
  expect(steps[1]).toMatchObject({ content: { description: 'New', uploadedFiles: { a: file } } });
  expect(steps[1]?.deadline).toBeUndefined();
  expect(Date.now() - (steps[1]?.lastFetchDate ?? 0)).toBeLessThan(1000);
});

test('a copy on the device is forgotten when its download was cut off, or by the number of its step', () => {
  const items: Record<number, StepRecord> = { 1: { downloadState: 'in_progress' }, 2: { downloadState: 'terminated' } };
  const started = reduce({ ...items, 3: { isDocumentDownloading: true } }, resetProgressStepsOffline());
  expect(started).toEqual({ 1: {}, 2: { downloadState: 'terminated' }, 3: {} });
  expect(started[2]).toBe(items[2]);
  expect(reduce(items, removeAllStepsByIds([2, 3]))).toEqual({ 1: { downloadState: 'in_progress' }, 2: {} });
});

test('nothing is begun for a step that was never met or opened', () => {
  const actions = [
    updateSteps([{ stepId: 2, stepTitle: 'A' }]),
    setPendingStepStatus(1),
    setStatusQuestion(1, 5, 'success'),
  ];
  expect(reduce({ 1: {} }, ...actions)).toEqual({ 1: {} });
  expect(stepsReducer(undefined, { type: 'any' })).toEqual(INITIAL_STATE);
});

test('a question corrected on the device keeps its result and the answer', () => {
  const questions: QuestionRecord[] = [
    { questionanswerId: 5, idStep: 1, questionType: 'yesno' },
    { questionanswerId: 6, idStep: 1, questionType: 'dragthewords' },
    { questionanswerId: 7, idStep: 1, questionType: 'yesno', responseuser: 'no' },
  ];
  const steps = reduce(
    { 1: { content: quizOf(...questions) } },
    setStatusQuestion(1, 5, 'success', 'yes', 'responseuser'),
    setStatusQuestion(1, 6, 'incorrect', { answersArr: ['a'], answerTally: [0], id: 6 }, ['answersArr', 'answerTally']),
    setStatusQuestion(1, 7, 'incorrect', '', 'responseuser'),
  );
  expect(steps[1]?.content).toEqual(
    quizOf(
      { questionanswerId: 5, idStep: 1, questionType: 'yesno', status: 'success', error: false, responseuser: 'yes' },
      {
        questionanswerId: 6,
        idStep: 1,
        questionType: 'dragthewords',
        status: 'incorrect',
        error: true,
        answersArr: ['a'],
        answerTally: [0],
      },
      { questionanswerId: 7, idStep: 1, questionType: 'yesno', status: 'incorrect', error: true, responseuser: 'no' },
    ),
  );
});

test('a picked file waits until it is uploaded, can be tried again, or is dropped', () => {
  const pick = (fileName: string) => ({ uri: `file:///${fileName}`, fileName, type: 'image' }) as const;
  const steps = reduce(
    { 1: { content: upload } },
    addTempUploadedFiles(1, [
      pick('sent'),
      pick('failed'),
      pick('refused'),
      pick('waiting'),
      { ...pick('lost'), uri: '' },
    ]),
    storeTempUploadedFiles(1, [
      { ...pick('sent'), url: '/tmp/sent', status: true },
      { ...pick('failed'), isRetry: true },
      { fileName: 'refused', status: false },
    ]),
  );
  expect(steps[1]?.content).toEqual({
    ...upload,
    uploadedFiles: {
      sent: { ...pick('sent'), url: '/tmp/sent', isRetry: false },
      failed: { ...pick('failed'), isRetry: true },
      waiting: pick('waiting'),
    },
  });
});

test('a file that is handed in comes first and finishes the step', () => {
  const fileOf = (id: number): SentFile => ({ id, name: '', createddate: '', url: '' });
  const steps = reduce({ 1: { content: upload } }, storeSentFile(1, fileOf(1)), storeSentFile(1, fileOf(2)));
  expect(steps[1]).toEqual({ status: 'success', content: { ...upload, sentFiles: [fileOf(2), fileOf(1)] } });
});
