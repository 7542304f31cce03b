import type { StepContentAnswer } from '@/modules/steps/answers';
import { signInLearner } from '../asApp';
import { preparePlatform } from '../preparePlatform';
import { QUESTIONS } from '../scenarios/standard/questions';

const [BASICS, DRAWN, THIRTY, WRITTEN, FORTY, SURVEY] = [1511, 1513, 1514, 1515, 1516, 1518];

const { platform } = preparePlatform();
let bearer: string;

/** As the app names the fields of its forms. */
const toFields = (value: unknown, name: string): [name: string, value: string][] =>
  typeof value === 'object' && value
    ? Object.entries(value).flatMap(([key, part]) => toFields(part, `${name}[${key}]`))
    : [[name, String(value)]];

function toForm(questions: object[], timespent = 5): FormData {
  const form = new FormData();
  for (const [name, value] of [...toFields(questions, 'questions'), ...toFields(timespent, 'timespent')]) {
    form.append(name, value);
  }
  return form;
}

const call = (path: string, body?: FormData, company = 'acme') =>
  fetch(`${platform.url}/mw${path}`, {
    method: body ? 'POST' : 'GET',
    headers: { Authorization: bearer, 'X-Subdomain': company },
    body,
  });

const read = async (path: string): Promise<StepContentAnswer> => (await call(path)).json();
const readQuiz = (step: number, correction = true) =>
  read(`/step_quiz/${step}?visualization=true&correction=${correction}`);

/** Answers to questions by their ids. Gives what the platform says, if anything. */
async function send(path: string, answers: Record<number, object>, timespent?: number): Promise<string> {
  const questions = Object.entries(answers).map(([id, answer]) => ({ id, questionCorrected: 1, ...answer }));
  return (await call(path, toForm(questions, timespent))).text();
}
const sendQuiz = (step: number, answers: Record<number, object>, timespent?: number) =>
  send(`/step_quiz/validateQuiz/${step}`, answers, timespent);

const find = ({ questions }: StepContentAnswer, id: number) =>
  questions?.find(({ questionanswerId }) => questionanswerId === id);

beforeEach(async () => {
  ({ bearer } = await signInLearner(`${platform.url}/mw`, 'acme'));
});

const check = (...ids: number[]) => ({ choices: ids.map((id) => ({ id, is_right: 'true' })) });
const pair = (...cards: string[][]) => ({
  response: JSON.stringify(cards.map((texts) => texts.map((text) => ({ img: '', text })))),
});

/** By the number of the demo question: a right answer and a wrong one, as the app sends them. */
const SENT: [number: number, right: object, wrong: object][] = [
  [1, { response: 'no' }, { response: 'yes' }],
  [2, check(21), check(22)],
  [3, check(31, 32), check(31, 33)],
  [5, { answersArr: ['Paris', 'Oslo', 'Rome'] }, { answersArr: ['Paris', 'Rome', ''] }],
  [6, { answersArr: ['ten', 'cool'] }, { answersArr: ['10', 'hot'] }],
  [
    4,
    pair(['Burn', 'Cool water'], ['Cut', 'Plaster'], ['Sprain', 'Ice pack']),
    pair(['Burn', 'Plaster'], ['Cut', 'Cool water'], ['Sprain', 'Ice pack']),
  ],
  [7, { response: '[[0.31,0.58],[0.51,0.61],[0.93,0.6]]' }, { response: '[[0.31,0.58],[0.51,0.61],[0.5,0.2]]' }],
];

test('answers of each kind are corrected, whatever the app thinks of them', async () => {
  const places = SENT.map(([number, right, wrong], index) => ({ number, right, wrong, place: index + 1 }));
  const answers = places.flatMap(({ place, right, wrong }) => [
    [place, right],
    [place + SENT.length, wrong],
  ]);
  expect(await sendQuiz(THIRTY, Object.fromEntries(answers))).toBe('');

  const content = await readQuiz(THIRTY);
  for (const { number, place } of places) {
    expect(find(content, place)).toMatchObject(QUESTIONS[number - 1]?.right ?? {});
    expect(find(content, place + SENT.length)).toMatchObject(QUESTIONS[number - 1]?.wrong ?? {});
    // Not answered.
    expect(find(content, place + 2 * SENT.length)).toMatchObject({ error: true });
  }
  expect(content).toMatchObject({ correction: true, result: 23, success: false });
  const { questions } = await readQuiz(THIRTY, false);
  expect(questions?.some(({ responseuser, answersArr }) => responseuser ?? answersArr)).toBe(false);
});

test('a quiz has its tries, and the best of them counts', async () => {
  const stand = async () => {
    const { step } = await (await call(`/trainings/Training/getTrainingViewStepDetails/151/${BASICS}`)).json();
    const { result, remainingTest, timespent } = await readQuiz(BASICS);
    return [step.userstepstateState, result, remainingTest, timespent];
  };
  expect(await stand()).toEqual([null, undefined, 3, undefined]);
  await sendQuiz(BASICS, { 1: { response: 'no' } });
  expect(await stand()).toEqual(['failed', 33, 2, 5]);
  await sendQuiz(BASICS, { 1: { response: 'no' }, 2: check(21) }, 7);
  expect(await stand()).toEqual(['success', 67, 1, 7]);
  await sendQuiz(BASICS, {}, 9);
  expect(await stand()).toEqual(['success', 0, 0, 9]);
  expect(await sendQuiz(BASICS, { 1: { response: 'no' } })).toBe('{"error":"no_attempt_left"}');
});

test('what was drawn stays until it is sent, and can be answered again', async () => {
  const path = `/step_randomquiz/${DRAWN}?visualization=true`;
  const draw = async (query = '') =>
    (await read(path + query)).questions?.map(({ questionanswerId }) => questionanswerId) ?? [];
  const first = await draw();
  expect([first.length, await draw()]).toEqual([3, first]);

  const answers = Object.fromEntries(first.map((id) => [id, SENT.find(([number]) => number === id)?.[1] ?? {}]));
  for (const _ of ['sent', 'sent again']) {
    expect(await send(`/step_randomquiz/validateQuiz/${DRAWN}`, answers)).toBe('');
    expect([(await read(path)).result, (await draw()).sort()]).toEqual([100, [...first].sort()]);
  }
  expect(await draw('&correction=false')).toHaveLength(3);
});

test('of an exam that was sent back only those questions are open', async () => {
  const { questions, reopened } = await readQuiz(FORTY, false);
  const open = questions?.filter((question) => question.reopened === 'true');
  expect([reopened, open?.map(({ questionanswerId }) => questionanswerId)]).toEqual([true, [20]]);

  const before = await readQuiz(FORTY);
  await sendQuiz(FORTY, { 20: { response: 'Not marked as open' } });
  expect(await readQuiz(FORTY)).toMatchObject({ reopened: true, questions: before.questions });
  await sendQuiz(FORTY, {
    19: { response: 'Changed', questionreopened: 1 },
    20: { response: 'Call them', questionreopened: 1 },
  });
  const after = await readQuiz(FORTY);
  expect(after.reopened).toBe(false);
  expect(find(after, 19)).toEqual(find(before, 19));
  expect(find(after, 20)).toMatchObject({ responseuser: 'Call them' });
  expect(find(after, 20)).not.toHaveProperty('correction');
  expect(await sendQuiz(FORTY, {})).toBe('{"error":"already_sent"}');
});

test('an answer brings files of its author, and nobody else’s', async () => {
  const { data } = await read('/step_fileupload/1153');
  const [{ id = 0 } = {}] = Array.isArray(data) ? data : [];
  expect(await sendQuiz(WRITTEN, { 1: { response: 'abc', customdocanswer: 1 } })).toContain('no such file');
  expect(await sendQuiz(WRITTEN, { 1: { response: 'abc', customdocanswer: id } })).toBe('');
  const answer = find(await readQuiz(WRITTEN), 1);
  expect(answer).toMatchObject({ responseuser: 'abc', customdocanswer: id, filename: 'second.pdf' });
  expect((await fetch(platform.url + new URL(answer?.fileurl ?? '').pathname)).status).toBe(200);
});

test('a survey counts what everybody says', async () => {
  const path = `/step_survey/validateSurvey/${SURVEY}`;
  expect(await send(path, { 1: { choice: 82 }, 2: { choice: 7 } })).toBe('');
  const content = await read(`/step_survey/${SURVEY}?visualization=true&correction=true`);
  expect(content.correction).toBe(true);
  expect(find(content, 1)).toMatchObject({ count: 11, choices: { 82: { count: 4 } } });
  expect(find(content, 2)).toMatchObject({ count: 21, eval7: 1 });
  expect(await send(path, {})).toBe('{"error":"already_sent"}');
});

test('only who follows the course reads its questions and answers them, each kind at its address', async () => {
  const answers = toForm([]);
  const ask = async (company?: string) => [
    (await call(`/step_quiz/${BASICS}`, undefined, company)).status,
    (await call(`/step_quiz/validateQuiz/${BASICS}`, answers, company)).status,
  ];
  expect((await call(`/step_survey/validateSurvey/${WRITTEN}`, answers)).status).toBe(404);
  expect(await ask()).toEqual([200, 200]);
  ({ bearer } = await signInLearner(`${platform.url}/mw`, 'meadow'));
  expect(await ask('meadow')).toEqual([404, 404]);
});
