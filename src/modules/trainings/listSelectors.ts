/*
 * Reads the learner's course lists and their filters out of the store. Lists hold ids, which are
 * joined with the shared course records and turned into cards; paging and counts come from the
 * list's own state. Chosen filters are laid over the company's defaults, and that sum feeds both
 * the dialog and the question whether anything is filtered. For lists filtered on the device,
 * `filteredTrainingsSelector` applies the values itself. The generators return a new selector at
 * each call, most with a memory of its own, so a caller should make one and keep it.
 */
import { createSelector, weakMapMemoize } from '@reduxjs/toolkit';
import { t } from '@/i18n/i18n';
import { getTrainingTypeByKey } from '@/modules/catalog/trainingTypes';
import { settingGenerator } from '@/modules/companyinfos/selectors';
import { FilterTypes } from '@/modules/filters/constants';
import {
  filtersOptionsGenerator,
  selectedFiltersValueSelector as filtersValueGenerator,
  selectedFiltersGenerator as storedFiltersGenerator,
} from '@/modules/filters/selectors';
import type { FilterType } from '@/modules/filters/types';
import { currentLocaleSelector } from '@/modules/locale/selectors';
import type { RootState } from '@/store/current';
import { shallowEqual } from '@/utils/shallowEqual';
import { TimeHelper } from '@/utils/TimeHelper';
import type { CategoryOption, FilterOption, MyTrainingsFilterOptions } from './answers';
import {
  getDefaultFiltersValue,
  getSortOptions,
  trainingsDefaultSortSelector,
  type ValidFiltersValue,
} from './filters';
import { DeadlineType, MyTrainingListTypesProgress } from './listTypes';
import { isTrainingDeadlineActivatedSelector, trainingsByIdSelector } from './selectors';
import type {
  MyTrainingCard,
  MyTrainingsFiltersValue,
  NamedGroup,
  Standing,
  TrainingRecord,
  TrainingsProgress,
  TrainingsState,
} from './types';

// The learner's lists.

/** A course that is in the list and not known any more is left out. */
export const trainingsByTypeSelector = (progress: TrainingsProgress) =>
  createSelector(
    (state: RootState) => state.trainings[progress].data,
    trainingsByIdSelector,
    (ids, trainings): TrainingRecord[] => ids.flatMap((id) => trainings.get(id) ?? []),
  );

/** The same card for the same course, whatever has changed beside it: only cards with a new one are drawn again. */
const toCard = weakMapMemoize(
  (training: TrainingRecord, _locale: string): MyTrainingCard => ({
    id: training.id,
    title: training.title ?? '',
    type: getTrainingTypeByKey(training.type),
    image: training.imageUrl ?? undefined,
    progress: training.progress ?? undefined,
    disabled: training.locked ?? undefined,
    educationalTime: TimeHelper.clockFormatTime(training.duration),
    score: training.score,
  }),
);

/**
 * The array is new whenever a course record changes, but the cards come from the cache of
 * `toCard`. That works only as long as the store keeps the same object for a course that hasn't
 * changed.
 */
export const trainingsGenerator = (progress: TrainingsProgress) =>
  createSelector(trainingsByTypeSelector(progress), currentLocaleSelector, (trainings, locale) =>
    trainings.map((training) => toCard(training, locale)),
  );

/** Whether the platform tells something new. Courses that were asked for by their ids may stand in any list. */
export function isNewStandingSelector(state: RootState, { trainingId, list, progress, score }: Standing): boolean {
  // The course may be unknown here; then its progress and score count as null in the comparison
  // below.
  const held = trainingsByIdSelector(state).get(trainingId);
  // Looks for the course in the lists other than the one now reported. Lists marked `isChoice` are
  // passed over, as holding a course there says nothing of its standing.
  const hasMoved = Object.values(MyTrainingListTypesProgress).some((name) => {
    const { isChoice, data } = state.trainings[name];
    return name !== list && !isChoice && data.includes(trainingId);
  });
  const hasBegun = list !== MyTrainingListTypesProgress.NotStarted;
  // A report that the course isn't started doesn't count as a move, though a changed figure still
  // does. Undefined and null are levelled, so a course held without a score and reported with null
  // is nothing new, whereas null against 0 is.
  return (hasBegun && hasMoved) || (held?.progress ?? null) !== progress || (held?.score ?? null) !== score;
}

/** The page that the next one follows. */
export const trainingsByProgressCurrentPageSelector = (state: RootState, progress: TrainingsProgress): number =>
  state.trainings[progress].page || 1;

export const trainingsByProgressCurrentPageGenerator = (progress: TrainingsProgress) => (state: RootState) =>
  trainingsByProgressCurrentPageSelector(state, progress);

export const trainingsTabReFetchGenerator = (progress: TrainingsProgress) => (state: RootState) =>
  state.trainings[progress].reFetchTab;

/** As the platform counts them, on all pages. */
export const totalNbTrainingsByProgressGenerator = (progress: TrainingsProgress) => (state: RootState) =>
  state.trainings[progress].nbResults;

/**
 * Page 0 stands for a list that has not been fetched; `trainingsByProgressCurrentPageSelector`
 * reads that same 0 as 1.
 */
export const isNeverFetchedGenerator = (progress: TrainingsProgress) => (state: RootState) =>
  state.trainings[progress].page === 0;

/** Also true of a list that was never fetched. */
export const hasLoadedAllGenerator = (progress: TrainingsProgress) => (state: RootState) =>
  state.trainings[progress].page >= state.trainings[progress].nbPages;

// What they are filtered by.

type FiltersSelector = (state: RootState) => Partial<MyTrainingsFiltersValue>;

/**
 * Shared by the selectors below, and rebuilt only when the result of the company's sort setting
 * changes.
 */
const defaultFiltersSelector = createSelector(trainingsDefaultSortSelector, getDefaultFiltersValue);

/** What was chosen, laid over the company's defaults. */
export const selectedFiltersGenerator = (type: FilterType) =>
  createSelector(
    storedFiltersGenerator(type),
    defaultFiltersSelector,
    (selected, defaults): MyTrainingsFiltersValue => ({ ...defaults, ...selected }),
  );

/**
 * Just what is stored, without the defaults that `selectedFiltersGenerator` lays beneath it.
 */
export const selectedFiltersSelector = storedFiltersGenerator(FilterTypes.trainingsByProgress);

export const selectedFiltersValueSelector = filtersValueGenerator(FilterTypes.trainingsByProgress);

export const searchResultsStatsSelector = createSelector(selectedFiltersValueSelector, ({ search }) => ({
  searchTerm: search,
}));

/**
 * Puts the count beside the search text, which is empty when no search is set.
 */
export const searchResultsStatsGenerator = (
  filtersSelector: FiltersSelector,
  countSelector: (state: RootState) => number,
) =>
  createSelector(filtersSelector, countSelector, ({ search = '' }, numberOfResults) => ({
    searchTerm: search,
    numberOfResults,
  }));

/**
 * Takes two calls: first the name to leave out, if any, then the selector of the filters to judge.
 */
const differsGenerator = (ignored?: keyof MyTrainingsFiltersValue) => (filtersSelector: FiltersSelector) =>
  createSelector(filtersSelector, defaultFiltersSelector, (filters, defaults): boolean => {
    const usual = new Map<string, unknown>(Object.entries(defaults));
    // Only names present in the filters are compared, so an absent one never counts as different.
    // The shallow comparison is needed because a fresh empty array is not identical to the default
    // one. With the default 'date_desc', a sort of 'name_asc' makes `hasFilters` true and, as the
    // sort is ignored there, `isSearch` false.
    return Object.entries(filters).some(([name, value]) => name !== ignored && !shallowEqual(value, usual.get(name)));
  });

export const hasFiltersGenerator = differsGenerator();

/** Another order is no search. */
export const isSearchGenerator = differsGenerator('sort');

export const showTypeFilterSelector = (state: RootState): boolean =>
  Boolean(settingGenerator('catalog', 'filtertrainingtype')(state));

const toCategory = ({ value, label, image }: CategoryOption) => ({
  id: value,
  name: label,
  imageUrl: image ?? undefined,
});

/**
 * Two levels are kept: a category and its children. Children of those children are not carried
 * over.
 */
const toCategories = (categories: CategoryOption[]) =>
  categories.map((category) => ({ ...toCategory(category), subCategories: (category.children ?? []).map(toCategory) }));

/**
 * The empty value stands for no filter, which `filteredTrainingsSelector` relies on when it skips
 * empty values. Numbers become text so that the chosen value, made text as well, can match its
 * option.
 */
const toOptions = (options: FilterOption<string | number>[], all: string) => [
  { value: '', label: all },
  ...options.map(({ value, label }) => ({ value: String(value), label })),
];

const DEADLINES = Object.values(DeadlineType);

/** What the dialog offers. A filter that has no use in this company is absent. */
export const filtersGenerator = (type: FilterType) =>
  createSelector(
    selectedFiltersGenerator(type),
    filtersOptionsGenerator(type),
    showTypeFilterSelector,
    isTrainingDeadlineActivatedSelector,
    currentLocaleSelector,
    (selected, options: Partial<MyTrainingsFilterOptions>, hasTypes, hasDeadlines) => {
      // The locale is an input of this selector though it isn't among the parameters: a change of
      // language must run this again, or the translated labels would stay in the old one.
      const { trainingCategories: categories, trainingTypes: types, trainingPaths: paths } = options;
      const all = t('all');
      return {
        search: { value: selected.search },
        sort: { value: selected.sort, options: getSortOptions() },
        categories: categories?.length
          ? { value: selected.trainingCategories, options: toCategories(categories) }
          : undefined,
        trainingTypes:
          hasTypes && types?.length ? { value: selected.trainingType, options: toOptions(types, all) } : undefined,
        deadlines: hasDeadlines ? { value: selected.deadlines, options: DEADLINES } : undefined,
        trainingPaths: paths?.length
          ? { value: String(selected.trainingPath), options: toOptions(paths, `-- ${all} --`) }
          : undefined,
      };
    },
  );

// Lists that are filtered on the device.

const SOON = 7;

/**
 * Passes if the deadline falls in one of the chosen kinds. For today as the 20th, the 19th gives
 * -1 and is late, the 20th to the 27th give 0 to 7 and are soon, and the 28th gives 8 and is
 * neither.
 */
function passesDeadlines({ deadline }: TrainingRecord, deadlines: string[]): boolean {
  // A course without a deadline can't be late or soon, so it fails as soon as this filter is in
  // use.
  if (!deadline) return false;
  // Across a change of the clock a day has a fraction more or less.
  const days = Math.round(TimeHelper.differenceBetweenDates(TimeHelper.currentMysqlDateOnly(), deadline));
  if (days < 0) return deadlines.includes(DeadlineType.Late);
  // Rounding has to come before this check: a week with an extra hour has 169 hours, or 7.04 days,
  // and would otherwise miss the limit of 7.
  return days <= SOON && deadlines.includes(DeadlineType.SoonToBeLate);
}

/**
 * Ids are compared as text, since a path chosen in the dialog is '12' while the course may hold
 * the number 12. One shared id is enough, so several chosen categories widen the result.
 */
const belongsTo = (groups: NamedGroup[] | undefined, ids: (string | number)[]): boolean =>
  (groups ?? []).some(({ id }) => ids.some((wanted) => String(wanted) === String(id)));

/** The ids of the courses that pass every filter, in the given order. */
export function filteredTrainingsSelector(
  { all }: TrainingsState,
  trainingIds: number[],
  { search, trainingType, trainingPath, categories = [], deadlines }: ValidFiltersValue,
  statusType = '',
): number[] {
  // Indexed once, so that each id is found directly instead of by a search through all courses.
  const trainings = new Map(all.map((training) => [training.id, training]));
  // Keyboards of phones end a word with a space.
  const wanted = search?.trim().toLowerCase();
  // In the finished list a deadline has no meaning any more, so any deadline filter there leaves
  // nothing.
  const canBeLate = statusType !== MyTrainingListTypesProgress.Finished;
  return trainingIds.filter((id) => {
    const training = trainings.get(id) ?? { id };
    // An empty filter lets the course through, and the filters that are set must all agree.
    return (
      (!statusType || training.statusType === statusType) &&
      (!wanted || training.trainingTitle?.toLowerCase().includes(wanted)) &&
      (!trainingType || training.type === trainingType) &&
      (!trainingPath || belongsTo(training.trainingPaths, [trainingPath])) &&
      (categories.length === 0 || belongsTo(training.categories, categories)) &&
      (deadlines.length === 0 || (canBeLate && passesDeadlines(training, deadlines)))
    );
  });
}
