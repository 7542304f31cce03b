import { type CheckboxColors, toggleCheckbox } from './choice';
import { findNode, getItem, getText } from './items';
import type { CheckboxRecord, PlayerProps } from './types';

interface ChallengeChoices {
  contentType: 'ContentAction';
  /** One choice at a time. */
  type: 'single';
  checkboxes: CheckboxRecord[];
  isAnswered: boolean;
  attempt: number;
}

export interface ChallengeState extends ChallengeChoices {
  /** HTML. */
  text: string;
  verbs: 'not_defined' | 'accepted' | 'declined';
  score?: number;
}

/** What the learner tells of a challenge that was accepted earlier. */
export interface ChallengeFeedbackState extends ChallengeChoices {
  score: number | null;
  challenge_performed: boolean;
  canSubmit: boolean;
}

const toCheckbox = (label: string, key: number): CheckboxRecord => ({ key, id: key, label, value: false });

export const initChallengeState = (
  acceptLabel: string,
  declineLabel: string,
  { content, answers, score }: Pick<PlayerProps<CheckboxRecord[]>, 'content' | 'answers'> & { score?: number },
): ChallengeState => ({
  contentType: 'ContentAction',
  type: 'single',
  text: getText(findNode(getItem(content), 'itemBody', 'prompt')),
  checkboxes: answers ?? [acceptLabel, declineLabel].map(toCheckbox),
  verbs: 'not_defined',
  isAnswered: false,
  attempt: 0,
  score,
});

const markFirst = (checkboxes: readonly CheckboxRecord[], right: boolean) =>
  checkboxes.map((checkbox, index) => (index === 0 ? { ...checkbox, right } : checkbox));

/** Nothing while no choice is made. */
export function challengeCorrection(state: ChallengeState): ChallengeState | undefined {
  if (!state.checkboxes.some(({ value }) => value)) return undefined;
  const isAccepted = Boolean(state.checkboxes[0]?.value);
  return {
    ...state,
    attempt: state.attempt + 1,
    isAnswered: true,
    checkboxes: markFirst(state.checkboxes, isAccepted),
    verbs: isAccepted ? 'accepted' : 'declined',
    score: isAccepted ? 100 : 0,
  };
}

export const initChallengeFeedbackState = (labels: readonly string[]): ChallengeFeedbackState => ({
  contentType: 'ContentAction',
  type: 'single',
  checkboxes: labels.map(toCheckbox),
  isAnswered: false,
  attempt: 0,
  score: null,
  challenge_performed: false,
  canSubmit: false,
});

/** Whatever the learner tells, the challenge has been tried. */
export function challengeFeedbackCorrection(state: ChallengeFeedbackState): ChallengeFeedbackState | undefined {
  if (!state.checkboxes.some(({ value }) => value)) return undefined;
  return {
    ...state,
    attempt: state.attempt + 1,
    checkboxes: markFirst(state.checkboxes, Boolean(state.checkboxes[0]?.value)),
    isAnswered: true,
    canSubmit: true,
    score: 200,
  };
}

export const toggleChallengeFeedbackCheckbox = (
  key: number,
  state: Pick<ChallengeFeedbackState, 'type' | 'checkboxes'>,
) => ({ ...toggleCheckbox(key, state), canSubmit: true });

export function getChallengeCheckboxColorsByDisplay<Look>(
  colors: Pick<CheckboxColors<Look>, 'basic' | 'checked'>,
  { checkbox }: { checkbox: Pick<CheckboxRecord, 'value'> },
) {
  return checkbox.value
    ? { colorByDisplay: colors.checked, status: 'checked' as const }
    : { colorByDisplay: colors.basic, status: 'default' as const };
}
