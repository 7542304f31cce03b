import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { TRButton } from '@/components/buttons/TRButton/TRButton';
import { TRDataSummary } from '@/components/courses/TRDataSummary/TRDataSummary';
import { TRHeading } from '@/components/pages/TRHeading/TRHeading';
import { SummaryPage } from '@/components/questions/SummaryPage/SummaryPage';
import { t } from '@/i18n/i18n';
import survey from '@/images/illu/learning/step-survey.svg';
import { STATE_CORRECTED, STATE_IN_PROGRESS } from '@/modules/questions/constants';
import type { QuestionState } from '@/modules/questions/types';
import { StepType } from '@/modules/steps/constants';
import type { surveyStepGenerator } from '@/modules/steps/selectors/questions';
import { useIsLandscape } from '@/platform/orientation/useScreenOrientation';
import { NavigationService } from '@/utils/navigation/NavigationService';
import type { StepPlayerProps } from '../../types';
import { DescriptionCard } from '../quiz/DescriptionCard';
import { useResultLoading } from '../useResultLoading';
import { TRStepSurveyNoNetwork } from './TRStepSurveyNoNetwork';

interface TRStepSurveyStepProps extends Pick<StepPlayerProps, 'stepId' | 'trainingId' | 'type' | 'stepTitle'> {
  summary?: Partial<NonNullable<ReturnType<ReturnType<typeof surveyStepGenerator>>>>;
  /** The answers have not reached the platform. */
  isQueued?: boolean;
  firstname?: string;
  canComment?: boolean;
  setInitialAnswers: (callback?: () => void) => void;
}

/** What a survey shows around its questions. */
export function TRStepSurveyStep({
  stepId,
  trainingId,
  type,
  stepTitle,
  summary = {},
  isQueued = false,
  firstname: username = '',
  canComment = false,
  setInitialAnswers,
}: TRStepSurveyStepProps) {
  const isPortrait = !useIsLandscape();
  const isResultLoading = useResultLoading(stepId, isQueued);
  if (isResultLoading) return <TRLoader />;
  if (isQueued) return <TRStepSurveyNoNetwork canComment={canComment} />;

  const { corrected, questionsNb = 0, answersNb = 0, description } = summary;
  const open = (state: QuestionState) =>
    NavigationService.navigate('Questions', { title: stepTitle, stepId, trainingId, stepType: type, state });
  const start = () => {
    setInitialAnswers();
    open(STATE_IN_PROGRESS);
  };
  const seeAnswers = () => open(STATE_CORRECTED);
  const results = answersNb > questionsNb ? t('survey_your_results', { answers: answersNb }) : t('survey_your_answers');

  return (
    <SummaryPage
      hasCommentButton={canComment && isPortrait}
      buttons={
        <TRButton
          text={corrected ? results : t('lets_go')}
          onPress={corrected ? seeAnswers : start}
          testID={corrected ? 'survey-results' : 'survey-launch'}
        />
      }
      testID="survey_step_screen_main_view"
    >
      <TRHeading
        image={survey}
        title={t(corrected ? 'survey_results_greetings' : 'lets_go_user', { username })}
        subtitle={t(corrected ? 'survey_results_start' : 'survey_start')}
      />
      {!corrected && <DescriptionCard html={description} />}
      <TRDataSummary
        quizType={StepType.Survey}
        data={[{ iconName: 'fa-solid fa-check', title: t('questions'), text: questionsNb }]}
      />
    </SummaryPage>
  );
}
