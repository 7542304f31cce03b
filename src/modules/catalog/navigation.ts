import { doNothing } from '@/utils/doNothing';
import { leavePage } from '@/utils/leavePage';
import { NavigationService } from '@/utils/navigation/NavigationService';

/** The tabs take the place of whatever is open, once that is ready to go. */
export const showCatalog = (initialTabIndex: number, origin: string, goOn = doNothing): void =>
  leavePage(() => {
    const params = { initialTabIndex, origin };
    NavigationService.visit({ isGoal: ({ name }) => name === 'Catalog' }, () =>
      NavigationService.navigate('Main', { screen: 'CatalogStack', params: { screen: 'Catalog', params } }, true),
    );
    goOn();
  });
