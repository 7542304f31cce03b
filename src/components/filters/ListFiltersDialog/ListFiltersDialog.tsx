import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRButton } from '@/components/buttons/TRButton/TRButton';
import { TRIconInput } from '@/components/fields/TRIconInput/TRIconInput';
import { DeadlineFilter } from '@/components/filters/DeadlineFilter/DeadlineFilter';
import { ResetFilters } from '@/components/filters/ResetFilters/ResetFilters';
import { TRListFilter } from '@/components/filters/TRListFilter/TRListFilter';
import type { ListItem } from '@/components/filters/TRListItem/TRListItem';
import { Dialog } from '@/components/overlays/Dialog/Dialog';
import { t } from '@/i18n/i18n';
import { toCapitals } from '@/i18n/letterCase';
import type { DeadlineValue } from '@/modules/trainings/types';
import { EventBus } from '@/services/EventBus';
import { Metrics } from '@/theme/Metrics';

/** What the dialog has blocks for. Those of a list's other filters are its children. */
interface ListFilters {
  /** Without it there is no search field. */
  search?: string;
  sort?: string;
  deadlines?: string[];
}

interface ListFiltersDialogProps<Filters extends object>
  extends Omit<ComponentProps<typeof Dialog>, 'show' | 'title' | 'onRequestClose' | 'FooterComponent'> {
  /** Of the list. */
  title?: string;
  /** As they are being edited. */
  filters: Filters & ListFilters;
  setFilters: (change: (former: Filters & ListFilters) => Filters) => void;
  /** Set by a link that shows while the list is filtered. */
  defaults: Filters;
  hasFilters: boolean;
  sortOptions?: readonly ListItem[];
  deadlineOptions?: readonly DeadlineValue[];
  onApply: () => void;
  onDismiss: () => void;
  testIDs: { apply: string; reset: string; blocks?: string; title?: string; search?: string };
}

/** For the start of a touch: an open list would lie over what is pressed. The touch goes on to its target. */
export function closeLists(): false {
  EventBus.emit(EventBus.EVENTS.CLOSE_DROPDOWN_LIST);
  return false;
}

/** Its owner draws it while it is open. */
export function ListFiltersDialog<Filters extends object>({
  title,
  filters,
  setFilters,
  defaults,
  hasFilters,
  sortOptions,
  deadlineOptions,
  onApply,
  onDismiss,
  testIDs,
  children,
  ...frame
}: ListFiltersDialogProps<Filters>) {
  const { search, sort = '', deadlines = [] } = filters;
  const reset = () => {
    closeLists();
    setFilters(() => defaults);
  };

  return (
    <Dialog
      {...frame}
      show
      title={t('filters')}
      onRequestClose={onDismiss}
      FooterComponent={<TRButton text={t('apply')} onPress={onApply} testID={testIDs.apply} />}
    >
      <View style={styles.blocks} testID={testIDs.blocks}>
        {hasFilters && <ResetFilters onPress={reset} testID={testIDs.reset} />}
        {title && (
          <TRStyledText type="title2" role="heading" testID={testIDs.title}>
            {toCapitals(title)}
          </TRStyledText>
        )}
        {search !== undefined && (
          <TRIconInput
            iconName="fa-solid fa-magnifying-glass"
            placeholder={t('search')}
            value={search}
            onChangeText={(text) => setFilters((former) => ({ ...former, search: text }))}
            allowInputClear
            autoCapitalize="none"
            testID={testIDs.search}
          />
        )}
        {sortOptions && (
          <View onStartShouldSetResponderCapture={closeLists}>
            <TRListFilter
              title={toCapitals(t('sort_by'))}
              items={sortOptions}
              selectedValue={sort}
              onValueChange={(value) => setFilters((former) => ({ ...former, sort: value }))}
              showAsRadioButtons
              useCollapsible
            />
          </View>
        )}
        {deadlineOptions && (
          <DeadlineFilter
            items={deadlineOptions}
            selectedValues={deadlines}
            onValueChange={(rule) => setFilters((former) => ({ ...former, deadlines: rule(former.deadlines ?? []) }))}
          />
        )}
        {children}
      </View>
    </Dialog>
  );
}

const styles = StyleSheet.create({ blocks: { gap: Metrics.GRIDx5 } });
