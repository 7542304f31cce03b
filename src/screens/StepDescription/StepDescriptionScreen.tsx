import { TextPage } from '@/components/pages/TextPage/TextPage';
import { TRHtmlRenderer } from '@/components/richText/html/TRHtmlRenderer';
import { NavigationService } from '@/utils/navigation/NavigationService';
import type { RouteParams } from '@/utils/navigation/routeParams';

/** All that is written about a step. */
export const StepDescriptionScreen = (props: { route?: { params?: RouteParams['StepDescription'] } }) => (
  <TextPage testID="step-description-screen">
    <TRHtmlRenderer html={NavigationService.getParam(props, 'description')} shouldAdjustImages />
  </TextPage>
);
