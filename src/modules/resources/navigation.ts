import { TAB_INDEXES } from '@/modules/catalog/constants';
import { leavePage } from '@/utils/leavePage';
import { NavigationService } from '@/utils/navigation/NavigationService';

/** Above the resources of the catalogue. All of it comes at once: what is pushed before a stack is there gets lost. */
export const showFolder = (folderId: number): void =>
  leavePage(() => {
    const catalog = {
      name: 'Catalog',
      params: { initialTabIndex: TAB_INDEXES.RESOURCES, origin: 'deepLink' },
    } as const;
    const folder = { name: 'ResourcesFolder', params: { folderId } } as const;
    const isGoal = ({ name, params = {} }: { name: string; params?: { folderId?: unknown } }) =>
      name === folder.name && params.folderId === folderId;
    NavigationService.visit({ isGoal }, () => NavigationService.showTabAnew('CatalogStack', catalog, folder));
  });
