import type { NavigationState, PartialState } from '@react-navigation/native';
import { TAB_INDEXES } from '@/modules/catalog/constants';
import { leavePage } from '@/utils/leavePage';
import { NavigationService } from '@/utils/navigation/NavigationService';

type AnyState = NavigationState | PartialState<NavigationState> | undefined;

/** The page in front, and the navigators around it. */
function listKeysInFront(state: AnyState = NavigationService.navigationRef.getRootState()): (string | undefined)[] {
  const route = state?.routes[state.index ?? 0];
  return route ? [route.key, ...(route.state ? listKeysInFront(route.state) : [])] : [];
}

/** Gives a question: whether the learner is still where they are now. */
export function rememberPlace(): () => boolean {
  // Right after a start, a navigator can still be without its pages.
  const place = listKeysInFront().at(-1);
  return () => listKeysInFront().includes(place);
}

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
