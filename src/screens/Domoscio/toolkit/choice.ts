import { findNode, getAttribute, getChildren, getItem, getText } from './items';
import type { CheckboxRecord, ItemDisplay, PlayerProps } from './types';

export interface QcmState {
  /** "single" or "multiple". */
  type: string;
  /** HTML. */
  text: string;
  /** The identifiers of the right choices. */
  correction: string[];
  checkboxes: CheckboxRecord[];
  isAnswered: boolean;
  attempt: number;
  score?: number;
}

type ChoiceSource = Pick<PlayerProps<CheckboxRecord[]>, 'content' | 'answers'>;

export const setupQcmCheckboxes = ({ content, answers }: ChoiceSource): CheckboxRecord[] =>
  answers ??
  getChildren(findNode(getItem(content), 'itemBody', 'choiceInteraction'), 'simpleChoice').map((choice, key) => ({
    key,
    id: getAttribute(choice, 'identifier') ?? '',
    label: getText(choice),
    value: false,
  }));

export function initQcmState(source: ChoiceSource): QcmState {
  const item = getItem(source.content);
  return {
    type: getAttribute(findNode(item, 'responseDeclaration'), 'cardinality') ?? '',
    text: getText(findNode(item, 'itemBody', 'choiceInteraction', 'prompt')),
    correction: getChildren(findNode(item, 'responseDeclaration', 'correctResponse'), 'value').map(getText),
    checkboxes: setupQcmCheckboxes(source),
    isAnswered: false,
    attempt: 0,
  };
}

/** After a press. Of a single choice there is always one left. */
export const toggleCheckbox = (key: number, { type, checkboxes }: Pick<QcmState, 'type' | 'checkboxes'>) => ({
  checkboxes: checkboxes.map((checkbox) => {
    const value = type === 'single' ? false : checkbox.value;
    return { ...checkbox, value: checkbox.key === key ? !value : value };
  }),
});

interface QcmCorrection {
  attempt: number;
  checkboxes?: CheckboxRecord[];
  isAnswered?: true;
  score?: number;
  text?: string;
}

/** Writes its marks into the records that it gets. Only all right choices together are a right answer. */
export function qcmCorrection({
  checkboxes,
  correction,
  attempt,
  text,
}: Pick<QcmState, 'checkboxes' | 'correction' | 'attempt' | 'text'>): QcmCorrection {
  const next = { attempt: attempt + 1 };
  if (!checkboxes.some(({ value }) => value)) return next;
  for (const checkbox of checkboxes) {
    const isRight = correction.includes(String(checkbox.id));
    checkbox.right = isRight || checkbox.value ? isRight && checkbox.value : undefined;
  }
  const score = checkboxes.some(({ right }) => right === false) ? 0 : 100;
  return { ...next, checkboxes, isAnswered: true, score, text };
}

export type CheckboxStatus = 'default' | 'checked' | 'success' | 'danger' | 'correction';
export type CheckboxColors<Look> = Record<'basic' | 'checked' | 'wrong' | 'success' | 'correction', Look>;

function getCheckboxStatus({ value, right }: CheckboxRecord, { correction }: ItemDisplay): CheckboxStatus {
  if (!correction) return value ? 'checked' : 'default';
  if (right) return 'success';
  if (value) return 'danger';
  return right === false ? 'correction' : 'default';
}

const LOOKS = {
  default: 'basic',
  checked: 'checked',
  success: 'success',
  danger: 'wrong',
  correction: 'correction',
} as const;

export function getCheckboxColorsByDisplay<Look>(
  colors: CheckboxColors<Look>,
  { checkbox, display }: { checkbox: CheckboxRecord; display: ItemDisplay },
) {
  const status = getCheckboxStatus(checkbox, display);
  return { colorByDisplay: colors[LOOKS[status]], status };
}
