import { useState } from 'react';
import { useSelector } from 'react-redux';
import { lateView } from '@/components/questions/lateView';
import { imageHotSpotContentGenerator, imageHotSpotMarkersGenerator } from '@/modules/questions/selectors/hotSpots';
import type { RootState } from '@/store/current';
import type { QuestionContainerProps } from '../types';
import { useStoreAnswer } from '../useStoreAnswer';

const TRQuestionsImageHotSpotQuestion = lateView((views) => views.TRQuestionsImageHotSpotQuestion);

export function ImageHotSpotQuestionContainer(props: QuestionContainerProps) {
  const [contentSelector] = useState(imageHotSpotContentGenerator);
  const [markersSelector] = useState(imageHotSpotMarkersGenerator);
  const content = useSelector((state: RootState) => contentSelector(state, props));
  const markers = useSelector((state: RootState) => markersSelector(state, props));
  return <TRQuestionsImageHotSpotQuestion {...props} {...markers} content={content} storeAnswer={useStoreAnswer()} />;
}
