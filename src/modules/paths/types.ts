import type { ItemList, TrainingPathItemRecord } from '@/modules/dashboard/types';

/** The platform knows the three lists by these names. */
export type PathsProgress = 'notstarted' | 'ongoing' | 'finished';

/** What the three lists are filtered by. An empty text or list stands for all. */
export interface PathFiltersValue {
  search: string;
  /** A key of `availableSortOptions`. */
  sort: string;
  type: string;
  /** Values of `DeadlineType`, in the order in which they were chosen. */
  deadlines: string[];
}

export interface PathsTabState extends ItemList<TrainingPathItemRecord> {
  /** The last page that was stored, 0 before the first. */
  nbPage: number;
  /** How many paths have been loaded. */
  nbResult: number;
}

/** A page of a list. */
export interface PathsPage extends PathsTabState {
  progress: PathsProgress;
  /** The answer takes the place of what the list holds. */
  isInitialFetch: boolean;
}

export type PathsState = Record<PathsProgress, PathsTabState> & {
  selectedFilters: Partial<PathFiltersValue>;
  /** The one whose page was opened last. */
  selectedPath: (TrainingPathItemRecord & { pathId: number }) | null;
};
