import { useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { TREmptyContentWithButton } from '@/components/status/TREmptyContentWithButton/TREmptyContentWithButton';
import { t } from '@/i18n/i18n';
import { useIsConnected } from '@/modules/connection/selectors';
import { pressResourceFile } from '@/modules/resources/actions';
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

type Content = 'kept' | 'loader' | 'failure' | 'nothing' | 'folder';

/** What is there without a network counts more than what a request has left behind. */
function chooseContent(folder: Folder, isSearching: boolean, isConnected: boolean, hasKept: boolean): Content {
  const { folders, files, hasFilters, isSearch, isLoading, isRefreshing, isLoadingMore, isError } = folder;
  if (!isConnected) return hasKept ? 'kept' : 'nothing';
  if (isLoading && !isRefreshing && !isSearching) return 'loader';
  if (isError) return 'failure';
  const isAtRest = !isSearch && !isLoading && !isRefreshing && !isLoadingMore;
  return isAtRest && !hasFilters && folders.length + files.length === 0 ? 'nothing' : 'folder';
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
  if (content === 'failure' || content === 'nothing') {
    return (
      <TREmptyContentWithButton
        iconName="fa-solid fa-folder-open"
        text={t(content === 'failure' ? 'something_went_wrong' : 'resources.empty_content')}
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
  const { folders, files, hasLoadedAll, isRefreshing, isLoadingMore, isLoadingMoreError } = folder;
  const rows = mode === DISPLAY_MODE.LIST ? [...folders, ...files] : files;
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
        />
      }
      onPressFile={open}
      paging={{
        hasLoadedAll,
        isRefreshing,
        isLoadingMore,
        isLoadingMoreError,
        onRefresh: requests.refresh,
        onLoadMore: requests.loadMore,
      }}
    />
  );
}
