import { detailSagas } from './detail';
import { endSagas } from './end';
import { listSagas } from './lists';
import { resultsSagas } from './results';
import { standingSagas } from './standing';

export const trainingsSagas = [...listSagas, ...detailSagas, ...endSagas, ...resultsSagas, ...standingSagas];
