/*
 * Renders the page a learner sees before a quiz, a random quiz or an exam, and hands the press on
 * its launch button to `onStart`. It keeps no state of its own: the figures come in with
 * `summary`, and only the orientation is read here. A random quiz without questions gets a
 * replacement page. Otherwise a table lists questions, time and minimum score, and for anything
 * but an exam the allowed attempts.
 */
import { TRButton } from '@/components/buttons/TRButton/TRButton';
import { TRDataSummary } from '@/components/courses/TRDataSummary/TRDataSummary';
import { TRHeading } from '@/components/pages/TRHeading/TRHeading';
import { QuizNotAvailable } from '@/components/questions/QuestionCard/QuestionCard';
import { SummaryPage } from '@/components/questions/SummaryPage/SummaryPage';
import { t } from '@/i18n/i18n';
import school from '@/images/illu/school.png';
import { StepType } from '@/modules/steps/constants';
import { useIsLandscape } from '@/platform/orientation/useScreenOrientation';
import { TimeHelper } from '@/utils/TimeHelper';
import { DescriptionCard } from './DescriptionCard';
import { ROUND } from './heading';
import type { QuizKind, QuizSummary } from './types';

interface TRStepQuizSummaryProps {
  type: QuizKind;
  summary: QuizSummary;
  firstname: string;
  /**
   * Not enough for the comment button, which also needs portrait.
   */
  canComment: boolean;
  onStart: () => void;
}

/** Tells what a quiz or an exam asks for, and begins it. */
export function TRStepQuizSummary({ type, summary, firstname, canComment, onStart }: TRStepQuizSummaryProps) {
  const { questionsNb, duration, minimumscore, maxTries, description } = summary;
  // Called before the early return below, because React needs the same hooks in each render.
  const isPortrait = !useIsLandscape();
  // Only a random quiz stops here: a quiz or an exam with 0 questions still gets its page and
  // launch button.
  if (questionsNb === 0 && type === StepType.RandomQuiz) return <QuizNotAvailable />;

  const isExam = type === StepType.Exam;
  // Shared by two rows with different rules. A `duration` of 0 is a number and is formatted as a
  // time, while a `maxTries` of 0, null or undefined reads as no limit. A missing `minimumscore`
  // gives "100%", but 0 stays "0%".
  const noLimit = t('no_limit');
  return (
    <SummaryPage
      hasCommentButton={canComment && isPortrait}
      buttons={<TRButton text={t('lets_go')} onPress={onStart} testID={isExam ? 'exam-launch' : 'quiz-launch'} />}
      testID="quiz-summary"
    >
      <TRHeading
        image={school}
        imageStyle={ROUND}
        title={t('lets_go_user', { username: firstname })}
        subtitle={t(isExam ? 'exam_type_information' : 'quiz_type_information')}
      />
      <DescriptionCard html={description} />
      <TRDataSummary
        startPage
        isExam={isExam}
        quizType={type}
        data={[
          { iconName: 'fa-solid fa-check', title: t('questions'), text: questionsNb },
          {
            iconName: 'fa-solid fa-clock-five',
            title: t('quizz_time'),
            text: typeof duration === 'number' ? TimeHelper.clockFormatTime(duration) : noLimit,
          },
          { iconName: 'fa-solid fa-bullseye-arrow', title: t('minimum_score'), text: `${minimumscore ?? 100}%` },
          ...(isExam
            ? []
            : [
                {
                  iconName: 'fa-solid fa-rotate-right' as const,
                  title: t('maximum_attempts'),
                  text: String(maxTries || noLimit),
                },
              ]),
        ]}
      />
    </SummaryPage>
  );
}
