import { useState } from 'react';
import { useSelector } from 'react-redux';
import { ListFiltersDialog } from '@/components/filters/ListFiltersDialog/ListFiltersDialog';
import { TRCheckBoxFilter } from '@/components/filters/TRCheckBoxFilter/TRCheckBoxFilter';
import { TRDateRangeFilter } from '@/components/filters/TRDateRangeFilter/TRDateRangeFilter';
import { TRSliderRangeFilter } from '@/components/filters/TRSliderRangeFilter/TRSliderRangeFilter';
import { t } from '@/i18n/i18n';
import { toCapitals } from '@/i18n/letterCase';
import { getDefaultFiltersValue } from '@/modules/objectives/filters';
import {
  filtersSelector,
  hasFiltersSelector,
  isGamificationActivatedSelector,
} from '@/modules/objectives/listSelectors';
import type { ObjectivesFiltersValue } from '@/modules/objectives/types';

const TEST_ID = 'objectives-filters-dialog';
const TEST_IDS = { apply: `${TEST_ID}-apply`, reset: `${TEST_ID}-reset`, search: `${TEST_ID}-search` };

const DATES = [
  { name: 'startDate', title: 'start_date' },
  { name: 'endDate', title: 'end_date' },
] as const;

interface FiltersDialogProps {
  onDismiss: () => void;
  onApplyFilters: (filters: ObjectivesFiltersValue) => void;
}

/** Begins with the filters that count, each time it is opened, and changes them only when it is told to. */
export function FiltersDialog({ onDismiss, onApplyFilters }: FiltersDialogProps) {
  // Answers that arrive meanwhile do not touch what the learner is choosing.
  const [{ search, startDate, endDate, gamification, xp }] = useState(useSelector(filtersSelector));
  const hasFilters = useSelector(hasFiltersSelector);
  const hasPoints = Boolean(useSelector(isGamificationActivatedSelector));
  const defaults = getDefaultFiltersValue();
  const [filters, setFilters] = useState<ObjectivesFiltersValue>({
    search: search.value,
    startDate: startDate.value,
    endDate: endDate.value,
    gamification: gamification.value,
    xp: xp?.value ?? defaults.xp,
  });
  const change = (changed: Partial<ObjectivesFiltersValue>) => setFilters((former) => ({ ...former, ...changed }));

  return (
    <ListFiltersDialog
      title={t('search')}
      textAlignCenter
      filters={filters}
      setFilters={setFilters}
      defaults={defaults}
      hasFilters={hasFilters}
      onApply={() => onApplyFilters({ ...filters, xp: filters.gamification ? filters.xp : defaults.xp })}
      onDismiss={onDismiss}
      testID={TEST_ID}
      testIDs={TEST_IDS}
    >
      {DATES.map(({ name, title }) => (
        <TRDateRangeFilter
          key={name}
          title={toCapitals(t(title))}
          date={filters[name]}
          setDate={(rule) => setFilters((former) => ({ ...former, [name]: rule(former[name]) }))}
          placeholderKeyFrom="all"
          placeholderKeyTo="all"
          allowOneDayRange
        />
      ))}
      {hasPoints && (
        <TRCheckBoxFilter
          title={toCapitals(t('gamification'))}
          text={t('with_experience_points')}
          isSelected={filters.gamification}
          onValueChange={() => change({ gamification: !filters.gamification })}
        />
      )}
      {hasPoints && filters.gamification && xp && (
        <TRSliderRangeFilter
          title={toCapitals(t('experience_points'))}
          range={filters.xp}
          setRange={(range) => change({ xp: range })}
          min={xp.minPoints}
          max={xp.maxPoints}
          displayRange={false}
          displayRangeInputs
          testID={`${TEST_ID}-points`}
        />
      )}
    </ListFiltersDialog>
  );
}
