import type { Labels } from '../types';
import { pictureOf } from './categories';

/** Languages of courses and sessions. */
export const [ENGLISH, FRENCH, FRENCH_OF_BELGIUM, ARABIC_OF_EGYPT, ENGLISH_OF_SINGAPORE, ESPERANTO] = [
  1, 2, 3, 4, 5, 6,
];

export const LABELS: Labels = {
  keywords: [
    { id: 12, title: 'Safety' },
    { id: 40, title: 'Writing' },
  ],
  skills: [
    { id: 3, title: 'Listening' },
    { id: 4, title: 'Calculating' },
  ],
  languages: [
    { id: ENGLISH, title: 'English' },
    { id: FRENCH, title: 'French' },
    { id: FRENCH_OF_BELGIUM, title: 'French (Belgium)' },
    // The platform spells them so.
    { id: ARABIC_OF_EGYPT, title: 'Arabe (Egypt)' },
    { id: ENGLISH_OF_SINGAPORE, title: 'English (Singapour)' },
    // The app has no name for it.
    { id: ESPERANTO, title: 'Esperanto' },
  ],
  groups: [
    { id: 1, title: 'Sales', image: pictureOf('talk') },
    { id: 2, title: 'Canteen', image: null },
    { id: 3, title: 'Spring fair', image: pictureOf('world') },
    { id: 4, title: 'Warehouse', image: pictureOf('workshop') },
    { id: 5, title: 'Workshop', image: pictureOf('tools') },
    { id: 6, title: 'Accounts', image: pictureOf('numbers') },
    { id: 7, title: 'First aiders', image: pictureOf('first-aid') },
    { id: 8, title: 'Drivers', image: pictureOf('safety') },
    { id: 9, title: 'Apprentices', image: pictureOf('team') },
    { id: 10, title: 'Night shift', image: null },
    { id: 11, title: 'Computer help', image: pictureOf('computer') },
    { id: 12, title: 'Reception', image: null },
  ],
};
