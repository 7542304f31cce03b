import { type TranslationKey, t } from '@/i18n/i18n';
import type { QuestionCorrectionState } from '@/modules/questions/corrections';
import { HtmlHelper } from '@/utils/HtmlHelper';

const MARKS: { [State in QuestionCorrectionState]?: TranslationKey } = {
  right: 'good_answer',
  wrong: 'wrong_answer',
  no_answer: 'wrong_answer',
  correction: 'correction',
};

/** Tells a screen reader what others see by colours and marks. */
export function speakMark(label: string, state: QuestionCorrectionState): string {
  const mark = MARKS[state];
  return mark ? `${label}, ${t(mark)}` : label;
}

/** What a screen reader hears of a choice in HTML. Pictures alone have nothing but their place in the list. */
export const speakChoice = (html: string | undefined, index: number): string =>
  HtmlHelper.stripHtmlTags(html).trim() || `${t('image')} ${index + 1}`;
