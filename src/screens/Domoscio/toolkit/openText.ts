import { findNode, getItem, getText } from './items';
import { customNormalize, matching } from './texts';
import type { ItemDisplay, PlayerProps } from './types';

export interface OpenTextState {
  /** HTML. */
  text: string;
  /** The expected answer, as HTML. */
  correction: string;
  isAnswered: boolean;
  /** Without any white space. */
  answer?: string;
  openTextAnswer?: string;
  score?: number;
}

export function initOpenTextState({ content }: Pick<PlayerProps, 'content'>): OpenTextState {
  const item = getItem(content);
  return {
    text: getText(findNode(item, 'itemBody', 'prompt')),
    correction: getText(findNode(item, 'responseCondition', 'responseIf', 'setOutcomeValue', 'baseValue')),
    isAnswered: false,
  };
}

const readDigits = (text: string): string => customNormalize(text).replace(/\D/g, '');

/** A letter may be wrong, a number may not. */
export const openTextScore = (answer: string, expected: string): number =>
  matching(answer, expected) && readDigits(answer) === readDigits(expected) ? 100 : 0;

export const openTextCorrection = ({
  correction,
  answer,
  text,
}: Pick<OpenTextState, 'correction' | 'answer' | 'text'>) =>
  answer
    ? { isAnswered: true, score: openTextScore(answer, correction), openTextAnswer: answer, text }
    : { isAnswered: false };

export type OpenTextColors<Look> = Record<'basic' | 'success' | 'wrong', Look>;

export function getOpenTextColorsByDisplay<Look>(
  colors: OpenTextColors<Look>,
  isExpectedAnswer: boolean,
  { display, score }: { display: ItemDisplay; score?: number },
): Look {
  if (isExpectedAnswer) return colors.success;
  if (!display.history) return colors.basic;
  return score === 100 ? colors.success : colors.wrong;
}
