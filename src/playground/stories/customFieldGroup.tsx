import { type ReactNode, useState } from 'react';
import { CenterView } from '@/playground/CenterView';
import { useKnobs } from '@/playground/knobs';
import type { StoryGroup } from '@/playground/types';

interface HolderProps<Value> {
  title: string;
  getInitial: () => Value;
  renderField: (props: {
    label: string;
    hasError: boolean;
    value: Value;
    setValue: (value: Value) => void;
  }) => ReactNode;
}

/** Keeps the value of an input as long as it is in view. */
function Holder<Value>({ title, getInitial, renderField }: HolderProps<Value>) {
  const { text, boolean } = useKnobs();
  const [value, setValue] = useState(getInitial);
  return renderField({ label: text('Title', title), hasError: boolean('Has Error', false), value, setValue });
}

export const createCustomFieldGroup = <Value,>(name: string, props: HolderProps<Value>): StoryGroup => ({
  name,
  decorate: (variant) => <CenterView>{variant}</CenterView>,
  variants: [{ name: 'default', render: () => <Holder {...props} /> }],
});
