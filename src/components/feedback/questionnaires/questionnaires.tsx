/*
 * Declares questionnaires as data, each with the name of its event and its pages, and turns them
 * into memoised components. The contents are built once when the module loads and hold no answers,
 * as those live in the state of each mounted Questionnaire. Pages keep translation keys, so the
 * texts are looked up when a page is drawn.
 */
import { memo } from 'react';
import { BOOST_STRINGS, COMFORTABLE_STRINGS } from '@/components/feedback/TRTouchableEmojisOptions/emojis';
import { BOOST_ANSWERS } from '@/components/feedback/TRTouchableMultipleOptions/answers';
import { choice, rating, reasons, scale } from './pages';
import { Questionnaire } from './Questionnaire';
import type { QuestionnaireContent, QuestionnaireProps } from './types';

/**
 * The content is bound here, so it stays the same object through all renders and users of the
 * component pass just the remaining props.
 */
const createQuestionnaire = (content: QuestionnaireContent) =>
  memo((props: QuestionnaireProps) => <Questionnaire content={content} {...props} />);

/** About the app as a whole. */
export const TRHomeGlobalFeedback = createQuestionnaire({
  event: 'FeedbackQuestionsGlobal',
  pages: [rating('how_likely_you_recommend_app_peers'), reasons('what_makes_you_feel_this_way')],
});

/**
 * The two answers do not affect each other: the scale gives a string, and just a number can empty
 * the choices of another page.
 */
export const TRCommunityFeedback = createQuestionnaire({
  event: 'FeedbackQuestionsCommunity',
  pages: [scale('how_easy_to_interact_peers'), choice('which_following_describes_usage_community')],
});

/**
 * Even without clearsComment, going back to no choice at all on the second page empties the
 * comment and the wish to test.
 */
export const TRBoostFeedback = createQuestionnaire({
  event: 'FeedbackQuestionsBoost',
  pages: [
    scale('do_you_feel_this_boost_has_helped_you_reviewing_your_course', BOOST_STRINGS),
    choice('was_the_content_of_the_boost_adapted_to_your_needs', BOOST_ANSWERS),
  ],
});

/** About the way through a course. */
export const TRTrainingTrainingFeedback = createQuestionnaire({
  event: 'FeedbackQuestionsTraining',
  pages: [
    scale('how_easy_navigate_course'),
    scale('how_easy_understand_results_course'),
    scale('was_display_comfortable_course', COMFORTABLE_STRINGS),
  ],
  clearsComment: true,
});

/** About the way to a course. */
export const TRCatalogFeedback = createQuestionnaire({
  event: 'FeedbackQuestionsCatalog',
  pages: [scale('how_easy_was_to_find_course')],
  clearsComment: true,
});
