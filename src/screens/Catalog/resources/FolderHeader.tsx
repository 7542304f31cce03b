import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { TRIconInput } from '@/components/fields/TRIconInput/TRIconInput';
import { useSidePadding } from '@/components/hooks/useSidePadding';
import { TRSearchResultsHeader } from '@/components/lists/TRSearchResultsHeader/TRSearchResultsHeader';
import { LoadFailure } from '@/components/status/LoadFailure/LoadFailure';
import { t } from '@/i18n/i18n';
import { ROOT_FOLDER_ID } from '@/modules/resources/constants';
import { searchResultsStatsGenerator } from '@/modules/resources/selectors';
import type { ResourceListItem } from '@/modules/resources/types';
import { device } from '@/platform/device';
import { defaultColors } from '@/theme/colors';
import { Spacing } from '@/theme/Spacing';
import { DISPLAY_MODE, type DisplayMode, OTHER_MODES } from './displayMode';
import { FoldersBlock } from './FoldersBlock';
import { RecentlyViewed } from './RecentlyViewed';
import { SectionTitle } from './SectionTitle';
import type { Folder } from './useFolder';
import type { SearchField } from './useSearchField';

interface FolderHeaderProps {
  folder: Folder;
  /** Of the list below. */
  numberOfRows: number;
  search: SearchField;
  mode: DisplayMode;
  onChangeMode: (mode: DisplayMode) => void;
  areFoldersFolded: boolean;
  onFoldFolders: (areFolded: boolean) => void;
  onPressFile: (file: ResourceListItem) => void;
  onRetry: () => void;
}

const isTablet = device.isTablet();

/** Above the files of a folder. */
export function FolderHeader({
  folder,
  numberOfRows,
  search,
  mode,
  onChangeMode,
  areFoldersFolded,
  onFoldFolders,
  onPressFile,
  onRetry,
}: FolderHeaderProps) {
  const { folderId, folders, isSearch, hasFilters, isLoading, isError } = folder;
  const paddingHorizontal = useSidePadding();
  const other = OTHER_MODES[mode];
  const isWaiting = search.isSearching || (isError && isLoading);
  return (
    <View style={styles.header}>
      <View style={[styles.searchRow, { paddingHorizontal }]}>
        <View style={styles.search}>
          <TRIconInput
            iconName="fa-solid fa-magnifying-glass"
            placeholder={t('search')}
            value={search.text}
            onChangeText={search.type}
            allowInputClear
            autoCapitalize="none"
            backgroundContainerColor={defaultColors.foundations.white}
            style={styles.field}
            testID="resources_search_input"
          />
        </View>
        <TRTouchableOpacity
          role="button"
          aria-label={t(other.label)}
          onPress={() => onChangeMode(other.mode)}
          testID="resources_display_mode_button"
        >
          <TRIcon name={other.icon} size={isTablet ? 22 : 20} color={defaultColors.grey.medium} />
        </TRTouchableOpacity>
      </View>
      {isWaiting && <TRLoader />}
      {isError && !isWaiting && <LoadFailure iconName="fa-solid fa-folder-open" onRetry={onRetry} />}
      {!isError && (
        <>
          {(isSearch || hasFilters) && <Results folderId={folderId} />}
          {folderId === ROOT_FOLDER_ID && !isSearch && !hasFilters && <RecentlyViewed onPressFile={onPressFile} />}
          {mode === DISPLAY_MODE.GRID && folders.length > 0 && (
            <FoldersBlock folders={folders} isFolded={areFoldersFolded} onFold={onFoldFolders} />
          )}
          {numberOfRows > 0 && <SectionTitle text={t('resources.files', { nb: numberOfRows })} />}
        </>
      )}
    </View>
  );
}

function Results({ folderId }: { folderId: number }) {
  const [resultsSelector] = useState(() => searchResultsStatsGenerator(folderId));
  const { searchTerm, numberOfResults } = useSelector(resultsSelector);
  return (
    <TRSearchResultsHeader
      searchTerm={searchTerm}
      numberOfResults={numberOfResults ?? 0}
      titleType="title6"
      containerStyle={{ marginHorizontal: useSidePadding() }}
      testID="resources_search_results"
    />
  );
}

const styles = StyleSheet.create({
  header: { gap: isTablet ? Spacing.VERTICAL_PADDING : Spacing.NORMAL_PADDING },
  searchRow: { flexDirection: 'row', alignItems: 'center', gap: Spacing.NORMAL_PADDING },
  search: { flex: 1 },
  field: { height: isTablet ? 64 : 44, borderRadius: isTablet ? 32 : 22 },
});
