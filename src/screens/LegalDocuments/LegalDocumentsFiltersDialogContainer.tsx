import { useState } from 'react';
import { useSelector } from 'react-redux';
import { ListFiltersDialog } from '@/components/filters/ListFiltersDialog/ListFiltersDialog';
import { TRDateRangeFilter } from '@/components/filters/TRDateRangeFilter/TRDateRangeFilter';
import { TRSelectFilter } from '@/components/filters/TRSelectFilter/TRSelectFilter';
import { t } from '@/i18n/i18n';
import { toCapitals } from '@/i18n/letterCase';
import { getDefaultFiltersValue } from '@/modules/legalDocuments/filters';
import { filtersSelector, hasFiltersSelector, selectedFiltersValueSelector } from '@/modules/legalDocuments/selectors';
import type { LegalDocumentsFiltersValue } from '@/modules/legalDocuments/types';

const TEST_ID = 'legal-documents-filters';
const TEST_IDS = { apply: `${TEST_ID}-apply`, reset: `${TEST_ID}-reset`, search: `${TEST_ID}-search` };

const DEFAULTS = getDefaultFiltersValue();

/** The choices that depend on what there are documents of. */
const CHOICES = [
  { name: 'training', options: 'trainings', title: 'training' },
  { name: 'trainingPath', options: 'trainingPaths', title: 'training_path' },
  { name: 'type', options: 'types', title: 'document_type' },
] as const;

interface LegalDocumentsFiltersDialogProps {
  onDismiss: () => void;
  onApplyFilters: (filters: LegalDocumentsFiltersValue) => void;
}

/** Begins with the filters that count, each time it is opened, and changes them only when it is told to. */
export function LegalDocumentsFiltersDialogContainer({ onDismiss, onApplyFilters }: LegalDocumentsFiltersDialogProps) {
  const offered = useSelector(filtersSelector);
  const hasFilters = useSelector(hasFiltersSelector);
  const [filters, setFilters] = useState(useSelector(selectedFiltersValueSelector));
  const [today] = useState(() => new Date());

  return (
    <ListFiltersDialog
      title={t('my_legal_documents')}
      textAlignCenter
      filters={filters}
      setFilters={setFilters}
      defaults={DEFAULTS}
      hasFilters={hasFilters}
      sortOptions={offered.sort.options}
      onApply={() => onApplyFilters(filters)}
      onDismiss={onDismiss}
      testID={TEST_ID}
      testIDs={TEST_IDS}
    >
      {CHOICES.map(({ name, options, title }) => {
        const choice = offered[options];
        return (
          choice && (
            <TRSelectFilter
              key={name}
              title={toCapitals(t(title))}
              items={choice.options}
              selectedValue={filters[name]}
              onValueChange={(value) => setFilters((former) => ({ ...former, [name]: value }))}
              testID={`${TEST_ID}-${name}`}
            />
          )
        );
      })}
      <TRDateRangeFilter
        title={toCapitals(t('sending_date'))}
        date={filters.sendingDate}
        setDate={(rule) => setFilters((former) => ({ ...former, sendingDate: rule(former.sendingDate) }))}
        maximumDate={today}
      />
    </ListFiltersDialog>
  );
}
