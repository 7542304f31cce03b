import { useState } from 'react';
import { useSelector } from 'react-redux';
import { ListFiltersDialog } from '@/components/filters/ListFiltersDialog/ListFiltersDialog';
import { TRCategoriesFilter } from '@/components/filters/TRCategoriesFilter/TRCategoriesFilter';
import { TRSelectFilter } from '@/components/filters/TRSelectFilter/TRSelectFilter';
import { t } from '@/i18n/i18n';
import { toCapitals } from '@/i18n/letterCase';
import type { FilterType } from '@/modules/filters/types';
import { getDefaultFiltersValue, trainingsDefaultSortSelector } from '@/modules/trainings/filters';
import { filtersGenerator, hasFiltersGenerator, selectedFiltersGenerator } from '@/modules/trainings/listSelectors';
import type { MyTrainingsFiltersValue } from '@/modules/trainings/types';

interface TRHomeFiltersDialogProps {
  filterType: FilterType;
  onDismiss: () => void;
  onApplyFilters: (filters: MyTrainingsFiltersValue) => void;
  /** Courses on the device are only searched, and told apart by kind and path. */
  isFromMyDownloads?: boolean;
}

/** How many show before the link for all of them. */
const CATEGORIES_LIMIT = 5;

const TEST_IDS = {
  apply: 'trainings_filter_apply_filter_button',
  reset: 'trainings_filter_reset_filters_touchable',
  blocks: 'my_trainings_filters_dialog',
  search: 'trainings_filter_training_name_input',
};

function createSelectors(filterType: FilterType) {
  const selected = selectedFiltersGenerator(filterType);
  return { selected, hasFilters: hasFiltersGenerator(selected), offered: filtersGenerator(filterType) };
}

/** Begins with the filters in force each time it is opened, and hands over others when the learner applies them. */
export function TRHomeFiltersDialog({
  filterType,
  onDismiss,
  onApplyFilters,
  isFromMyDownloads = false,
}: TRHomeFiltersDialogProps) {
  const [selectors] = useState(() => createSelectors(filterType));
  const { sort, trainingTypes, trainingPaths, ...offered } = useSelector(selectors.offered);
  const hasFilters = useSelector(selectors.hasFilters);
  const isChronological = useSelector(trainingsDefaultSortSelector);
  const [filters, setFilters] = useState(useSelector(selectors.selected));
  const change = (changed: Partial<MyTrainingsFiltersValue>) => setFilters((former) => ({ ...former, ...changed }));

  const categories = isFromMyDownloads ? undefined : offered.categories;

  return (
    <ListFiltersDialog
      title={t('my_trainings')}
      filters={filters}
      setFilters={setFilters}
      defaults={getDefaultFiltersValue(isChronological)}
      hasFilters={hasFilters}
      sortOptions={isFromMyDownloads ? undefined : sort.options}
      deadlineOptions={isFromMyDownloads ? undefined : offered.deadlines?.options}
      onApply={() => onApplyFilters(filters)}
      onDismiss={onDismiss}
      testIDs={TEST_IDS}
    >
      {categories && (
        <TRCategoriesFilter
          title={toCapitals(t('categories'))}
          items={categories.options}
          limit={CATEGORIES_LIMIT}
          showMoreText={t('see_all_categories', { nb: categories.options.length })}
          selectedValues={filters.trainingCategories}
          onValueChange={(rule) =>
            setFilters((former) => ({ ...former, trainingCategories: rule(former.trainingCategories) }))
          }
        />
      )}
      {trainingTypes && (
        <TRSelectFilter
          title={toCapitals(t('type'))}
          items={trainingTypes.options}
          selectedValue={filters.trainingType}
          onValueChange={(trainingType) => change({ trainingType })}
          testID="trainings_filter_type"
        />
      )}
      {trainingPaths && (
        <TRSelectFilter
          title={toCapitals(t('training_path'))}
          items={trainingPaths.options}
          selectedValue={String(filters.trainingPath)}
          onValueChange={(trainingPath) => change({ trainingPath })}
          testID="trainings_filter_path"
        />
      )}
    </ListFiltersDialog>
  );
}
