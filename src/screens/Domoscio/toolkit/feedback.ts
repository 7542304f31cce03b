import { t } from '@/i18n/i18n';
import { getAttribute, getChildren, getKind, getText, type ItemNode, type ParseRecord } from './items';

/** What holds a question's XML as it was read. */
interface Item {
  assessmentItem?: ItemNode;
}

interface Texts {
  correct: string;
  incorrect: string;
}

const toEntry = ([identifier, text]: [string, string]): ItemNode => ({
  $: { outcomeIdentifier: 'FEEDBACK', showHide: 'hide', identifier },
  _: text,
});

const withFeedback = (item: ItemNode | undefined, { correct, incorrect }: Texts): ItemNode => ({
  ...(typeof item === 'object' && item),
  modalFeedback: Object.entries({ correct, incorrect }).map(toEntry),
});

/** The text after an answer, as HTML, or false where the question has none. */
export function loadFeedbackContent({ assessmentItem }: Item, score: number | null | undefined): string | false {
  const texts = new Map(
    getChildren(assessmentItem, 'modalFeedback')
      .filter(getText)
      .map((entry) => [getAttribute(entry, 'identifier'), getText(entry)]),
  );
  const text = texts.get(score === 100 ? 'correct' : 'incorrect') ?? texts.get('partiallycorrect');
  return text === undefined ? false : `<p>${text.replace(/<\/?p>/g, '')}</p>`;
}

/** A challenge has the app's texts, any other question its own. */
export function prepareFeedbackContent({ qti }: { qti: ParseRecord | string | null }, texts: Texts): Item {
  const record: Item = typeof qti === 'object' && qti && !qti.error ? qti : {};
  return getKind(qti) === 'challenge'
    ? { ...record, assessmentItem: withFeedback(record.assessmentItem, texts) }
    : record;
}

export const getChallengeTexts = (): Texts => ({
  correct: t('domoscio.learning_session.contents.challenge.feedbacks.correct'),
  incorrect: t('domoscio.learning_session.contents.challenge.feedbacks.incorrect'),
});

export const ChallengeFeedbackMessage = <Content extends Item>(record: Content): Content => ({
  ...record,
  assessmentItem: withFeedback(record.assessmentItem, getChallengeTexts()),
});
