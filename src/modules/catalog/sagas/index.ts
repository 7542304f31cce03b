import { isAnyOf } from '@reduxjs/toolkit';
import { shareChanges } from '@/modules/workflows/otherTabs';
import { changeFavoriteTrainingState, storeTraining } from '../actions';
import { courseSagas } from './courses';
import { favoriteSagas } from './favorites';
import { linkSagas } from './link';
import { listSagas } from './lists';
import { sharingSagas } from './sharing';

export const catalogSagas = [
  // Marks, registrations and reviews concern every tab.
  ...shareChanges('catalog', isAnyOf(changeFavoriteTrainingState, storeTraining)),
  ...listSagas,
  ...favoriteSagas,
  ...courseSagas,
  ...sharingSagas,
  ...linkSagas,
];
