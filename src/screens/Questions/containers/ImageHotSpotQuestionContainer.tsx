import { useOwnSelector } from '@/components/hooks/useOwnSelector';
import { lateView } from '@/components/questions/lateView';
import { imageHotSpotContentGenerator, imageHotSpotMarkersGenerator } from '@/modules/questions/selectors/hotSpots';
import type { QuestionContainerProps } from '../types';
import { useStoreAnswer } from '../useStoreAnswer';

const TRQuestionsImageHotSpotQuestion = lateView((views) => views.TRQuestionsImageHotSpotQuestion);

export function ImageHotSpotQuestionContainer(props: QuestionContainerProps) {
  const content = useOwnSelector(imageHotSpotContentGenerator, props);
  const markers = useOwnSelector(imageHotSpotMarkersGenerator, props);
  return <TRQuestionsImageHotSpotQuestion {...props} {...markers} content={content} storeAnswer={useStoreAnswer()} />;
}
