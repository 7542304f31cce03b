import { lateView } from '@/components/questions/lateView';
import { imageHotSpotContentGenerator, imageHotSpotMarkersGenerator } from '@/modules/questions/selectors/hotSpots';
import type { QuestionContainerProps } from '../types';
import { useQuestionSelector } from '../useQuestionSelector';
import { useStoreAnswer } from '../useStoreAnswer';

const TRQuestionsImageHotSpotQuestion = lateView((views) => views.TRQuestionsImageHotSpotQuestion);

export function ImageHotSpotQuestionContainer(props: QuestionContainerProps) {
  const content = useQuestionSelector(imageHotSpotContentGenerator, props);
  const markers = useQuestionSelector(imageHotSpotMarkersGenerator, props);
  return <TRQuestionsImageHotSpotQuestion {...props} {...markers} content={content} storeAnswer={useStoreAnswer()} />;
}
