import { TAB_INDEXES } from '@/modules/catalog/constants';
import { AnalyticsService, EventName } from '@/services/AnalyticsService';
import { NavigationService } from '@/utils/navigation/NavigationService';

/** A catalogue that was open before would show what it did then. */
export function openLibrary(): void {
  AnalyticsService.logEvent(EventName.SeeAllResourcesClicked);
  const catalog = { name: 'Catalog', params: { initialTabIndex: TAB_INDEXES.RESOURCES } } as const;
  NavigationService.navigate('Main', { screen: 'CatalogStack', params: { state: { routes: [catalog] } } });
}
