import { useOwnSelector } from '@/components/hooks/useOwnSelector';
import { TextPage } from '@/components/pages/TextPage/TextPage';
import { TRHtmlRenderer } from '@/components/richText/html/TRHtmlRenderer';
import { fullDescriptionGenerator } from '@/modules/catalogTraining/selectors';
import { useScreenOrientation } from '@/platform/orientation/useScreenOrientation';
import { Metrics } from '@/theme/Metrics';
import type { RouteParams } from '@/utils/navigation/routeParams';

/** All that is written about a course, with its film. */
export function CatalogDescriptionScreen({ route }: { route: { params: RouteParams['CatalogDescription'] } }) {
  const description = useOwnSelector(fullDescriptionGenerator, route.params.trainingId);
  const orientation = useScreenOrientation();
  return (
    <TextPage showsHorizontalScrollIndicator={false} testID="catalog-description">
      <TRHtmlRenderer
        html={description}
        mediaMaxWidth={Metrics.getMediaMaxWidth(orientation)}
        shouldAdjustImages
        shouldNavigateToImageOnPress
      />
    </TextPage>
  );
}
