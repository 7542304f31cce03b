import { createCourse } from '../createCourse';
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
<p>Where the bags hang is written on <a href="/demo/page" target="_blank" rel="noopener noreferrer">the page of our nurse</a>.</p>
<p><a class="fr-file" href="/pictures/acme/emergency-card.svg" target="_blank">Emergency card</a></p>
<p><span class="fr-video fr-fvc fr-dvb fr-draggable" contenteditable="false" draggable="true"><video class="fr-draggable" controls="" src="/demo/film.mp4" style="width: 600px;">The film cannot be shown here.</video></span></p>
`;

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
    { id: 31, firstname: 'Ines', lastname: 'Duarte', picture: '/pictures/acme/portrait.png' },
    { id: 32, firstname: 'Tomas', lastname: 'Berg', picture: null },
  ],
  modules: [
    {
      title: 'Basics',
      // The platform lists steps as they were made.
      steps: [
        { position: 3, title: 'Report', kind: 'exam' },
        { position: 1, title: 'Burns' },
        { position: 2, title: 'Wounds', kind: 'quiz' },
        { position: 5, title: 'Certificate', kind: 'document', uploadType: 'upload' },
        { position: 4, title: 'Bandages' },
      ],
    },
  ],
});
