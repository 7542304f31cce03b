import type { TrainingListTypes } from './constants';

export type TrainingListType = keyof typeof TrainingListTypes;

export interface CatalogTrainingRecord {
  id: number;
  title: string;
  /** A key of `TrainingTypes`, or one that this version does not know. */
  type: string;
  image: string;
  favorite: boolean;
  recommended: boolean;
  /** In minutes, 0 when nobody has set it. */
  duration: number;
}

interface Paging {
  /** The last page that was stored, 0 before the first. */
  page: number;
  nbPages: number;
  nbResults: number;
  limitExceeded: boolean;
}

export interface TrainingsPage extends Paging {
  data: CatalogTrainingRecord[];
}

interface TrainingList extends Paging {
  /** Ids, in the order of the list. */
  data: number[];
}

export type CatalogState = Record<TrainingListType, TrainingList> & {
  /** Every training that any list has brought, each once. */
  all: CatalogTrainingRecord[];
};

/** What a card of the catalogue shows. */
export interface CatalogCardItem {
  id: number;
  title: string;
  type: string;
  image: string;
  educationalTime: string;
  isFavorite: boolean;
  isRecommended: boolean;
}
