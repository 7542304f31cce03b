import type { ObjectiveAnswer, ReviewRecord } from '@/modules/memorisation/answers';
import type { Memorisation } from '../types';

// What the partner for memorisation knows: questions as XML, when they are due, and how well each skill is held.

const DAY = 86_400_000;

/** Midnight by UTC, so many days from today. */
export const dueIn = (days: number): string =>
  `${new Date(Date.now() + days * DAY).toISOString().slice(0, 10)}T00:00:00.000Z`;

const escapeXml = (text: string): string =>
  text.replaceAll('&', '&amp;').replaceAll('<', '&lt;').replaceAll('>', '&gt;').replaceAll('"', '&quot;');

const cdata = (html: string): string => `<![CDATA[${html}]]>`;

interface Item {
  kind: string;
  concept: string;
  body: string;
  right: string;
  wrong: string;
}

const toXml = ({ kind, concept, body, right, wrong }: Item): string => `<?xml version="1.0" encoding="UTF-8"?>
<assessmentItem identifier="${kind}" concept="${concept}">
  ${body}
  <modalFeedback outcomeIdentifier="FEEDBACK" showHide="show" identifier="correct">${cdata(`<p>${right}</p>`)}</modalFeedback>
  <modalFeedback outcomeIdentifier="FEEDBACK" showHide="show" identifier="incorrect">${escapeXml(`<p>${wrong}</p>`)}</modalFeedback>
</assessmentItem>`;

interface Choice {
  concept: string;
  prompt: string;
  cardinality?: 'single' | 'multiple';
  /** The right ones stand in front of "|". */
  choices: string;
  right: string;
  wrong: string;
}

function askChoice({ concept, prompt, cardinality = 'single', choices, right, wrong }: Choice): string {
  const [correct = [], others = []] = choices.split('|').map((part) => part.split(','));
  const toId = (index: number) => `CHOICE_${index + 1}`;
  return toXml({
    kind: 'choice',
    concept,
    right,
    wrong,
    body: `<responseDeclaration identifier="RESPONSE" cardinality="${cardinality}">
    <correctResponse>${correct.map((_, index) => `<value>${toId(index)}</value>`).join('')}</correctResponse>
  </responseDeclaration>
  <itemBody><choiceInteraction>
    <prompt>${cdata(prompt)}</prompt>
    ${[...correct, ...others].map((label, index) => `<simpleChoice identifier="${toId(index)}">${escapeXml(`<p>${label}</p>`)}</simpleChoice>`).join('')}
  </choiceInteraction></itemBody>`,
  });
}

const formula = (source: string): string => `<span class="ql-formula" data-value="${source}"></span>`;

const HOLES = toXml({
  kind: 'holes',
  concept: 'Shares',
  right: 'One of four equal parts is a quarter.',
  wrong: 'Divide both numbers by three.',
  body: `<responseDeclaration identifier="RESPONSE">
    <mapping defaultValue="2"><mapEntry mapKey="quarter" mappedValue="100"/><mapEntry mapKey="fourth" mappedValue="100"/></mapping>
    <mapping defaultValue="1" cardinality="multiple">
      <mapEntry mapKey="${escapeXml(formula('\\frac{1}{4}'))}" mappedValue="100"/>
      <mapEntry mapKey="${escapeXml(formula('\\frac{1}{3}'))}" mappedValue="0"/>
    </mapping>
  </responseDeclaration>
  <itemBody>${cdata(
    '<p>Three of twelve are <object class="ql-hole" num="1"></object>, in words one <object class="ql-hole" num="2" data-tooltip="Twelve divided by four is three."></object>.</p>',
  )}</itemBody>`,
});

const PAIRS = toXml({
  kind: 'associate',
  concept: 'Wounds',
  right: 'Each of them in its place.',
  wrong: 'Cool what is hot, cover what bleeds.',
  body: `<responseDeclaration identifier="RESPONSE" cardinality="multiple"><correctResponse>
    <value fixedValue="0">[1,2]</value><value fixedValue="1">[4,3]</value><value fixedValue="0">[5,6]</value>
  </correctResponse></responseDeclaration>
  <itemBody><associateInteraction>
    <prompt>${cdata('<p>What helps?</p>')}</prompt>
    ${['Burn', 'Cool water', 'Cut', 'Plaster', 'Sprain', 'Ice pack'].map((label, index) => `<simpleAssociableChoice identifier="${index + 1}">${escapeXml(`<p>${label}</p>`)}</simpleAssociableChoice>`).join('')}
  </associateInteraction></itemBody>`,
});

const OPEN_TEXT = toXml({
  kind: 'open_text',
  concept: 'Burns',
  right: 'Long enough for the heat to leave the skin.',
  wrong: 'The skin stays hot for longer than one thinks.',
  body: `<itemBody><prompt>${cdata('<p>How long do you cool a burn?</p>')}</prompt></itemBody>
  <responseCondition><responseIf><setOutcomeValue identifier="SCORE">
    <baseValue baseType="string">${escapeXml('<b>Twenty minutes</b>')}</baseValue>
  </setOutcomeValue></responseIf></responseCondition>`,
});

/** "/pictures" becomes an address of the company's host in each answer. */
const TODAY: [skill: number, qti: string, type?: string][] = [
  [
    11,
    askChoice({
      concept: 'Burns',
      prompt: '<p>What cools a burn best?</p><p><img src="/pictures/acme/burn.png"></p>',
      choices: 'Running water|Ice,Butter',
      right: 'Lukewarm water, for twenty minutes.',
      wrong: 'Ice and fat harm the skin.',
    }),
  ],
  [
    12,
    askChoice({
      concept: 'Wounds',
      prompt: '<p>What do you need for a cut?</p>',
      cardinality: 'multiple',
      choices: 'Gloves,Plaster|Sugar',
      right: 'Gloves for you, the plaster for the other.',
      wrong: 'Gloves first, and then a plaster.',
    }),
  ],
  [21, HOLES],
  [12, PAIRS],
  [11, OPEN_TEXT],
  [
    13,
    askChoice({
      concept: 'Emergency calls',
      prompt: '<p>Save the number of the poison line this week.</p>',
      choices: 'I will do it|Not now',
      right: 'You will be glad to have it one day.',
      wrong: 'Another week, then.',
    }),
    'ContentAction',
  ],
];

const LATER = askChoice({
  concept: 'Burns',
  prompt: '<p>May a blister be opened?</p>',
  choices: 'No|Yes',
  right: 'Below it the skin heals by itself.',
  wrong: 'It keeps the wound clean.',
});

const COURSE_OF = (skill: number): number => (skill === 21 ? 502 : 501);

const toReview = (id: number, skill: number, days: number, qti: string, type = 'ContentEvaluation'): ReviewRecord => ({
  id,
  content_id: 9000 + id,
  content_type: type,
  content_uid: `content-${id}`,
  content_url: `https://memory.example/contents/${9000 + id}`,
  knowledge_node_id: skill,
  qti,
  status: 'scheduled',
  student_uid: 'student-19',
  objective_ids: [COURSE_OF(skill)],
  next_review_at: dueIn(days),
});

const skill = (name: string, memory_level: number) => ({ name, active: true, memory_level });

const OBJECTIVES: Record<string, ObjectiveAnswer> = {
  501: {
    name: 'First aid',
    active: true,
    created_at: '2024-01-20T09:00:00.000Z',
    knowledge_nodes: { 11: skill('Burns', 0.995), 12: skill('Wounds', 1), 13: skill('Emergency calls', 3) },
  },
  502: {
    name: 'Numbers at work',
    active: true,
    subscription_date: '2024-02-05T09:00:00.000Z',
    knowledge_nodes: { 21: skill('Shares', 2.5) },
  },
  503: { name: 'Fire safety', active: false, created_at: '2023-11-06T09:00:00.000Z', knowledge_nodes: {} },
};

/** Six questions for today, and some for later. */
export const createMemory = (): Memorisation => ({
  studentId: 'student-19',
  reviews: [
    ...TODAY.map(([node, qti, type], index) => toReview(index + 1, node, 0, qti, type)),
    ...[3, 3, 10, 20, 30, 40, 50, 60].map((days, index) => toReview(index + 11, 11, days, LATER)),
  ],
  objectives: OBJECTIVES,
  sessions: [],
  events: [],
});

/** Two questions that no player can show: one of an unknown kind, one that breaks off. */
export const createBrokenMemory = (): Memorisation => ({
  studentId: 'student-17',
  reviews: [
    toReview(31, 13, 0, LATER.replace('identifier="choice"', 'identifier="action"'), 'ContentAction'),
    toReview(32, 11, 0, LATER.slice(0, 400)),
  ],
  objectives: {},
  sessions: [],
  events: [],
});
