/*
 * Builds the pages of a questionnaire, each a question with its empty answer and a function that
 * draws it. Pages keep no state: the form and the present answer come in as arguments, and presses
 * go out through onPress. The empty answer is null for a single choice and a list for several, and
 * the form rules tell the two apart by that.
 */
import { TRNumbersRate } from '@/components/feedback/TRNumbersRate/TRNumbersRate';
import type { EmojiOption } from '@/components/feedback/TRTouchableEmojisOptions/emojis';
import { TRTouchableEmojisOptions } from '@/components/feedback/TRTouchableEmojisOptions/TRTouchableEmojisOptions';
import { TRTouchableMultipleOptions } from '@/components/feedback/TRTouchableMultipleOptions/TRTouchableMultipleOptions';
import { type TranslationKey, t } from '@/i18n/i18n';
import { findReasons } from './reasons';
import type { FeedbackForm, QuestionPage } from './types';

/** From 1 to 10. */
export const rating = (key: TranslationKey): QuestionPage => ({
  key,
  answer: null,
  // The answer may be of any kind in the union, so it is narrowed here, and null reaches the
  // control as undefined.
  render: (_form, answer, onPress) => (
    <TRNumbersRate title={t(key)} currentAnswer={typeof answer === 'number' ? answer : undefined} onPress={onPress} />
  ),
});

export const scale = (key: TranslationKey, options?: readonly EmojiOption[]): QuestionPage => ({
  key,
  answer: null,
  // The text of the pressed option becomes the answer, and so it is also what the report holds.
  render: (_form, answer, onPress) => (
    <TRTouchableEmojisOptions
      title={t(key)}
      answers={options}
      currentAnswer={typeof answer === 'string' ? answer : undefined}
      onPress={({ text }) => onPress(text)}
    />
  ),
});

interface Choices {
  title: TranslationKey;
  answers?: readonly TranslationKey[];
}

/**
 * The choices are looked up at each render, so that they can follow an earlier answer. The title
 * may change with them, but the report keeps using key: after a rating of 5, reasons shows the
 * title of GOOD under the same key.
 */
const choiceOf = (key: TranslationKey, findChoices: (form: FeedbackForm) => Choices): QuestionPage => ({
  key,
  answer: [],
  render: (form, answer, onPress) => {
    const { title, answers } = findChoices(form);
    return (
      <TRTouchableMultipleOptions
        title={t(title)}
        answers={answers}
        // The options change the list that they get.
        currentAnswers={Array.isArray(answer) ? [...answer] : []}
        onPress={onPress}
      />
    );
  },
});

export const choice = (key: TranslationKey, answers?: readonly TranslationKey[]): QuestionPage =>
  choiceOf(key, () => ({ title: key, answers }));

/** Of the rating on the first page. */
export const reasons = (key: TranslationKey): QuestionPage =>
  choiceOf(key, ({ questions: [rated] }) => findReasons(rated?.answer ?? null));
