/** The empty text stands for a bound that was left where it is at first. */
type Bound = number | '';

export interface RangeValue {
  from?: Bound;
  to?: Bound;
  /** The slider's bounds at the last change. */
  metadata?: { min: number; max: number };
}

/** The two numbers to show. */
export const toShown = ({ from = '', to = '' }: RangeValue, min: number, max: number) => ({
  from: from === '' ? min : from,
  to: to === '' ? max : to,
});

/** Keyboards of some languages have digits of their own. */
const OWN_DIGIT = /[٠-٩۰-۹０-９]/g;

export function readNumber(text: string): number {
  const latin = text.replace(OWN_DIGIT, (digit) => String(digit.charCodeAt(0) % 16));
  return Number(latin.replace(/\D/g, ''));
}
