/*
 * Shows the run of questions as a pager, with circles above it and a slide for sending at the end.
 * Pager and circles share one index: the pager sets it, and a press on a circle also scrolls the
 * pager through its ref. Sending first checks the mandatory questions, then writes either the
 * answers or the place of a missing one below the pager. The answers are read from the store by
 * the id of the run, so that step has to be stored there.
 */
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useStore } from 'react-redux';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRQuestionsStepIndicator } from '@/components/courses/TRQuestionsStepIndicator/TRQuestionsStepIndicator';
import { useQuestionCards } from '@/components/hooks/useMediaWidth';
import { type SwiperHandle, TRSwiperFlatList } from '@/components/lists/TRSwiperFlatList/TRSwiperFlatList';
import { checkMandatoryQuestions } from '@/modules/questions/actions';
import { STATE_IN_PROGRESS } from '@/modules/questions/constants';
import { formattedAnswersSelector } from '@/modules/questions/selectors/answers';
import type { QuestionRecord } from '@/modules/questions/types';
import { TRQuestionsValidationSlide } from '@/screens/Questions/TRQuestionsValidationSlide';
import type { RootState } from '@/store/current';
import { QuestionCard } from './QuestionCard';
import { getQuestions, RUN_ID } from './quizzes';

interface Slide extends Pick<QuestionRecord, 'status'> {
  id: number;
  /** The last card has none. */
  question?: QuestionRecord;
}

/**
 * Worked out once when the module loads. The cards take their content from here, and only the
 * answers come from the store.
 */
const QUESTIONS = getQuestions(RUN_ID);

/**
 * 40 questions make 41 slides, the last with the id 41 and neither status nor question.
 */
const SLIDES: Slide[] = [
  ...QUESTIONS.map((question) => ({ id: question.questionanswerId, status: question.status, question })),
  { id: QUESTIONS.length + 1 },
];

/** Many questions, from the first to the sending of the answers. */
export function QuestionRun({ height }: { height: number }) {
  const store = useStore<RootState>();
  const pager = useRef<SwiperHandle>(null);
  const [currentIndex, setCurrentIndex] = useState(0);
  const [sent, setSent] = useState('');

  // The initialiser runs once, so the pager gets the same function on each render and has no
  // reason to draw its slides again when the index or the sent text changes. That is sound because
  // the answers are read from the store at the moment of sending and not captured here.
  const [renderSlide] = useState(() => {
    const showAnswers = () => setSent(JSON.stringify(formattedAnswersSelector(store.getState(), RUN_ID)));
    const showMissing = (place: number) => setSent(`The question in place ${place} has to be answered`);
    // The action decides which of the two callbacks is called. Both write to the same text, so a
    // later try replaces the message of the former.
    const send = () => store.dispatch(checkMandatoryQuestions(RUN_ID, showAnswers, showMissing));
    return ({ item: { question } }: { item: Slide }) =>
      question ? (
        <QuestionCard content={question} stepState={STATE_IN_PROGRESS} showQuizCorrection={false} />
      ) : (
        <TRQuestionsValidationSlide stepId={RUN_ID} onSubmitCallback={send} />
      );
  });

  return (
    <>
      <View style={[styles.run, { height }]}>
        <View style={styles.circles}>
          <TRQuestionsStepIndicator
            slides={SLIDES}
            currentIndex={currentIndex}
            setCurrentIndex={setCurrentIndex}
            onPressStepIndicator={(index) => pager.current?.scrollToIndex({ index })}
          />
        </View>
        <TRSwiperFlatList
          {...useQuestionCards()}
          slides={SLIDES}
          setCurrentIndex={setCurrentIndex}
          renderItem={renderSlide}
          flatListRef={pager}
          testID="questions-pager"
        />
      </View>
      <TRStyledText type="s" testID="sent-answers">
        {sent}
      </TRStyledText>
    </>
  );
}

const styles = StyleSheet.create({
  /** As wide as the window, in spite of the page's padding. */
  run: { marginHorizontal: -16 },
  circles: { height: 56 },
});
