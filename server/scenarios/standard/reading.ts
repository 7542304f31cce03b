import { inStory } from '../../dates';
import { createCourse } from '../createCourse';
import type { StepComment } from '../types';
import { about } from './categories';

const CHAIR = `
<h2>How high?</h2>
<p>Sit down, and put both feet flat on the floor. Your thighs lie <strong>level</strong>, and your elbows are as high as the desk.</p>
<p><img src="/pictures/acme/course-workshop.png" alt="A workplace with a chair" class="fr-dib fr-fic" style="width: 420px;"></p>
<table style="width: 100%;">
  <thead><tr><th>Your height</th><th>Your chair</th></tr></thead>
  <tbody>
    <tr><td>160 cm</td><td>41 cm</td></tr>
    <tr><td>175 cm</td><td>45 cm</td></tr>
    <tr><td>190 cm</td><td>49 cm</td></tr>
  </tbody>
</table>
<p>Whoever has pain in the back gets another chair. Write to <a href="/site/nurse" target="_blank" rel="noopener noreferrer">our nurse</a>.</p>
`;

const paragraphs = (...texts: string[]): string => texts.map((text) => `<p>${text}</p>`).join('\n');

export const LADDERS = createCourse({
  id: 108,
  title: 'Ladders',
  type: 'elearning',
  ...about('tools'),
  description: '<p>How to choose one, climb it, and come down again.</p>',
  duration: 15,
  isSequential: true,
  modules: [
    {
      title: 'Up and down',
      steps: [
        {
          title: 'Types',
          text: paragraphs(
            'A <strong>step ladder</strong> stands by itself. A <strong>leaning ladder</strong> needs a wall.',
            'For more than half an hour of work, take a scaffold.',
          ),
        },
        {
          title: 'Check',
          minutes: 1,
          text: paragraphs(
            'Look at the feet, the rungs and the hinges before you climb.',
            'A ladder that is cracked or bent goes back to the workshop, with a red ribbon.',
          ),
        },
        {
          title: 'Climb',
          minutes: 1,
          text: paragraphs('Keep both hands free, and your belt buckle between the rails.'),
        },
        { title: 'Store', text: paragraphs('Hang ladders up. One that leans in a corner falls on somebody.') },
      ],
    },
  ],
});

export const POSTURE = createCourse({
  id: 109,
  title: 'Posture',
  type: 'elearning',
  ...about('workshop'),
  description: '<p>A workplace that does not hurt.</p>',
  duration: 20,
  modules: [
    {
      title: 'Your workplace',
      steps: [
        { title: 'Chair', text: CHAIR },
        { title: 'Desk', text: paragraphs('What you need often lies where your hands are.', 'Stand up once an hour.') },
        { title: 'Screen', text: paragraphs('Its upper edge is as high as your eyes, an arm’s length away.') },
      ],
    },
  ],
});

export const NIGHT_WORK = createCourse({
  id: 110,
  title: 'Night work',
  type: 'elearning',
  ...about('first-aid'),
  description: '<p>How to plan your nights, and how to sleep by day.</p>',
  duration: 30,
  modules: [
    { title: 'Plan', steps: [{ title: 'Shifts', text: paragraphs('Never more than three nights in a row.') }] },
    {
      title: 'Rest',
      opensIn: 1,
      steps: [{ title: 'Sleep', text: paragraphs('Sleep in one piece, and in the dark.') }],
    },
    { title: 'Ask', steps: [{ title: 'Live talk', kind: 'ubicast' }] },
  ],
});

export const COMMENTS: StepComment[] = [
  {
    id: 501,
    stepId: 1081,
    content: '<p>Which ladder do I take for the lamps in the hall?</p>',
    date: inStory('2026-02-11 07:40:00'),
    userId: 8,
  },
  {
    id: 502,
    stepId: 1081,
    content: '<p>The picture of the hinges helped me a lot.</p>',
    date: inStory('2026-02-12 15:05:00'),
    userId: 9,
  },
  {
    id: 503,
    stepId: 1081,
    parentId: 501,
    content: '<p>The long one.</p>',
    date: inStory('2026-02-11 08:02:00'),
    userId: 9,
  },
  {
    id: 504,
    stepId: 1081,
    parentId: 501,
    content: '<p>No, the scaffold: they are five metres up.</p>',
    date: inStory('2026-02-11 08:10:00'),
    userId: 7,
  },
  {
    id: 505,
    stepId: 1081,
    parentId: 501,
    content: '<p>Thank you both!</p>',
    date: inStory('2026-02-11 09:30:00'),
    userId: 8,
  },
];
