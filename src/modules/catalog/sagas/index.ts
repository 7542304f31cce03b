import { courseSagas } from './courses';
import { favoriteSagas } from './favorites';
import { linkSagas } from './link';
import { listSagas } from './lists';
import { sharingSagas } from './sharing';

export const catalogSagas = [...listSagas, ...favoriteSagas, ...courseSagas, ...sharingSagas, ...linkSagas];
