import { createHmac } from 'node:crypto';
import type { ReviewRecord } from '@/modules/memorisation/answers';
import { formatAvgProgress, formatFullProgress, formatObjectiveSkills, formatProgress } from '../progress/objectives';
import { domHooks, domToolkit, domUtils } from '.';
import { ChallengeFeedbackMessage } from './feedback';
import { getConcept, getItem, getKind, type ItemElement } from './items';
import { gettingQtiInformation } from './qti';
import { getColors, initTheme, useDomToolkit } from './theme';

beforeEach(() => jest.useFakeTimers({ now: new Date('2024-03-05T10:00:00.000Z') }));
afterEach(() => jest.useRealTimers());

const read = (body: string) => gettingQtiInformation(`<?xml version="1.0"?>\n<assessmentItem${body}</assessmentItem>`);

describe('the XML of a question', () => {
  test('becomes a tree of records, lists and texts', async () => {
    const content = await read(` identifier="choice" concept="R&amp;D &#224; Paris">
      <itemBody><prompt><![CDATA[<p>a &amp; <b>b</b></p> ]]></prompt></itemBody>
      <value id="01">07</value><value>&lt;p&gt;c&lt;/p&gt;</value><empty/>`);
    expect(content).toEqual({
      error: false,
      assessmentItem: {
        $: { identifier: 'choice', concept: 'R&D à Paris' },
        itemBody: [{ prompt: ['<p>a &amp; <b>b</b></p> '] }],
        value: [{ $: { id: '01' }, _: '07' }, '<p>c</p>'],
        empty: [''],
      },
    });
    expect([getKind(content), getConcept(content)]).toEqual(['choice', 'R&D à Paris']);
  });

  test.each(['', 'no XML', '<assessmentItem><itemBody></assessmentItem>', '<assessmentItem>'])(
    'that is broken is told: %j',
    async (qti) => {
      jest.spyOn(console, 'debug').mockReturnValue();
      expect(await gettingQtiInformation(qti)).toEqual({ error: true, message: expect.any(String) });
    },
  );

  test('with another root holds no question', async () => {
    expect(getItem(await gettingQtiInformation('<other/>'))).toBeUndefined();
  });
});

describe('what the partner is told', () => {
  const ACTOR =
    '"actor":{"objectType":"Agent","name":"Unknow","mbox":"mailto:unknow","account":{"name":"ls_s9","homePage":"/learning_sessions"}}';
  const BASE = `${ACTOR},"context":{"platform":"lxp-mobile","version":"new_version"},"timestamp":"2024-03-05T10:00:00.000Z","id":null`;
  const SHORT = '"actor":{"mbox":"mailto:unknow","objectType":"Agent"}';
  const verb = (name: string) => `"verb":{"id":"http://adlnet.gov/expapi/verbs/${name}"}`;
  const CHALLENGE = '"object":{"objectType":"ContentAction"}';

  test.each([
    [
      'ContentEvaluation',
      100,
      `{${BASE},${verb('scored')},"object":{"objectType":"ContentEvaluation"},"result":{"score":{"scaled":100}}}`,
    ],
    ['ContentAction', 100, `{${BASE},${verb('accepted')},${CHALLENGE},"result":{"delay_for_action":7}}`],
    ['ContentAction', 0, `{${BASE},${verb('declined')},${CHALLENGE}}`],
    [
      'ContentAction',
      200,
      `{${SHORT},${verb('performed')},${CHALLENGE},"result":{"score":{"scaled":1},"success":true}}`,
    ],
    ['ContentAction', 300, `{${SHORT},${verb('failed')},${CHALLENGE},"result":{}}`],
    ['ContentAction', 50, `{${BASE},"verb":{"id":""},"object":{"objectType":"Agent"}}`],
    ['Other', 100, `{${BASE},"verb":{"id":""},"object":{"objectType":"Agent"}}`],
  ])('of a "%s" with %i', (type, score, payload) => {
    const event = domUtils.prepareEventData('c1', 's9', score, 'EventReview', 15000, type, 'r3', 'lxp-mobile');
    expect(event).toEqual({
      standard: 'xAPI',
      event_type: 'EventReview',
      content_id: 'c1',
      learning_session_id: 's9',
      payload,
      expected_at: '2024-03-05T10:00:00.000Z',
      time_spent: 15000,
      ...(type === 'ContentAction' && { review_id: 'r3' }),
    });
  });
});

test('the time of a question ends with its last complete answer', () => {
  const [content] = domUtils.computeContentsForTest([
    { id: 1, content_id: 5, content_type: 'ContentEvaluation', knowledge_node_id: 11 },
  ]);
  if (!content) throw new Error('No content');
  let state = domHooks.initLearningSessionState({ route: { params: { contents: [content, content] } } });
  jest.advanceTimersByTime(3000);
  state = { ...state, ...domHooks.prepareContent(state.contents, state) };
  for (const score of [0, 100]) {
    jest.advanceTimersByTime(4000);
    const correction = { score, text: 'Q', openTextAnswer: 'a' };
    state = { ...state, ...domHooks.storeCorrection(state, correction, 0, 'Burns', '') };
  }
  jest.advanceTimersByTime(9000);
  const answered = { score: 100, time_passed: 8000, answers: 'a', knowledge_node_name: 'Burns' };
  expect(state.contentsResults).toMatchObject([answered, answered]);
});

test('a choice scores only with exactly the right answers', async () => {
  const content = await read(`>
    <responseDeclaration cardinality="multiple"><correctResponse><value>A</value><value>C</value></correctResponse></responseDeclaration>
    <itemBody><choiceInteraction><prompt>Q</prompt>${['A', 'B', 'C'].map((id) => `<simpleChoice identifier="${id}">${id}</simpleChoice>`).join('')}
    </choiceInteraction></itemBody>`);
  const fresh = () => domHooks.initQcmState({ content });
  const choose = (keys: number[]) => {
    const state = fresh();
    for (const key of keys) Object.assign(state, domHooks.toggleCheckbox(key, state));
    const { score, checkboxes } = domHooks.qcmCorrection(state);
    return [score, checkboxes?.map(({ right }) => right)];
  };
  expect(choose([])).toEqual([undefined, undefined]);
  expect(choose([0])).toEqual([0, [true, undefined, false]]);
  expect(choose([0, 2])).toEqual([100, [true, undefined, true]]);
  expect(choose([0, 1, 2])).toEqual([0, [true, false, true]]);

  const single = { ...fresh(), type: 'single' };
  for (const key of [2, 2, 1]) Object.assign(single, domHooks.toggleCheckbox(key, single));
  expect(single.checkboxes.map(({ value }) => value)).toEqual([false, true, false]);
});

const mapping = (num: string, cardinality: string, entries: [string, string][]): ItemElement => ({
  $: { defaultValue: num, cardinality },
  mapEntry: entries.map(([mapKey, mappedValue]) => ({ $: { mapKey, mappedValue } })),
});

test('holes stand in the order of their numbers', () => {
  const holes = domHooks.setupHoles([
    mapping('2', 'single', [['<b>Paris</b>', '100']]),
    mapping('1', 'multiple', [
      ['red', '0'],
      ['blue', '100'],
    ]),
  ]);
  expect(holes).toMatchObject([
    { type: 'multiple', id: 100, items: [{ matchId: 0 }, { matchId: 100, right: true }] },
    { type: 'single', correction: ['Paris'] },
  ]);
  const chosen = domHooks.setHoleSelectCorrection(1, { holes, focusedHoleIndex: 0 })?.holes ?? [];
  expect(domHooks.holesCorrection({ holes: chosen, attempt: 0, text: '' })).toEqual({ attempt: 1, isAnswered: false });
  const filled = chosen.map((hole) => (hole.type === 'single' ? { ...hole, value: 'paris' } : hole));
  expect(domHooks.holesCorrection({ holes: filled, attempt: 1, text: '' })).toMatchObject({ score: 100 });
});

test.each([
  ['PARIS', 100],
  ['Lutèce', 100],
  ['Lutece', 0],
  ['Paris ', 100],
  [' ', undefined],
  ['l’École', 100],
  ['r&d', 100],
  ['new york', 100],
])('into a hole %j is typed: %i', (value, score) => {
  const [hole] = domHooks.setupHoles([
    mapping('1', '', [
      ['Paris', '100'],
      ['Lutèce', '100'],
      ['<b>R&amp;D</b>', '100'],
      ['New&nbsp;York<', '100'],
      ["l'&#201;cole", '100'],
    ]),
  ]);
  if (hole?.type !== 'single') throw new Error('No field');
  expect(domHooks.holesCorrection({ holes: [{ ...hole, value }], attempt: 0, text: '' }).score).toBe(score);
});

test('pairs are read either way round, and all have to be right', () => {
  const { fixedProposition, sortableProposition } = domHooks.setupMatchingPropositions({
    correction: [
      { $: { fixedValue: '0' }, _: '[4,9]' },
      { $: { fixedValue: '1' }, _: '[7,2]' },
    ],
    propositionList: ['4', '9', '7', '2'].map((identifier) => ({ $: { identifier }, _: `label ${identifier}` })),
  });
  expect(fixedProposition.map(({ id, label }) => [id, label])).toEqual([
    [4, 'label 4'],
    [2, 'label 2'],
  ]);
  const correct = (...ids: string[]) => {
    const rows = ids.map((id) => ({ id, filled: true }));
    return domHooks.matchingCorrection({ fixedProposition, sortableProposition, text: '' }, rows);
  };
  expect(correct('9', '7').score).toBe(100);
  expect(correct('7', '9')).toMatchObject({
    score: 0,
    answeredProposition: [{ id: 7, label: 'label 7', right: false }, {}],
  });
  expect(correct('9')).toEqual({});
});

test.each([
  ['Éléphant', '<b>elephant</b>', true],
  ['no', 'on', true],
  ['cat', 'cab', false],
  ['evacuate', 'evacuation', false],
  ['двадцать минут', 'Двадцать минут', true],
  ['?!', '?!', false],
])('%j for %j counts: %s', (answer, expected, isRight) => {
  expect(domUtils.matching(answer, expected)).toBe(isRight);
});

test.each([
  ['2024-03-08', 3],
  ['2024-03-05T23:00:00Z', 0],
  ['2024-02-01', 0],
  ['next', Number.NaN],
])('until %s it is %d days', (date, days) => expect(domUtils.dayBetween(date)).toBe(days));

const review = (id: number, next_review_at?: string, others: Partial<ReviewRecord> = {}): ReviewRecord => ({
  id,
  content_id: id,
  content_type: 'ContentEvaluation',
  knowledge_node_id: 1,
  next_review_at,
  ...others,
});

test('reviews stand on the day when they are due', () => {
  const days = ['08', '07', '09', '10', '11', '12', '13'].map((day, index) => review(10 + index, `2024-03-${day}`));
  const accepted = review(5, '2024-03-05', { status: 'accepted', content_type: 'ContentAction' });
  const reviews = [
    ...days,
    review(1, '2024-01-01T08:00:00Z'),
    review(2, undefined, { pending: true }),
    review(3),
    review(4, '2024-03-05T23:30:00Z'),
  ];
  const groups = Object.entries(domUtils.computeReviewsForTimeline(reviews));
  expect(groups.map(([day, group]) => [day, group.map(({ id }) => id)])).toEqual([
    ['2024-03-05', [1, 2, 4]],
    ['2024-03-07', [11]],
    ['2024-03-08', [10]],
    ['2024-03-09', [12]],
    ['2024-03-10', [13]],
    ['2024-03-11', [14]],
    ['next', [15, 16]],
  ]);
  expect(domUtils.computeReviewsForTimeline([])).toEqual({ '2024-03-05': [] });
  expect(domUtils.getMemosTimeline([accepted, ...reviews])).toEqual({
    todayMemos: { total: 3, reviews: 3 },
    nextMemos: { total: 7, days: 2 },
  });
});

test('the memory of an objective is the average of its skills', () => {
  const skill = (memory_level: number) => ({ name: 'S', active: true, memory_level });
  const objectives = formatObjectiveSkills({
    12: { name: 'A', active: true, subscription_date: '2024-01-01', knowledge_nodes: { 2: skill(1), 1: skill(2) } },
    3: { name: 'B', active: true, knowledge_nodes: null },
    7: { name: 'C', active: false, created_at: '2024-02-02', subscription_date: '2024-01-01' },
  });
  expect(objectives).toMatchObject({
    activeObjectives: [
      { id: 3, average_memory_level: 0 },
      { id: 12, average_memory_level: 1.5, createdDate: '2024-01-01', knowledge_nodes: [{ id: 1 }, { id: 2 }] },
    ],
    inactiveObjectives: [{ id: 7, createdDate: '2024-02-02' }],
  });
  expect(Math.floor(formatProgress(2.999))).toBe(99);
});

test.each([
  [0.995, 0, 'for_a_few_days'],
  [1, 33.33, 'for_a_week'],
  [2.5, 66.66, 'for_a_few_weeks'],
  [3, 100, 'for_a_few_months'],
  [-1, 100, 'for_a_few_months'],
])('a skill of the level %d fills %d % of its bar', (level, percent, label) => {
  expect(formatFullProgress(formatProgress(level))).toBe(percent);
  expect(formatAvgProgress(level)).toBe(`domoscio.progress.${label}`);
});

const feedback = (texts: Record<string, string>) => ({
  assessmentItem: { modalFeedback: Object.entries(texts).map(([identifier, _]) => ({ $: { identifier }, _ })) },
});

test.each([
  [{ correct: '<p>a</p><p>b</p>', incorrect: 'c' }, '<p>ab</p>', '<p>c</p>'],
  [{ partiallycorrect: 'd' }, '<p>d</p>', '<p>d</p>'],
  [{ correct: 'a' }, '<p>a</p>', false],
  [{ correct: '' }, false, false],
])('the feedback %j', (texts, right, wrong) => {
  expect(domHooks.loadFeedbackContent(feedback(texts), 100)).toBe(right);
  expect(domHooks.loadFeedbackContent(feedback(texts), 0)).toBe(wrong);
});

test('a challenge has the feedback of the app', () => {
  const texts = { correct: 'yes', incorrect: 'no' };
  const assessmentItem = { $: { identifier: 'challenge' } };
  const item = domHooks.prepareFeedbackContent({ qti: { error: false, assessmentItem } }, texts);
  expect(domHooks.loadFeedbackContent(item, 0)).toBe('<p>no</p>');
  expect(domHooks.loadFeedbackContent(ChallengeFeedbackMessage({ assessmentItem }), 100)).toContain('7 days');

  const state = domHooks.initChallengeState('Yes', 'No', { content: { error: false } });
  expect(domHooks.challengeCorrection(state)).toBeUndefined();
  const declined = { ...state, ...domHooks.toggleCheckbox(1, state) };
  expect(domHooks.challengeCorrection(declined)).toMatchObject({ verbs: 'declined', score: 0, attempt: 1 });
});

test('a theme changes the main colours', () => {
  const classes = useDomToolkit({ domBgPrimary: '#ff0000' });
  expect([classes.domBgPrimary, classes.domProgressPassed.backgroundColor]).toEqual([
    { backgroundColor: '#ff0000' },
    '#ff0000',
  ]);
  expect([classes.domTextPrimary, classes.domFixed.borderRadius]).toEqual([domToolkit.domTextPrimary, 10]);
  expect(initTheme()).toEqual(domToolkit);
  expect([{}, { domBgPrimary: '#005eb8ff' }, { domBgPrimary: 'rgb(0, 94, 184)' }].map(getColors)).toEqual([
    {},
    { primary: '#005eb8' },
    { primary: '#000' },
  ]);
  expect(domUtils.rgbToHex('rgb(0, 94, 184)')).toBe('#005eb8');
});

test('a token is signed so that anybody with the key can check it', () => {
  const [header = '', payload = '', signature] = domUtils.encodeJWT({ name: 'Zoë' }, 'key').split('.');
  expect(JSON.parse(Buffer.from(payload, 'base64url').toString())).toEqual({ name: 'Zoë' });
  expect(signature).toBe(createHmac('sha256', 'key').update(`${header}.${payload}`).digest('base64url'));
});

test.each([
  [domUtils.advancedClearImgUrl, '..././../a', 'a'],
  [domUtils.addhttp, 'a.example', 'https://a.example'],
  [domUtils.addhttp, 'FTP://a.example', 'FTP://a.example'],
  [domUtils.deleteTags, 'a<br>b&amp;<div class="ql-hole" num="1">', 'a b& ? '],
  [domUtils.getTextFromContent, '<p>a<img src="b"><div class="ql-hole" num="1">', 'a ? '],
])('%p of %j', (change, text, changed) => expect(change(text)).toBe(changed));
