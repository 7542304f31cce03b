import { useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { userFirstnameSelector } from '@/modules/profile/selectors';
import { setInitialAnswers } from '@/modules/questions/actions';
import { canCommentSelector } from '@/modules/stepcomments/selectors';
import { surveyStepGenerator } from '@/modules/steps/selectors/questions';
import { hasNoResultYetSelector } from '@/modules/steps/selectors/record';
import type { RootState } from '@/store/current';
import type { StepPlayerProps } from '../../types';
import { TRStepSurveyStep } from './TRStepSurveyStep';

export function SurveyStepContainer({ stepId, trainingId, stepTitle, type }: StepPlayerProps) {
  const dispatch = useDispatch();
  const [summarySelector] = useState(surveyStepGenerator);
  return (
    <TRStepSurveyStep
      stepId={stepId}
      trainingId={trainingId}
      stepTitle={stepTitle}
      type={type}
      summary={useSelector((state: RootState) => summarySelector(state, { stepId }))}
      isQueued={useSelector((state: RootState) => hasNoResultYetSelector(state, stepId))}
      firstname={useSelector(userFirstnameSelector)}
      canComment={useSelector(canCommentSelector)}
      setInitialAnswers={(callback) => void dispatch(setInitialAnswers(stepId, callback))}
    />
  );
}
