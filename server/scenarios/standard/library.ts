import type { Library, LibraryFile, LibraryFolder } from '../types';
import { pictureOf } from './categories';

const FILM = '/demo/film.mp4';

/** As old as the library itself. */
const AGE = 100;

const folder = (id: number, title: string, parentId = 0, image: string | null = null): LibraryFolder => ({
  id,
  title,
  parentId,
  image,
  age: AGE,
  changedAgo: AGE,
});

const file = (id: number, title: string, parentId: number, details: Pick<LibraryFile, 'type' | 'content'>) => ({
  id,
  title,
  parentId,
  age: AGE,
  isDownloadable: true,
  ...details,
});

const document = (id: number, title: string, name: string, parentId = 0): LibraryFile =>
  file(id, title, parentId, { type: 'document', content: { url: `/demo/${name}.pdf`, extension: 'pdf' } });

const film = (id: number, title: string, parentId = 0): LibraryFile =>
  file(id, title, parentId, { type: 'video', content: { url: FILM, extension: 'mp4' } });

const text = (id: number, title: string, content: string, parentId = 0): LibraryFile =>
  file(id, title, parentId, { type: 'text', content: { content } });

export const notice = (id: number): LibraryFile =>
  text(id, `Notice ${id}`, `<p>This is notice ${id}. It hangs at the gate as well.</p>`);

const picture = (name: string, alt: string): string =>
  `<p><img src="${pictureOf(name)}" alt="${alt}" class="fr-dib fr-fic" style="width: 420px;"></p>`;

const EAR_PROTECTION = picture('safety', 'A helmet and ear muffs');

const HOUSE_RULES = `
<h2>At the gate</h2>
<p>Show your badge, also when <strong>everybody knows you</strong>.</p>
${picture('workshop', 'The workshop')}
<h2>In the halls</h2>
<p>Wear what hangs beside the door.</p>
${EAR_PROTECTION}
<p><span class="fr-video fr-fvc fr-dvb fr-draggable" contenteditable="false" draggable="true"><video class="fr-draggable" controls="" src="${FILM}" style="width: 600px;">The film cannot be shown here.</video></span></p>
`;

/** What a company keeps for its people beside the courses. */
export const LIBRARY: Library = {
  folders: [
    { ...folder(1, 'Safety', 0, pictureOf('safety')), changedAgo: 1 },
    folder(2, 'Brand', 0, pictureOf('talk')),
    folder(3, 'Archive'),
    folder(4, 'Forms'),
    folder(5, 'Meetings'),
    folder(6, 'Tools'),
    folder(11, 'Machines', 1),
    folder(12, 'Fire', 1),
    folder(13, 'First aid', 1),
    folder(21, 'Logos', 2),
    folder(111, 'Presses', 11),
  ],
  files: [
    document(1, 'Evacuation plan', 'evacuation-plan'),
    { ...film(2, 'Alarm drill'), age: 3 },
    text(3, 'House rules', HOUSE_RULES),
    { ...file(4, 'Canteen', 0, { type: 'iframe', content: { url: '/site/canteen' } }), isDownloadable: false },
    { ...film(5, 'Welcome speech'), isDownloadable: false },
    ...Array.from({ length: 37 }, (_, index) => notice(6 + index)),
    text(51, 'Ear protection', `<p>Above 85 decibels nobody works without.</p>\n${EAR_PROTECTION}`, 1),
    film(52, 'Putting out a fire', 1),
    text(55, 'The old canteen', '<p>It stood where the new hall grows. The soup was the same.</p>', 3),
    text(56, 'Holidays', '<p>Write down the first and the last day, and give it to your team leader.</p>', 4),
    text(57, 'Monday meeting', '<p>At nine, standing, for ten minutes.</p>', 5),
    text(58, 'Who lends what', '<p>Drills: the workshop. Ladders: the warehouse. Patience: the nurse.</p>', 6),
    document(53, 'Two-hand control', 'two-hand-control', 111),
    document(54, 'Logo guide', 'logo-guide', 21),
  ],
};
