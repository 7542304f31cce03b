import { useState } from 'react';
import { useSelector } from 'react-redux';
import { CategoriesSingleSelectionFilter } from '@/components/filters/CategoriesSingleSelectionFilter/CategoriesSingleSelectionFilter';
import { CertifyingTrainings } from '@/components/filters/CertifyingTrainings/CertifyingTrainings';
import { ListFiltersDialog } from '@/components/filters/ListFiltersDialog/ListFiltersDialog';
import { TRCategoriesFilter } from '@/components/filters/TRCategoriesFilter/TRCategoriesFilter';
import { TRDateRangeFilter } from '@/components/filters/TRDateRangeFilter/TRDateRangeFilter';
import { TRKeywordsFilter } from '@/components/filters/TRKeywordsFilter/TRKeywordsFilter';
import { TRTrainingsNotRegistered } from '@/components/filters/TRTrainingsNotRegistered/TRTrainingsNotRegistered';
import { t } from '@/i18n/i18n';
import { toCapitals } from '@/i18n/letterCase';
import { type CatalogFiltersDescriptor, defaultFiltersSelector } from '@/modules/catalog/filterSelectors';
import { catalogDefaultSortSelector } from '@/modules/catalog/selectors';
import type { CatalogFiltersValue, TrainingListType } from '@/modules/catalog/types';
import { AnalyticsService } from '@/services/AnalyticsService';
import { type Choices, type NamedFilter, readChoices, toFiltersValue } from './choices';
import { SectionFilter } from './SectionFilter';

interface FiltersDialogProps {
  /** What is offered and, at first, chosen. */
  filters: CatalogFiltersDescriptor;
  hasFilters: boolean;
  filterType: TrainingListType;
  onDismiss: () => void;
  /** Closes the dialog too. */
  onApplyFilters: (filters: CatalogFiltersValue) => void;
}

const TEST_ID = 'catalog_trainings_filters_dialog';
const TEST_IDS = {
  apply: 'catalog_filter_apply_filter_button',
  reset: 'catalog_trainings_filter_dialog_reset_filters_button',
};

/** How many categories or groups show before the link for all of them. */
const LIMIT = 5;

const NAMED_SECTIONS = {
  keywords: { sectionName: 'keywords', title: 'keywords', resetTitle: 'reset_all_selected_keywords' },
  skills: { sectionName: 'skills', title: 'skills', resetTitle: 'reset_all_selected_skills' },
  trainingTypes: { sectionName: 'training_types', title: 'type', resetTitle: 'reset_all_selected_types' },
  locations: { sectionName: 'session_locations', title: 'location', resetTitle: 'reset_all_selected_locations' },
  languages: {
    sectionName: 'session_languages',
    title: 'session_language',
    resetTitle: 'reset_all_selected_languages',
  },
} as const;

function logFilters(choices: Choices, search: string, filterType: TrainingListType): void {
  AnalyticsService.logEvent('Apply Catalog filters', {
    search,
    sort: choices.sort,
    categories: choices.catalogTrainingCategories,
    keywords: choices.keywords,
    skills: choices.skills,
    types: choices.trainingTypes,
    locations: choices.locations,
    languages: choices.languages,
    sessionDate: choices.sessionDateRange,
    price: choices.priceRange,
    certifying: Number(choices.certifying),
    followedByMyGroups: choices.groups,
    ...(filterType !== 'trainings' && { catalogSection: filterType }),
    onlyNotRegistered: Number(choices.notRegisteredTo),
  });
}

/** Drawn while it is open. What is chosen counts once it is applied. */
export function FiltersDialog({ filters, hasFilters, filterType, onDismiss, onApplyFilters }: FiltersDialogProps) {
  const { sort, groups, catalogTrainingCategories: categories } = filters;
  const defaults = useSelector(defaultFiltersSelector);
  const isChronological = useSelector(catalogDefaultSortSelector);
  const [choices, setChoices] = useState(() =>
    readChoices(hasFilters || isChronological ? sort.value : 'name_asc', filters),
  );
  const change = (changed: Partial<Choices>) => setChoices((former) => ({ ...former, ...changed }));

  const apply = () => {
    logFilters(choices, filters.search.value, filterType);
    onApplyFilters(toFiltersValue(choices, filters));
  };

  const renderNames = (name: NamedFilter) => {
    const { sectionName, title, resetTitle } = NAMED_SECTIONS[name];
    const offered = filters[name];
    return (
      offered && (
        <SectionFilter sectionName={sectionName}>
          <TRKeywordsFilter
            title={t(title)}
            items={offered.options}
            limit={0}
            resetTitle={t(resetTitle)}
            selectedValues={choices[name]}
            onValueChange={(rule) => setChoices((former) => ({ ...former, [name]: rule(former[name]) }))}
          />
        </SectionFilter>
      )
    );
  };

  return (
    <ListFiltersDialog
      textAlignCenter
      filters={choices}
      setFilters={setChoices}
      defaults={readChoices(defaults.sort)}
      hasFilters={hasFilters}
      sortOptions={sort.options}
      onApply={apply}
      onDismiss={onDismiss}
      testID={TEST_ID}
      testIDs={TEST_IDS}
    >
      {groups && (
        <SectionFilter sectionName="followed_by_groups" action>
          <TRCategoriesFilter
            title={toCapitals(t('followed_by_groups'))}
            items={groups.options}
            limit={LIMIT}
            showMoreText={t('see_all_groups', { nb: groups.options.length })}
            selectedValues={choices.groups}
            onValueChange={(rule) => setChoices((former) => ({ ...former, groups: rule(former.groups) }))}
          />
        </SectionFilter>
      )}
      {categories && (
        <SectionFilter sectionName="categories" action>
          <CategoriesSingleSelectionFilter
            title={toCapitals(t('categories'))}
            items={categories.options}
            limit={LIMIT}
            showMoreText={t('see_all_categories', { nb: categories.options.length })}
            showMoreTestID={`${TEST_ID}_categories_show_more`}
            showLessTestID={`${TEST_ID}_categories_show_less`}
            selectedCategoryId={choices.catalogTrainingCategories.category}
            selectedSubCategoryId={choices.catalogTrainingCategories.subCategory}
            onValueChange={(catalogTrainingCategories) => change({ catalogTrainingCategories })}
          />
        </SectionFilter>
      )}
      {renderNames('keywords')}
      {renderNames('skills')}
      {renderNames('trainingTypes')}
      {filters.sessionDateRange && (
        <SectionFilter sectionName="session_date">
          <TRDateRangeFilter
            title={toCapitals(t('session_date'))}
            date={choices.sessionDateRange}
            setDate={(rule) => setChoices((former) => ({ ...former, sessionDateRange: rule(former.sessionDateRange) }))}
            container={null}
          />
        </SectionFilter>
      )}
      {renderNames('locations')}
      {renderNames('languages')}
      {filters.certifying && (
        <SectionFilter sectionName="certifying_trainings">
          <CertifyingTrainings
            isSelected={choices.certifying}
            onPress={() => change({ certifying: !choices.certifying })}
          />
        </SectionFilter>
      )}
      <SectionFilter sectionName="only_not_registered">
        <TRTrainingsNotRegistered
          isSelected={choices.notRegisteredTo}
          label={t('registration_status')}
          onPress={() => change({ notRegisteredTo: !choices.notRegisteredTo })}
        />
      </SectionFilter>
    </ListFiltersDialog>
  );
}
