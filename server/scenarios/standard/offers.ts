import type { ModulePlan, Plan } from '../createCourse';
import { pictureOf } from './categories';
import { ARABIC_OF_EGYPT, ENGLISH, ENGLISH_OF_SINGAPORE, ESPERANTO, FRENCH } from './labels';
import { createReviews } from './reviews';

const read = (...texts: string[]): ModulePlan => ({
  title: 'To read',
  steps: texts.map((text, index) => ({ title: `Page ${index + 1}`, text: `<p>${text}</p>` })),
});

const meet = (title: string, ...sessions: ModulePlan['sessions'] & object): ModulePlan => ({
  title,
  isClassroom: true,
  sessions,
});

const IN_PORTO = { location: 'Porto', room: 'Room 3', language: ENGLISH, startsIn: 7 };
const IN_LYON = { location: 'Lyon', room: '', language: FRENCH, startsIn: 7 };
const IN_A_FORTNIGHT = { language: ENGLISH, startsIn: 14, minutes: 120 };

const SITE_DESCRIPTION = `
<h2>Before you enter</h2>
<p>A building site changes <strong>every day</strong>. What was a way in yesterday can be a pit today.</p>
<ul>
  <li>Wear helmet, boots and vest.</li>
  <li>Sign the list at the gate.</li>
  <li>Ask whoever is in charge for the way.</li>
</ul>
<p><img src="/pictures/acme/course-safety.png" alt="A helmet on a fence" class="fr-dib fr-fic" style="width: 420px;"></p>
`;

/** Of the offered courses, what sets them apart. By their ids. */
export const OFFERS: Record<number, Partial<Plan> | undefined> = {
  1: {
    presentation: { text: 'Who we are, and where everything is.' },
    modules: [read('Welcome! Your first way leads to the reception: they have your key.')],
  },
  2: {
    presentation: { text: 'What to do, and what to leave, when it burns.' },
    objective: '<p>You know the way out, and two ways to put out a small fire.</p>',
    modules: [
      read(
        'Close doors and windows, and call <strong>112</strong>.',
        'Never take the lift. The stairs at both ends of the house lead outside.',
      ),
    ],
  },
  3: { modules: [meet('On the stage', IN_PORTO)], reviews: createReviews(3, 5, 4, 5, 3, 4) },
  5: {
    presentation: { text: 'Two days, after which you can help others.' },
    modules: [
      meet(
        'With the nurse',
        { ...IN_PORTO, seats: 20, seatsTaken: 18 },
        { ...IN_PORTO, startsAt: '21:00', seatsTaken: 12 },
      ),
    ],
    registration: {
      groups: [
        { id: 501, title: 'Day shift', seats: 20, seatsTaken: 18, sessions: [511] },
        { id: 502, title: 'Night shift', seats: 12, seatsTaken: 12, sessions: [512] },
        { id: 503, title: 'Weekend', seats: 12, seatsTaken: 0, sessions: [] },
      ],
    },
  },
  6: {
    presentation: { text: 'Read first, then practise with others.' },
    modules: [
      { ...read('Smile: it can be heard.'), description: '<p>Half an hour, before the first meeting.</p>' },
      meet(
        'First calls',
        { ...IN_A_FORTNIGHT, location: 'Lyon', room: 'Room 1', seatsTaken: 4 },
        { ...IN_A_FORTNIGHT, location: 'Lyon', room: 'Room 2', seats: 8, seatsTaken: 8 },
      ),
      meet('Difficult calls', { ...IN_A_FORTNIGHT, startsAt: '14:00', meetingUrl: '/site/meeting' }),
    ],
    registration: {
      periods: [
        { id: 601, startsIn: -1, endsIn: 30 },
        { id: 602, startsIn: 7, endsIn: 60 },
      ],
    },
  },
  9: { presentation: { languages: [ARABIC_OF_EGYPT, ENGLISH_OF_SINGAPORE, ESPERANTO] } },
  10: { modules: [meet('At the bench', IN_PORTO)] },
  11: { registration: { needsApproval: true } },
  12: {
    presentation: { text: 'For whoever has led a project before.' },
    registration: { requires: [145, 28, 201] },
  },
  14: {
    description: `<p><img src="${pictureOf('computer')}" alt="Notes beside a computer" style="width: 420px;"></p>`,
  },
  16: { modules: [meet('In the hall', IN_LYON)], registration: { needsApproval: true } },
  17: { presentation: { page: '/demo/player' } },
  18: {
    description: SITE_DESCRIPTION,
    objective: '<p>You see what is dangerous on a site, and you say so.</p>',
    designers: [
      { id: 31, firstname: 'Ines', lastname: 'Duarte', picture: '/pictures/acme/designer.png' },
      { id: 32, firstname: 'Tomas', lastname: 'Berg', picture: null },
    ],
    presentation: {
      text: 'Everything that keeps you and others whole between gate and crane.',
      banner: '/pictures/acme/dashboard-tablet.png',
      film: '/demo/film.mp4',
      program: { id: 9018, url: '/demo/site-programme.pdf' },
      files: [{ id: 9118, name: 'Signs on the site', url: '/demo/site-signs.pdf' }],
      rules: '/demo/site-rules.pdf',
      website: '/site/building-site',
      weeks: 2,
      languages: [ENGLISH, FRENCH],
    },
    modules: [
      {
        title: 'At the gate',
        description: '<p>What you need before you go in.</p>',
        steps: [
          { title: 'Helmet and boots', text: '<p>Both are in the grey container, in all sizes.</p>' },
          { title: 'The list', text: '<p>Sign in, and sign out again: else we look for you at night.</p>' },
          {
            title: 'A tour',
            kind: 'video',
            uploadType: 'upload',
            content: { type: 'upload', url: '/demo/film.mp4', extension: 'mp4' },
          },
        ],
      },
    ],
    reviews: createReviews(18, ...Array.from({ length: 25 }, (_, index) => [5, 4, 5, 3, 4][index % 5] ?? 5)),
  },
  20: { reviews: createReviews(20, 5, 4, 5, 3, 4, 1, 5, 4, 3, 5) },
  21: { modules: [meet('With a mask', IN_LYON)] },
  22: { modules: [meet('With a mask, again', IN_LYON)] },
  24: { registration: { isOpen: false } },
  25: { price: 0 },
  34: { price: 49 },
  38: { external: { catalogue: 'Open lab', url: '/site/language-lab' } },
};
