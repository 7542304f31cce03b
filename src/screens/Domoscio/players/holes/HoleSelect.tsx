import type { ItemDisplay, SelectionHole } from '../../toolkit/types';
import { DropdownMenu } from './DropdownMenu';
import { HoleCorrection } from './HoleCorrection';

interface HoleSelectProps {
  hole: SelectionHole;
  display: ItemDisplay;
  /** The hole's number. */
  cibling: number;
  callback: (number: number) => void;
  storeSelectAnswer: (optionId: number) => void;
  /** For screen readers. */
  label: string;
}

/** A list in a text. */
export function HoleSelect({ hole, display, cibling, callback, storeSelectAnswer, label }: HoleSelectProps) {
  const { items, right } = hole;
  if (!display.correction) {
    return (
      <DropdownMenu
        items={items}
        onFocus={() => callback(cibling)}
        storeSelectAnswer={storeSelectAnswer}
        label={label}
      />
    );
  }
  const chosen = items.find(({ value }) => value);
  const expected = items.find((option) => option.right);
  return <HoleCorrection isCorrect={right} value={chosen?.label ?? ''} correction={expected?.label ?? ''} />;
}
