/*
 * Holds the ready-made lists of answers for questions with several choices, as translation keys in
 * the order in which they are drawn.
 */
import type { TranslationKey } from '@/i18n/i18n';

/**
 * Read-only, so the compiler refuses one of these as `currentAnswers`, which a press would change.
 */
type Answers = readonly TranslationKey[];

export const BOOST_ANSWERS: Answers = [
  'its_perfect_for_the_time_i_had',
  'its_too_bad_theres_only_questions',
  'it_was_too_short',
  'it_was_too_long',
  'i_dont_need_to_review_courses',
  'i_wish_there_were_more_explanations_on_the_corrections',
];

export const RATE_1_3: Answers = [
  'its_hard_to_find',
  'there_is_lot_bugs',
  'the_look_could_be_improved',
  'dont_use_alot',
  'its_just_ok',
  'other',
];

/**
 * The list above without `there_is_lot_bugs`.
 */
export const RATE_4: Answers = [
  'its_hard_to_find',
  'the_look_could_be_improved',
  'dont_use_alot',
  'its_just_ok',
  'other',
];

export const RATE_5: Answers = [
  'its_convenient_for_me',
  'its_easy_to_use',
  'love_the_look',
  'its_great_communicate_peers',
  'can_find_everything_need',
  'its_best_learning_app_used',
];

/**
 * What `TRTouchableMultipleOptions` offers when it is given no `answers`.
 */
export const COMMUNITY_USAGE_ANSWERS: Answers = [
  'main_tool_communicate_trainers_peers',
  'mainly_read',
  'never_use_it',
  'dont_really_interact',
  'sometimes_interact',
  'other',
];
