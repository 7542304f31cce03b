import { createValue, useValue } from '@/utils/value';

/** Numbers stand here as they are typed. */
type Choices = Readonly<Record<string, string | boolean>>;

/** One input of the variant that is shown, as the knobs panel offers it. */
export type Knob = { label: string } & (
  | { kind: 'text' | 'color' | 'number'; initial: string }
  | { kind: 'boolean'; initial: boolean }
  /** The options' labels. None may be chosen at first. */
  | { kind: 'select'; initial: string | undefined; options: string[] }
);

/** In the order in which the variant first asked for them. */
export const knobs = createValue<readonly Knob[]>([]);

/** What the developer has chosen, by label. */
export const choices = createValue<Choices>({});

export function resetKnobs(): void {
  knobs.set([]);
  choices.set({});
}

export const choose = (label: string, choice: string | boolean): void =>
  choices.set({ ...choices.get(), [label]: choice });

function declare(knob: Knob): void {
  // A component asks while it is being drawn, and the panel must not be told before that is done.
  queueMicrotask(() => {
    if (!knobs.get().some(({ label }) => label === knob.label)) knobs.set([...knobs.get(), knob]);
  });
}

const toReaders = (chosen: Choices) => {
  const readText = (kind: 'text' | 'color' | 'number') => (label: string, initial: string) => {
    declare({ kind, label, initial });
    return String(chosen[label] ?? initial);
  };
  return {
    text: readText('text'),
    color: readText('color'),

    number(label: string, initial: number, { min = -Infinity, max = Infinity } = {}): number {
      const typed = Number.parseFloat(readText('number')(label, String(initial)));
      return Number.isNaN(typed) ? initial : Math.min(Math.max(typed, min), max);
    },
    boolean(label: string, initial: boolean): boolean {
      declare({ kind: 'boolean', label, initial });
      return Boolean(chosen[label] ?? initial);
    },
    /** Goes by the option's label: a variant may build its values anew at each drawing. */
    select<Option extends string | readonly number[]>(
      label: string,
      options: Readonly<Record<string, Option>>,
      initial: Option,
    ): Option {
      const entries = Object.entries(options);
      const [first] = entries.find(([, option]) => String(option) === String(initial)) ?? [];
      declare({ kind: 'select', label, initial: first, options: Object.keys(options) });
      return entries.find(([name]) => name === chosen[label])?.[1] ?? initial;
    },
  };
};

/** The inputs of the variant that is shown, for itself and for components inside of it. */
export const useKnobs = () => toReaders(useValue(choices));
