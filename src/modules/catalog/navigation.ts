import { doNothing } from '@/utils/doNothing';
import { leavePage } from '@/utils/leavePage';
import { NavigationService } from '@/utils/navigation/NavigationService';

/** The tabs take the place of whatever is open, once that is ready to go. */
export const showCatalog = (
  initialTabIndex: number,
  origin: string,
  { goOn = doNothing, onReturn = doNothing } = {},
): void =>
  leavePage(() => {
    const catalog = { name: 'Catalog', params: { initialTabIndex, origin } } as const;
    NavigationService.visit({ isGoal: ({ name }) => name === catalog.name, onReturn }, () =>
      NavigationService.showTabAnew('CatalogStack', catalog),
    );
    goOn();
  });
