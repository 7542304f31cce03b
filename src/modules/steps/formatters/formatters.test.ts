import type { QuestionRecord } from '@/modules/questions/types';
import { device } from '@/platform/device';
import type { StepContentAnswer, StepDetailAnswer } from '../answers';
import type { StepRecord, StepType } from '../types';
import { formatStepContent } from './content';
import { formatStepForTrainingView } from './items';
import { formatQuestionBit } from './questions';

jest.mock('./temporaryLinks', () => jest.requireActual('./temporaryLinks.android'));

const detailOf = (stepWidget: StepType, others: Partial<StepDetailAnswer> = {}): StepDetailAnswer => ({
  stepId: 1,
  stepWidget,
  ...others,
});

afterEach(() => jest.restoreAllMocks());

test('every content has a title, a description and the time spent, and the fields of its kind', () => {
  expect(formatStepContent('text', { content: '<p>A</p>' }, detailOf('text', { stepTotalTimeSpent: '125.5' }))).toEqual(
    {
      elapsedTime: 125.5,
      trainingStepDescription: '',
      stepTitle: '',
      stepType: 'text',
      content: '<p>A</p>',
    },
  );
  expect(formatStepContent('h5p', { launch_url: '/h5p' }, detailOf('h5p'))).toMatchObject({
    launch_url: '/h5p',
    stepType: 'h5p',
  });
});

test('questions come in their order with a status, and the answer stays as it came', () => {
  const questions: QuestionRecord[] = [3, 1, 2].map((position) => ({
    questionanswerId: position,
    idStep: 5,
    questionType: 'fillintheblanks',
    position,
    questionBits: ['<b>a ', ' b'],
  }));
  const answer = Object.freeze({ questions: Object.freeze(questions) as QuestionRecord[], minimumscore: 80 });
  const content = formatStepContent('survey', answer, detailOf('survey'));
  expect(content).toMatchObject({
    stepType: 'quiz',
    minimumscore: 80,
    questions: [1, 2, 3].map((position) => ({ position, status: 'success', questionBits: ['<b>a ', '<b> b'] })),
  });
  expect(content).not.toHaveProperty('originalQuestions');
  expect(questions[0]).toMatchObject({ position: 3, questionBits: ['<b>a ', ' b'] });

  const exam = formatStepContent('exam', { questions: null }, detailOf('exam', { userstepstateState: 'pending' }));
  expect(exam).toMatchObject({ stepType: 'exam', pendingCorrection: true, questions: [] });
});

test('the numbers of a quiz count as such when they come as texts', () => {
  const texts = { limited: '3', remainingTest: '0', timer: '60', minimumscore: '62.5', showcorrection: '0' };
  // The platform's own type knows numbers alone.
  const answer: StepContentAnswer = { ...JSON.parse(JSON.stringify(texts)), result: null, stepDescription: '7' };
  expect(formatStepContent('exam', answer, detailOf('exam'))).toMatchObject({
    ...{ limited: 3, remainingTest: 0, timer: 60, minimumscore: 62.5, showcorrection: 0 },
    result: null,
    stepDescription: '7',
  });
});

test.each([
  [
    ['<p>Hello <b>my</b> ', ' world', ' end</p>'],
    ['<p>Hello <b>my</b> ', '<p> world', ' end</p>'],
  ],
  [
    ['<i class="a"><img src="b.png">', 'c'],
    ['<i class="a"><img src="b.png">', '<i class="a">c'],
  ],
  [
    ['The <em>old</em><br> town of ', ' lies here.'],
    ['The <em>old</em><br> town of ', ' lies here.'],
  ],
])('the markup of %j goes on behind the blanks', (questionBits, expected) => {
  expect(formatQuestionBit({ questionType: 'dragthewords', questionBits }).questionBits).toEqual(expected);
});

test('files that were handed in have readable names, also those that were never encoded', () => {
  const fileOf = (name: string, extension?: string) => ({ id: 1, name, extension, createddate: '', url: '' });
  const data = [fileOf('my%20report', 'pdf'), fileOf('100%'), fileOf('a', '%D1%84')];
  expect(formatStepContent('fileupload', { data }, detailOf('fileupload'))).toMatchObject({
    sentFiles: [
      { name: 'my report.pdf', type: 'document' },
      { name: '100%', type: undefined },
      { name: 'a.ф', type: undefined },
    ],
  });
});

test.each([
  ['29', '/temporary'],
  ['28', '/url'],
])('on Android with version %s a document comes from %s', (version, url) => {
  jest.spyOn(device, 'getSystemVersion').mockReturnValue(version);
  const content = { type: 'upload', tempLink: '/temporary', boxid: 5, url: '/url' };
  expect(formatStepContent('document', content, detailOf('document'))).toMatchObject({ url, tempLink: '/temporary' });
});

test.each<[state: string, step: StepRecord, isOnline: boolean, can: [see: boolean, open: boolean, download: boolean]]>([
  ['online', { type: 'text' }, true, [true, true, true]],
  ['online and locked', { type: 'text', status: 'locked' }, true, [true, false, true]],
  ['on its way to the device', { type: 'text', downloadState: 'in_progress' }, true, [true, true, false]],
  ['offline', { type: 'text' }, false, [false, false, false]],
  ['offline with a copy', { type: 'text', downloadState: 'terminated' }, false, [true, true, false]],
  ['offline with answers that wait', { type: 'exam', isQueued: true }, false, [true, true, false]],
  ['a package that is syncing', { type: 'scorm', uploadType: 'upload' }, true, [true, false, false]],
])('what can be done with a step that is %s', (_, step, isOnline, can) => {
  const item = { userstepstateId: 1, data: {}, offlineData: {}, offlineUIs: [], isSyncing: true };
  const row = formatStepForTrainingView(4, { items: { 4: step } }, { serverUrl: null, items: { 4: item } }, isOnline);
  expect([row?.canAccessUI, row?.canAccess, row?.canDownload]).toEqual(can);
});
