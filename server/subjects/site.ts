import type { Subject } from '../platform';
import { drawWebPage, WEB_PAGE } from '../webPage';

const list = (...items: string[]): string => `<ul>${items.map((item) => `<li>${item}</li>`).join('')}</ul>`;

const translate = (sentence: string, french: string, portuguese: string): string =>
  `<details><summary>${sentence}</summary><p lang="fr">${french}</p><p lang="pt">${portuguese}</p></details>`;

/** The pages of the demo company's website, by their paths: title and HTML. */
const PAGES = new Map<string, [title: string, content: string]>([
  [
    'about',
    [
      'About Acme',
      `<p>We build ladders, and lift what others cannot. Our halls stand in Porto and Lyon.</p>
      <p>Whoever works here learns here: at the bench, in the hall, and in the academy on your phone.</p>`,
    ],
  ],
  [
    'privacy',
    [
      'Privacy',
      `<p>The academy keeps what you have learnt, and what you write to colleagues. Nobody else gets to see it.</p>
      <p>You can have your account deleted at any time: the settings of the app have a button for that.</p>`,
    ],
  ],
  [
    'canteen',
    [
      'Canteen',
      `<p>From noon to two, in the old workshop.</p>
      ${list('Monday: pumpkin soup', 'Tuesday: fish from the harbour', 'Wednesday: noodles', 'Thursday: soup again', 'Friday: pancakes')}`,
    ],
  ],
  [
    'nurse',
    [
      'Our nurse',
      `<p>Call 4 11, or come to the room beside gate 2, from seven to four.</p>
      <p>A first-aid bag hangs here:</p>
      ${list('Ground floor: beside gate 2', 'First floor: at the stairs behind the canteen', 'Storage: at the way out')}`,
    ],
  ],
  [
    'language-lab',
    [
      'Language lab',
      `<p>Say it in French or in Portuguese. Then press the sentence, and compare.</p>
      ${translate('Where is the way out?', 'Où est la sortie ?', 'Onde fica a saída?')}
      ${translate('I need the long ladder.', 'Il me faut la grande échelle.', 'Preciso da escada comprida.')}
      ${translate('Can you help me?', 'Pouvez-vous m’aider ?', 'Pode ajudar-me?')}
      ${translate('See you tomorrow!', 'À demain !', 'Até amanhã!')}`,
    ],
  ],
  [
    'meeting',
    ['Meeting room', '<p>Nobody is here yet. Your trainer opens the room ten minutes before the session begins.</p>'],
  ],
  [
    'opinions',
    [
      'What colleagues say',
      `<blockquote>Since the yellow lines are there, nobody has run into my forklift.</blockquote>
      <blockquote>The shoes are heavy. My toes are still all there.</blockquote>`,
    ],
  ],
  [
    'building-site',
    [
      'Our building site',
      '<p>The new hall grows beside gate 2. Visitors are welcome on Fridays at ten, with a helmet.</p>',
    ],
  ],
  [
    'training-centre',
    ['Training centre', '<p>Harbour Street 12, third floor. The red line stops in front of the door.</p>'],
  ],
  [
    'more-courses',
    [
      'More courses',
      `<p>Our partners teach this, too. Ask your manager for a seat.</p>
      ${list('Drawing by hand', 'Spreadsheets for experts', 'Speaking on the radio')}`,
    ],
  ],
  ['webmail', ['Webmail', '<p>No new mail. The canteen sends its menu on Monday.</p>']],
  ['complaints', ['Complaints', '<p>Call 4 15, or use the yellow box at gate 2. Somebody answers within a week.</p>']],
  ['holidays', ['Holidays', '<p>You have 14 days left this year.</p>']],
  ['pay-slips', ['Pay slips', '<p>The next one comes on the last day of the month.</p>']],
]);

export const site: Subject = (scope) => {
  scope.get<{ Params: { page: string } }>('/:page', async ({ params }, reply) => {
    const page = PAGES.get(params.page);
    return page ? reply.type(WEB_PAGE).send(drawWebPage(...page)) : reply.callNotFound();
  });
};
