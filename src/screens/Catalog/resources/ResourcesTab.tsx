import { useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { TREmptyContentWithButton } from '@/components/status/TREmptyContentWithButton/TREmptyContentWithButton';
import { t } from '@/i18n/i18n';
import { useIsConnected } from '@/modules/connection/selectors';
import { pressResourceFile } from '@/modules/resources/actions';
import { ROOT_FOLDER_ID } from '@/modules/resources/constants';
import { offlineListItemsSelector } from '@/modules/resources/selectors';
import type { ResourceListItem } from '@/modules/resources/types';
import { AnalyticsService, EventName } from '@/services/AnalyticsService';
import { DISPLAY_MODE, type DisplayMode } from './displayMode';
import { FolderHeader } from './FolderHeader';
import { LibraryList } from './LibraryList';
import { SectionTitle } from './SectionTitle';
import type { FolderRequests } from './useFetch';
import type { Folder } from './useFolder';
import type { SearchField } from './useSearchField';

interface ResourcesTabProps {
  folder: Folder;
  requests: FolderRequests;
  search: SearchField;
}

type Content = 'kept' | 'loader' | 'nothing' | 'folder';

/** What is there without a network counts more than what a request has left behind. */
function chooseContent(folder: Folder, isSearching: boolean, isConnected: boolean, hasKept: boolean): Content {
  const { folders, files, hasLoadedAll, hasFilters, isSearch, isLoading, isRefreshing, isLoadingMore, isError } =
    folder;
  const isEmpty = folders.length + files.length === 0;
  // The others are left when the network stays away. Until then they keep what they show.
  if (!isConnected && folder.folderId === ROOT_FOLDER_ID) return hasKept ? 'kept' : 'nothing';
  if (!isConnected && isEmpty && !hasLoadedAll) return 'loader';
  // With its field: whoever has searched in vain may look for something else.
  if (isError) return 'folder';
  if (isLoading && !isRefreshing && !isSearching) return 'loader';
  const isAtRest = !isSearch && !isLoading && !isRefreshing && !isLoadingMore;
  return isAtRest && !hasFilters && isEmpty ? 'nothing' : 'folder';
}

export function ResourcesTab({ folder, requests, search }: ResourcesTabProps) {
  const dispatch = useDispatch();
  const isConnected = useIsConnected();
  const kept = useSelector(offlineListItemsSelector);
  const [mode, setMode] = useState<DisplayMode>(DISPLAY_MODE.GRID);
  const [areFoldersFolded, setFoldersFolded] = useState(false);

  const open = (file: ResourceListItem) => dispatch(pressResourceFile(file.id, file.type, file.title, file));
  const changeMode = (changed: DisplayMode) => {
    AnalyticsService.logEvent(EventName.ResourceDisplayModeChanged);
    setMode(changed);
  };

  const content = chooseContent(folder, search.isSearching, isConnected, kept.length > 0);
  if (content === 'loader') return <TRLoader />;
  if (content === 'nothing') {
    return (
      <TREmptyContentWithButton
        iconName="fa-solid fa-folder-open"
        text={t('resources.empty_content')}
        buttonText={t('retry')}
        onPress={requests.retry}
      />
    );
  }
  if (content === 'kept') {
    return (
      <LibraryList
        key={content}
        rows={kept}
        mode={mode}
        header={<SectionTitle text={t('resources.offline_items')} />}
        onPressFile={open}
      />
    );
  }
  const { folders, files, isError, hasLoadedAll, isRefreshing, isLoadingMore, isLoadingMoreError } = folder;
  const found = mode === DISPLAY_MODE.LIST ? [...folders, ...files] : files;
  const rows = isError ? [] : found;
  return (
    <LibraryList
      key={content}
      rows={rows}
      mode={mode}
      header={
        <FolderHeader
          folder={folder}
          numberOfRows={rows.length}
          search={search}
          mode={mode}
          onChangeMode={changeMode}
          areFoldersFolded={areFoldersFolded}
          onFoldFolders={setFoldersFolded}
          onPressFile={open}
          onRetry={requests.retry}
        />
      }
      onPressFile={open}
      paging={{
        hasLoadedAll: hasLoadedAll || isError,
        isRefreshing,
        isLoadingMore,
        isLoadingMoreError,
        onRefresh: requests.refresh,
        onLoadMore: requests.loadMore,
      }}
    />
  );
}
