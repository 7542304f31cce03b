import { ZoomablePicture } from '@/components/media/ZoomablePicture/ZoomablePicture';
import { NavigationService } from '@/utils/navigation/NavigationService';
import type { RouteParams } from '@/utils/navigation/routeParams';

/** One picture, to be looked at closely. */
export function ImageScreen(props: { route?: { params?: RouteParams['Image'] } }) {
  const source = NavigationService.getParam(props, 'source');
  return source ? <ZoomablePicture source={source} /> : null;
}
