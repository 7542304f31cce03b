import type { Page } from './papers';

const DAYS = [
  ['Monday to Friday', '05:10', '05:19', '05:31', 'Then every ten minutes until 22:00.'],
  ['Saturday and Sunday', '06:40', '06:49', '07:01', 'Then every twenty minutes until 23:00.'],
];

/** What the demo's documents say, by the names of their files. */
export const PAPERS = new Map<string, Page[]>(
  Object.entries({
    'evacuation-plan': [
      {
        title: 'Evacuation plan',
        lines: [
          'Leave everything where it is.',
          'Ground floor: go out by gate 2.',
          'First floor: take the stairs behind the canteen.',
          'Never take the lift.',
          'We meet at the flagpole, where somebody counts us.',
        ],
      },
    ],
    'two-hand-control': [
      {
        title: 'Two-hand control',
        lines: [
          'The press closes only while both hands are on their buttons.',
          'Never tie one of them down.',
          'Try it before each shift: let go of one, and the press stops.',
        ],
      },
    ],
    'logo-guide': [
      {
        title: 'Logo guide',
        lines: [
          'The mountain is white, and its ground is green.',
          'Leave as much room around it as the mountain is high.',
          'Never turn it, stretch it or write across it.',
        ],
      },
    ],
    'site-programme': [
      {
        title: 'Safety on the building site',
        lines: [
          'At the gate',
          '1. Helmet and boots: what you wear, and where it is',
          '2. The list: why we all sign it',
          '3. A tour: the site as a film',
          'It takes five hours, and you have two weeks for it.',
        ],
      },
    ],
    'site-rules': [
      {
        title: 'Rules of the course',
        lines: ['Whoever has signed the list has read these rules.', 'Ask before you film.', 'Nobody works alone.'],
      },
    ],
    'site-signs': [
      {
        title: 'Signs on the site',
        lines: [
          'Round and red: forbidden.',
          'Round and blue: you have to.',
          'Yellow, with three corners: take care.',
          'Green: this way out, or help is here.',
        ],
      },
    ],
    timetable: DAYS.map(([days = '', harbour, market, acme, later = '']) => ({
      title: `Red line, ${days}`,
      lines: ['The first train', `Harbour  ${harbour}`, `Market  ${market}`, `Acme  ${acme}`, later],
    })),
  }),
);
