import type { PairItem, QuestionRecord } from '@/modules/questions/types';
import { HtmlHelper } from '@/utils/HtmlHelper';
import { isObject } from '@/utils/records';

const findCards = ({ response }: QuestionRecord): PairItem[] =>
  isObject(response) ? [...(response.top ?? []), ...(response.bottom ?? [])] : [];

/** The addresses of all pictures that the questions and their explanations show. */
export const findPictures = (questions: readonly QuestionRecord[] = []): string[] =>
  questions.flatMap((question) => {
    const { question: text, explication, choices, questionBits, questionImage } = question;
    const labels = Object.values(choices ?? {}).map(({ choice }) => choice);
    const cards = findCards(question);
    const texts = [text, explication, ...labels, ...(questionBits ?? []), ...cards.map((card) => card.text)];
    return [
      ...[questionImage, ...cards.map(({ img }) => img)].flatMap((address) => address || []),
      ...texts.flatMap((html) => HtmlHelper.getSrcsFromHtmlTag(html ?? '', 'img')),
    ];
  });
