import { detailsSagas } from './details';
import { levelsSagas } from './levels';
import { listSagas } from './lists';
import { searchSagas } from './search';
import { waysSagas } from './ways';

export const objectivesSagas = [...listSagas, ...detailsSagas, ...waysSagas, ...searchSagas, ...levelsSagas];
