import { useState } from 'react';
import { useSelector } from 'react-redux';
import { lateView } from '@/components/questions/lateView';
import type { TRQuestionValidationProps } from '@/components/questions/TRQuestionValidation/TRQuestionValidation';
import { useLocalFlag } from '@/modules/flags/selectors';
import { isUploadingSelector, nbAnsweredQuestionsGenerator } from '@/modules/questions/selectors/answers';
import { FLAGS } from '@/modules/steps/constants';
import type { RootState } from '@/store/current';

const TRQuestionValidation = lateView((views) => views.TRQuestionValidation);

interface TRQuestionsValidationSlideProps
  extends Pick<TRQuestionValidationProps, 'hasTimeToSpend' | 'showTimerSpend' | 'remainingTime'> {
  stepId: number;
  onSubmitCallback: () => void;
}

/** Tells how much of a step is answered. Files that still go up hold the answers back. */
export function TRQuestionsValidationSlide({ stepId, onSubmitCallback, ...props }: TRQuestionsValidationSlideProps) {
  const [countSelector] = useState(nbAnsweredQuestionsGenerator);
  const count = useSelector((state: RootState) => countSelector(state, { stepId }));
  const isValidating = useLocalFlag(FLAGS.QUIZ_VALIDATION_LOADING);
  const isUploading = useSelector((state: RootState) => isUploadingSelector(state, stepId));
  return (
    <TRQuestionValidation {...props} {...count} isLoading={isValidating || isUploading} onPress={onSubmitCallback} />
  );
}
