/*
 * Remembers the row, the position and the input of each field by name, so that a form can jump to
 * one of them. The refs and layout handlers fill the record piece by piece, and show and enter
 * read it. All of it lives in refs, so changes cause no render.
 */
import { useRef } from 'react';
import type { ScrollView, View, ViewProps } from 'react-native';
import { focus } from '@/platform/focus';

interface Field {
  row: View | null;
  /** Of the row, in the form. */
  top: number;
  /** Where one types. */
  input: { focus: () => void } | null;
}

/** Finds the fields of a long form by their names. */
export function useFields() {
  const form = useRef<ScrollView>(null);
  const fields = useRef<Record<string, Field>>({});
  // The parts arrive in no fixed order: the defaults come first, then what is known, then the new
  // part, so a late input does not erase a measured top.
  const keep = (name: string, part: Partial<Field>): void => {
    fields.current[name] = { row: null, top: 0, input: null, ...fields.current[name], ...part };
  };
  // A field without an input, or whose input has unmounted, gets the focus on its row.
  const enter = (name: string): void => {
    const { input = null, row = null } = fields.current[name] ?? {};
    if (input) input.focus();
    else focus.enter({ current: row });
  };

  return {
    formRef: (view: ScrollView | null) => {
      form.current = view;
    },
    inputRef: (name: string) => (input: Field['input']) => keep(name, { input }),
    rowProps: (name: string): ViewProps & { ref: (row: View | null) => void } => ({
      ref: (row) => keep(name, { row }),
      onLayout: ({ nativeEvent }) => keep(name, { top: nativeEvent.layout.y }),
    }),
    enter,
    /** Wherever the form was scrolled. */
    show: (name: string): void => {
      // A name that is unknown or not yet measured scrolls to the top.
      form.current?.scrollTo({ y: fields.current[name]?.top ?? 0, animated: false });
      enter(name);
    },
  };
}
