import type { availableSortOptions } from '@/modules/trainings/constants';
import type { TrainingListType } from './types';

/** What the catalogue was filtered by before `CatalogFiltersValue`. Some of its callers still open it so. */
export interface LegacyCatalogFiltersValue {
  sort: keyof typeof availableSortOptions;
  search: string;
  /** Ids of categories and their sub-categories. */
  categories: number[];
  keywords: string[];
  skills: string[];
  type: string;
  sessionDate: { from: string; to: string };
  sessionLocation: string;
  sessionLanguage: string;
  price: { from: number | ''; to: number | '' };
  catalogSection: TrainingListType | '';
  certifying: 0 | 1;
  /** Ids. */
  followedByMyGroups: number[];
  onlyNotRegistered: 0 | 1;
}

export const getDefaultFiltersValue = (catalogSection: TrainingListType | '' = ''): LegacyCatalogFiltersValue => ({
  sort: 'date_desc',
  search: '',
  categories: [],
  keywords: [],
  skills: [],
  type: '',
  sessionDate: { from: '', to: '' },
  sessionLocation: '',
  sessionLanguage: '',
  price: { from: '', to: '' },
  catalogSection,
  certifying: 0,
  followedByMyGroups: [],
  onlyNotRegistered: 0,
});
