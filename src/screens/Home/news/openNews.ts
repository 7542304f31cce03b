import { DeepLinkService } from '@/modules/deepLinks/DeepLinkService';
import { LinkingService } from '@/services/linking/LinkingService';

/** Call it right in a press. The company's own pages open in the app, all others outside. */
export function openNews(link: string): void {
  if (DeepLinkService.openOwnPage(link)) return;
  void LinkingService.openUrlInAppBrowser(link, { isForeign: true, showTitle: true, enableDefaultShareMenuItem: true });
}
