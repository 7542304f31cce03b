import { createCourse } from '../createCourse';
import type { Question } from '../types';
import { about } from './categories';
import { QUESTIONS } from './questions';

const drawing = (name: string): string => `/pictures/acme/${name}.png`;

const FILM = '/demo/film.mp4';

const LOST_PROPERTY = `<p><img src="${drawing('lost-property')}" alt="An umbrella, a bag and a hat on a shelf" class="fr-dib fr-fic" style="width: 420px;"></p>`;

const MAP = `
<h2>Three lines</h2>
<p>The <strong>red</strong> one takes you from the harbour to our gate.</p>
<p><img src="${drawing('metro-map')}" alt="A map of three lines" class="fr-dib fr-fic" style="width: 420px;"></p>
<p>What others have found waits at Market station.</p>
${LOST_PROPERTY}
<p><span class="fr-video fr-fvc fr-dvb fr-draggable" contenteditable="false" draggable="true"><video class="fr-draggable" controls="" src="${FILM}" style="width: 600px;">The film cannot be shown here.</video></span></p>
`;

const LOST_AND_FOUND = `
<p>Bring what you find to Market station, and ask there for what you have lost.</p>
${LOST_PROPERTY}
`;

const PICTURES = new Map([
  ['Burn', drawing('burn')],
  ['Plaster', drawing('plaster')],
]);

/** The same with pictures on some of the cards, wherever they stand. */
const illustrate = (question: Question): Question =>
  JSON.parse(JSON.stringify(question), (_, value) => {
    const img = PICTURES.get(value?.text);
    return img ? { ...value, img } : value;
  });

const [PAIRS, SPOTS] = [QUESTIONS[3], QUESTIONS[6]];

/** For the way to work, where there is no network. It has a step of each kind that can be taken along. */
export const UNDERGROUND = createCourse({
  id: 160,
  title: 'Underground',
  type: 'elearning',
  ...about('world'),
  description: '<p>The way to work, for where there is no network.</p>',
  duration: 25,
  modules: [
    {
      title: 'Before the ride',
      steps: [
        { title: 'Map', text: MAP },
        {
          title: 'Ride',
          kind: 'video',
          uploadType: 'upload',
          content: {
            type: 'upload',
            url: FILM,
            sdLink: '/demo/small/film.mp4',
            extension: 'mp4',
            tracks: [
              { label: 'English', file: '/demo/tour.srt' },
              { label: 'Français / Québec', file: '/demo/tour.vtt' },
            ],
          },
        },
        {
          title: 'Timetable',
          kind: 'document',
          uploadType: 'upload',
          content: { type: 'upload', boxid: 7004, allowdownload: true, extension: 'docx' },
        },
        {
          title: 'Ticket',
          kind: 'document',
          uploadType: 'upload',
          content: { type: 'upload', tempLink: drawing('metro-ticket'), extension: 'png' },
        },
        { title: 'Announcement', kind: 'webcast', content: { recordId: 3, webcastId: 'talk.mp3' } },
      ],
    },
    {
      title: 'On the train',
      steps: [
        {
          title: 'Signals',
          kind: 'quiz',
          quiz: {
            questions: [PAIRS, SPOTS].flatMap((question) => (question ? illustrate(question.fresh) : [])),
            limited: 0,
            minimumscore: 50,
            showcorrection: 1,
          },
        },
        { title: 'Doors', kind: 'screencast_omatic', content: { videoDetails: { url: FILM } } },
        { title: 'Safety', kind: 'scorm', uploadType: 'upload', package: 'hand-signals' },
        { title: 'Lost and found', text: LOST_AND_FOUND },
      ],
    },
  ],
});
