import { createCourse } from '../createCourse';
import type { KnownStep } from '../createStepRecord';
import { about } from './categories';

const FILM = '/demo/film.mp4';

/** Films of every kind. */
export const LIFT_TRUCKS = createCourse({
  id: 180,
  title: 'Lift trucks',
  type: 'elearning',
  ...about('tools'),
  description: '<p>The yard, the load and the driver, as films.</p>',
  duration: 20,
  modules: [
    {
      title: 'In the yard',
      steps: [
        {
          title: 'Tour',
          kind: 'video',
          uploadType: 'upload',
          description: '<p>What every driver checks &amp; signs before the first ride.</p>',
          content: {
            type: 'upload',
            url: FILM,
            hlsLink: '/demo/tour.m3u8',
            extension: 'mp4',
            tracks: [
              { label: 'English', file: '/demo/tour.srt' },
              { label: 'Français', file: '/demo/tour.vtt' },
            ],
          },
        },
        {
          title: 'Load',
          kind: 'video',
          uploadType: 'upload',
          minutes: 1,
          content: { type: 'upload', url: FILM, extension: 'mp4' },
        },
        { title: 'Elsewhere', kind: 'video', uploadType: 'embed', content: { type: 'embed', url: '/demo/player' } },
        { title: 'Ask the driver', kind: 'webcast', content: { recordId: 1, webcastId: 'talk.mp3' } },
        { title: 'Yard', kind: 'webcast', content: { recordId: 2, webcastId: 'film.mp4' } },
        {
          title: 'On the screen',
          kind: 'screencast_omatic',
          description: '<p>How a load is entered into the list.</p>',
          content: { videoDetails: { url: FILM } },
        },
      ],
    },
  ],
});

/** Ten seconds are left of its minute. */
export const LOAD_RECORD: KnownStep = { stepId: 1802, secondsSpent: 50 };
