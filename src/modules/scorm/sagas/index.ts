import { onlineSagas } from './online';
import { progressSagas } from './progress';
import { serverSagas } from './server';

export const scormSagas = [...progressSagas, ...serverSagas, ...onlineSagas];
