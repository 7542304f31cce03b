import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRButton } from '@/components/buttons/TRButton/TRButton';
import { TRIconInput } from '@/components/fields/TRIconInput/TRIconInput';
import { DeadlineFilter } from '@/components/filters/DeadlineFilter/DeadlineFilter';
import { ResetFilters } from '@/components/filters/ResetFilters/ResetFilters';
import { TRCategoriesFilter } from '@/components/filters/TRCategoriesFilter/TRCategoriesFilter';
import { TRListFilter } from '@/components/filters/TRListFilter/TRListFilter';
import { TRSelectFilter } from '@/components/filters/TRSelectFilter/TRSelectFilter';
import { Dialog } from '@/components/overlays/Dialog/Dialog';
import { t } from '@/i18n/i18n';
import { toCapitals } from '@/i18n/letterCase';
import type { FilterType } from '@/modules/filters/types';
import { getDefaultFiltersValue, trainingsDefaultSortSelector } from '@/modules/trainings/filters';
import { filtersGenerator, hasFiltersGenerator, selectedFiltersGenerator } from '@/modules/trainings/listSelectors';
import type { MyTrainingsFiltersValue } from '@/modules/trainings/types';
import { Metrics } from '@/theme/Metrics';

interface TRHomeFiltersDialogProps {
  filterType: FilterType;
  onDismiss: () => void;
  onApplyFilters: (filters: MyTrainingsFiltersValue) => void;
  /** Courses on the device are only searched, and told apart by kind and path. */
  isFromMyDownloads?: boolean;
}

/** How many show before the link for all of them. */
const CATEGORIES_LIMIT = 5;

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
  const deadlines = isFromMyDownloads ? undefined : offered.deadlines;

  return (
    <Dialog
      show
      title={t('filters')}
      onRequestClose={onDismiss}
      FooterComponent={
        <TRButton
          text={t('apply')}
          onPress={() => onApplyFilters(filters)}
          testID="trainings_filter_apply_filter_button"
        />
      }
    >
      <View style={styles.blocks} testID="my_trainings_filters_dialog">
        {hasFilters && (
          <ResetFilters
            onPress={() => setFilters(getDefaultFiltersValue(isChronological))}
            testID="trainings_filter_reset_filters_touchable"
          />
        )}
        <TRStyledText type="title2" role="heading">
          {toCapitals(t('my_trainings'))}
        </TRStyledText>
        <TRIconInput
          iconName="fa-solid fa-magnifying-glass"
          placeholder={t('search')}
          value={filters.search}
          onChangeText={(search) => change({ search })}
          allowInputClear
          autoCapitalize="none"
          testID="trainings_filter_training_name_input"
        />
        {!isFromMyDownloads && (
          <TRListFilter
            title={toCapitals(t('sort_by'))}
            items={sort.options}
            selectedValue={filters.sort}
            onValueChange={(value) => change({ sort: value })}
            showAsRadioButtons
            useCollapsible
          />
        )}
        {deadlines && (
          <DeadlineFilter
            items={deadlines.options}
            selectedValues={filters.deadlines}
            onValueChange={(rule) => setFilters((former) => ({ ...former, deadlines: rule(former.deadlines) }))}
          />
        )}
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
      </View>
    </Dialog>
  );
}

const styles = StyleSheet.create({ blocks: { gap: Metrics.GRIDx5 } });
