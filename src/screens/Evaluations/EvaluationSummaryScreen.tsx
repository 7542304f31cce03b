import { useLayoutEffect, useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { TRButton } from '@/components/buttons/TRButton/TRButton';
import { TRDataSummary } from '@/components/courses/TRDataSummary/TRDataSummary';
import { TRHeading } from '@/components/pages/TRHeading/TRHeading';
import { SummaryPage } from '@/components/questions/SummaryPage/SummaryPage';
import { FirstLoadFailure } from '@/components/status/LoadFailure/FirstLoadFailure';
import { t } from '@/i18n/i18n';
import survey from '@/images/illu/learning/step-survey.svg';
import { fetchEvaluation } from '@/modules/evaluations/actions';
import { EvaluationQuestionState, FLAGS } from '@/modules/evaluations/constants';
import { evaluationSummaryGenerator } from '@/modules/evaluations/selectors';
import { createFlagSelector } from '@/modules/flags/selectors';
import { StepType } from '@/modules/steps/constants';
import type { RootState } from '@/store/current';
import { NavigationService } from '@/utils/navigation/NavigationService';
import type { RouteParams } from '@/utils/navigation/routeParams';

// An absent flag: the first fetch has not begun.
const isLoadingSelector = createFlagSelector<boolean>(FLAGS.EVALUATION_LOADING, true);
const isErrorSelector = createFlagSelector(FLAGS.EVALUATION_ERROR);

/** Where somebody begins an evaluation, and later finds what all have answered. */
export function EvaluationSummaryScreen({ route }: { route: { params: RouteParams['EvaluationSummary'] } }) {
  const evaluationId = Number(route.params.evaluationId);
  const dispatch = useDispatch();
  const [summarySelector] = useState(evaluationSummaryGenerator);
  const summary = useSelector((state: RootState) => summarySelector(state, { evaluationId }));
  const isLoading = useSelector(isLoadingSelector);
  const isError = useSelector(isErrorSelector);

  // Before the first drawing, which would show how the last one ended.
  useLayoutEffect(() => void dispatch(fetchEvaluation(evaluationId)), [dispatch, evaluationId]);

  if (isLoading) return <TRLoader />;
  if (isError || !summary) {
    return <FirstLoadFailure onRetry={() => dispatch(fetchEvaluation(evaluationId))} testID="evaluation-failed" />;
  }

  const { title = '', subtitle, questionsNb, isCorrected } = summary;
  const open = () => {
    const state = isCorrected ? EvaluationQuestionState.Completed : EvaluationQuestionState.Pending;
    NavigationService.navigate('EvaluationQuestions', { state, evaluationId, title });
  };
  return (
    <SummaryPage
      buttons={
        <TRButton text={t(isCorrected ? 'survey_your_answers' : 'lets_go')} onPress={open} testID="evaluation-launch" />
      }
      testID="evaluation_summary_screen_main_view"
    >
      <TRHeading image={survey} title={title} subtitle={subtitle} />
      <TRDataSummary
        quizType={StepType.Survey}
        data={[{ iconName: 'fa-solid fa-check', title: t('questions'), text: questionsNb }]}
      />
    </SummaryPage>
  );
}
