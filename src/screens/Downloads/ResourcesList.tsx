import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { ResourceItem } from '@/components/cards/ResourceItem/ResourceItem';
import { TRFlatList } from '@/components/lists/TRFlatList/TRFlatList';
import { TRSearchResultsHeader } from '@/components/lists/TRSearchResultsHeader/TRSearchResultsHeader';
import { t } from '@/i18n/i18n';
import { toCapitals } from '@/i18n/letterCase';
import { useIsConnected } from '@/modules/connection/selectors';
import { pressResourceFile } from '@/modules/resources/actions';
import type { OfflineResource, ResourceListItem } from '@/modules/resources/types';
import { DeleteBar } from '@/screens/StepsList/DeleteBar';
import { ListHeader } from '@/screens/StepsList/ListHeader';
import { SelectionCheckbox } from '@/screens/StepsList/SelectionCheckbox';
import { AnalyticsService, EventName } from '@/services/AnalyticsService';
import { Spacing } from '@/theme/Spacing';
import { openLibrary } from './openLibrary';
import { isSelected, type Selecting } from './useSelecting';

const CHECKBOX_SIZE = 18;

const START = 'downloads_select_see_resources_touchable';
const HEADER_TEST_IDS = { all: START, mode: 'downloads_resources_cancel_edit_button' };

interface ResourcesListProps {
  resources: readonly OfflineResource[];
  hasFilters: boolean;
  selecting: Selecting;
}

/** What the learner keeps of the library, to be opened or deleted. */
export function ResourcesList({ resources, hasFilters, selecting }: ResourcesListProps) {
  const dispatch = useDispatch();
  const isConnected = useIsConnected();
  const { selection, isDeleting, toggle } = selecting;

  const count = selection?.length ?? 0;

  const open = (resource: ResourceListItem) => {
    const { id, type, title } = resource;
    AnalyticsService.logEvent(EventName.DownloadResourcesOnPressResource, { resourceId: id, resourceType: type });
    dispatch(pressResourceFile(id, type, title, resource));
  };
  const renderItem = ({ item }: { item: OfflineResource }) => (
    <View style={styles.row} testID="downloads_select_resource_container">
      {selection && (
        <SelectionCheckbox
          aria-label={item.title}
          size={CHECKBOX_SIZE}
          selected={isSelected(selection, item)}
          onPress={() => toggle(item)}
          containerStyle={styles.checkbox}
          testID="downloads_select_resource_checkbox"
        />
      )}
      <View style={styles.card}>
        <ResourceItem
          item={item}
          pressResourceFile={open}
          titleNumberOfLines={3}
          marginBottom={Spacing.SMALLER_PADDING}
          borderTopRadius={Spacing.BORDER_RADIUS}
          borderBottomRadius={Spacing.BORDER_RADIUS}
          hideOfflineIcon
        />
      </View>
    </View>
  );

  return (
    <>
      <TRFlatList
        data={resources}
        renderItem={renderItem}
        ListHeaderComponent={
          <>
            <ListHeader
              isSelecting={selection !== undefined}
              isAllSelected={count === resources.length}
              onToggleAll={selecting.toggleAll}
              onToggleMode={selecting.toggleMode}
              link={{
                text: t('downloads.see_resources'),
                iconName: 'fa-solid fa-file',
                onPress: openLibrary,
                testID: START,
              }}
              isBusy={isDeleting}
              checkboxSize={CHECKBOX_SIZE}
              testIDs={HEADER_TEST_IDS}
            />
            {hasFilters && <TRSearchResultsHeader numberOfResults={resources.length} containerStyle={styles.results} />}
            <TRStyledText type="title1" role="heading" style={styles.title}>
              {toCapitals(t('downloads.resources_available_offline', { count: resources.length }))}
            </TRStyledText>
          </>
        }
        paddingHorizontal={Spacing.PADDING}
        paddingVertical={Spacing.PADDING}
        // Offline, the notice below the app keeps the lower edge clear.
        withBottomSpace={isConnected && count === 0}
        testID="downloads_resource_list_scrollview"
      />
      {count > 0 && (
        <DeleteBar
          text={t('downloads.delete', { count })}
          isLoading={isDeleting}
          onPress={selecting.deleteSelected}
          testID="downloads_delete_resources_button"
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  checkbox: { marginEnd: Spacing.SMALLER_PADDING, marginBottom: Spacing.SMALLER_PADDING },
  card: { flex: 1 },
  results: { marginBottom: Spacing.NORMAL_PADDING },
  title: { marginBottom: Spacing.SMALLER_PADDING },
});
