import { useState } from 'react';
import { TRDivider } from '@/components/basics/TRDivider/TRDivider';
import { ListFiltersDialog } from '@/components/filters/ListFiltersDialog/ListFiltersDialog';
import { ResourceTypeFilter } from '@/components/filters/ResourceTypeFilter/ResourceTypeFilter';
import { TRDateRangeFilter } from '@/components/filters/TRDateRangeFilter/TRDateRangeFilter';
import { t } from '@/i18n/i18n';
import { toCapitals } from '@/i18n/letterCase';
import { getDefaultFiltersValue } from '@/modules/resources/filters';
import type { ResourceFiltersDescriptor, ResourceFilterValue } from '@/modules/resources/types';
import { defaultColors } from '@/theme/colors';
import { doNothing } from '@/utils/doNothing';

/** The search is no part of the dialog. */
type EditedFilters = Omit<ResourceFilterValue, 'search'>;

interface DialogContentProps {
  /** What is offered and, at first, chosen. */
  filters: ResourceFiltersDescriptor;
  /** Whether the list is filtered. */
  hasFilters: boolean;
  onDismiss?: () => void;
  /** Closes the dialog too. */
  onApplyFilters?: (filters: EditedFilters) => void;
}

const TEST_IDS = {
  apply: 'resources_filter_apply_filter_button',
  reset: 'resources_filter_reset_filters_touchable',
  blocks: 'resources_filters_dialog',
};

function getDefaults(): EditedFilters {
  const { types, lastUpdate } = getDefaultFiltersValue();
  return { types, lastUpdate };
}

function DialogContent({
  filters: { types, lastUpdate },
  hasFilters,
  onDismiss = doNothing,
  onApplyFilters = doNothing,
}: DialogContentProps) {
  const [edited, setEdited] = useState<EditedFilters>({ types: types.value, lastUpdate: lastUpdate.value });
  return (
    <ListFiltersDialog
      filters={edited}
      setFilters={setEdited}
      defaults={getDefaults()}
      hasFilters={hasFilters}
      onApply={() => onApplyFilters(edited)}
      onDismiss={onDismiss}
      textAlignCenter
      removeFlex
      testIDs={TEST_IDS}
    >
      <ResourceTypeFilter
        title={toCapitals(t('type'))}
        items={types.options}
        selectedValues={edited.types}
        onValueChange={(rule) => setEdited((former) => ({ ...former, types: rule(former.types) }))}
      />
      <TRDivider borderColor={defaultColors.foundations.outlineCards} />
      <TRDateRangeFilter
        title={toCapitals(t('last_update'))}
        date={edited.lastUpdate}
        setDate={(rule) => setEdited((former) => ({ ...former, lastUpdate: rule(former.lastUpdate) }))}
        placeholderKeyFrom="From"
        placeholderKeyTo="To"
      />
    </ListFiltersDialog>
  );
}

/** For the company's library, and for what the learner keeps of it. Each time it shows, it begins with the filters in force. */
export const FiltersResourcesDialog = ({ show = false, ...dialog }: DialogContentProps & { show?: boolean }) =>
  show && <DialogContent {...dialog} />;
