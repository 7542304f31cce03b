import { createCourse } from '../createCourse';
import type { KnownStep } from '../createStepRecord';
import { answerAllButLast, ask, askOpenly } from './asking';
import { about } from './categories';

/** As the platform's editor writes it. */
const DESCRIPTION = `
<h2>The first five minutes</h2>
<p>An ambulance needs <strong>eight minutes</strong> on average. Until then it depends on whoever is there.</p>
<ul>
  <li>Keep calm, and look after your own safety first.</li>
  <li>Call for help.</li>
  <li>Stay with the person until somebody takes over.</li>
</ul>
<table style="width: 100%;">
  <tbody>
    <tr><td>Fire brigade and ambulance</td><td>112</td></tr>
    <tr><td>Our own nurse</td><td>4 11</td></tr>
  </tbody>
</table>
<p><span class="fr-img-caption fr-fic fr-dib" style="width: 300px;"><span class="fr-img-wrap"><img src="/pictures/acme/course-first-aid.png" alt="A green bag with a white cross"><span class="fr-inner">There is a bag like this on every floor</span></span></span></p>
<p>Where the bags hang is written on <a href="/site/nurse" target="_blank" rel="noopener noreferrer">the page of our nurse</a>.</p>
<p><a class="fr-file" href="/pictures/acme/emergency-card.svg" target="_blank">Emergency card</a></p>
<p><span class="fr-video fr-fvc fr-dvb fr-draggable" contenteditable="false" draggable="true"><video class="fr-draggable" controls="" src="/demo/film.mp4" style="width: 600px;">The film cannot be shown here.</video></span></p>
`;

const BURNS = `
<p>Hold the burn under <strong>running water</strong> that is neither warm nor cold, for longer than you think.</p>
<p><img src="/pictures/acme/burn.png" alt="A flame" class="fr-dib fr-fic" style="width: 200px;"></p>
<p>Take off rings and watches before the skin swells. Leave everything else as it is: no ice, no butter, no flour.</p>
`;

const BANDAGES = `
<p>Put on gloves. Cover the wound with something clean, and wind the bandage from the hand towards the heart.</p>
<p><img src="/pictures/acme/plaster.png" alt="A plaster" class="fr-dib fr-fic" style="width: 200px;"></p>
<p>If the fingers turn cold or blue, it is too tight: begin again.</p>
`;

const ABOUT_WOUNDS = [1, 2, 3, 4, 6];

export const FIRST_AID = createCourse({
  id: 101,
  title: 'First aid',
  type: 'elearning',
  ...about('first-aid'),
  duration: 45,
  isSequential: true,
  description: DESCRIPTION,
  objective: '<p>You know what to do about burns and wounds, and whom to call.</p>',
  designers: [
    { id: 31, firstname: 'Ines', lastname: 'Duarte', picture: '/pictures/acme/designer.png' },
    { id: 32, firstname: 'Tomas', lastname: 'Berg', picture: null },
  ],
  modules: [
    {
      title: 'Basics',
      // The platform lists steps as they were made.
      steps: [
        {
          position: 3,
          title: 'Report',
          kind: 'exam',
          quiz: { minimumscore: 50, questions: askOpenly('Somebody has fallen from a ladder. What do you do?') },
        },
        { position: 1, title: 'Burns', text: BURNS },
        {
          position: 2,
          title: 'Wounds',
          kind: 'quiz',
          quiz: { minimumscore: 60, limited: 0, showcorrection: 1, questions: ask(...ABOUT_WOUNDS) },
        },
        {
          position: 5,
          title: 'Certificate',
          kind: 'document',
          uploadType: 'upload',
          content: { type: 'upload', tempLink: '/pictures/certificates/first-aid.png', extension: 'png' },
        },
        { position: 4, title: 'Bandages', text: BANDAGES },
      ],
    },
  ],
});

/** Both were answered, and only the quiz is corrected. */
export const FIRST_AID_ANSWERS: KnownStep[] = [
  {
    stepId: 1012,
    state: 'success',
    score: 80,
    secondsSpent: 240,
    attempt: { number: 1, secondsSpent: 240, result: 80, answers: answerAllButLast(...ABOUT_WOUNDS) },
  },
  {
    stepId: 1013,
    state: 'pending',
    secondsSpent: 30,
    attempt: {
      number: 1,
      secondsSpent: 30,
      answers: { 1: { responseuser: 'I call 112, and stay until help comes.' } },
    },
  },
];
