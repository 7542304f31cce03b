/*
 * Picks the title and the options of the follow-up question from the rating given before it.
 */
import { RATE_1_3, RATE_4, RATE_5 } from '@/components/feedback/TRTouchableMultipleOptions/answers';
import type { FeedbackQuestion } from './types';

const GOOD = { title: 'we_glad_to_hear_it_what_you_love_about_app', answers: RATE_5 } as const;

/**
 * Ordered by upTo, since the first match wins: 3 gets the first entry, 4 the second, and 5 or more
 * falls through to GOOD. No rating counts as 0 and gets the first. The rules in form.ts compare
 * these objects by identity, so they must stay constants.
 */
const WORSE = [
  { upTo: 3, title: 'what_makes_you_feel_this_way', answers: RATE_1_3 },
  { upTo: 4, title: 'what_makes_you_feel_this_way', answers: RATE_4 },
] as const;

/** What can be behind a rating. Neighbouring ratings share their reasons. */
export const findReasons = (rating: FeedbackQuestion['answer']) =>
  WORSE.find(({ upTo }) => Number(rating) <= upTo) ?? GOOD;
