/** What a filter hands over in place of a new selection. Its owner applies it to the latest one, so no press is lost. */
export type SelectionRule<Value> = (selection: Value[]) => Value[];

export const add =
  <Value>(...values: Value[]): SelectionRule<Value> =>
  (selection) => [...selection, ...values];

export const remove =
  <Value>(value: Value): SelectionRule<Value> =>
  (selection) =>
    selection.filter((entry) => entry !== value);

export const clear = (): never[] => [];
