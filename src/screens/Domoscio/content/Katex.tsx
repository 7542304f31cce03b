import type { ComponentType } from 'react';
import { Text } from 'react-native';
import { type LateComponent, useLateComponent } from '@/components/hooks/lateComponent';
import { useIsPatient } from '@/components/hooks/useIsPatient';
import type { FormulaProps } from './formula/Formula';

interface KatexProps extends Pick<FormulaProps, 'expression' | 'fontSize'> {
  /** "danger" stands for a wrong answer. */
  status?: string;
  /** Hears how wide the formula has become. */
  setKatexWidth?: (width: number) => void;
}

/** The typesetter weighs more than all that surrounds it, so it comes with the first formula. */
const formula: LateComponent<ComponentType<FormulaProps>> = {
  load: async () => (await import('./formula/Formula')).Formula,
  pause: 3000,
};

/** A formula in the line of a text. */
export function Katex({ expression, fontSize, status, setKatexWidth }: KatexProps) {
  const Formula = useLateComponent(formula);
  const isPatient = useIsPatient();
  const color = status === 'danger' ? 'red' : 'black';
  // Without a network its source is better than nothing.
  if (!Formula) return isPatient ? null : <Text style={{ color }}>{expression}</Text>;
  return <Formula expression={expression} color={color} fontSize={fontSize} onWidth={setKatexWidth} />;
}
