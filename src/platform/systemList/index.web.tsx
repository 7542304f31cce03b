import type { CSSProperties } from 'react';
import { View } from 'react-native';
import type { SystemList as Contract } from './types';

const NONE = -1;

export const SystemList: Contract = ({
  labels,
  position,
  onPick,
  hasNone,
  isEnabled,
  hasError,
  label,
  onFocus,
  onBlur,
  style,
  testID,
}) => (
  <View style={style}>
    <select
      aria-invalid={hasError}
      aria-label={label}
      data-testid={testID}
      disabled={!isEnabled}
      onBlur={onBlur}
      onChange={({ target }) => onPick(Number(target.value))}
      onFocus={onFocus}
      style={FILLING}
      value={position}
    >
      {hasNone && <option value={NONE} hidden disabled />}
      {labels.map((text, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: An entry is known by its position.
        <option key={index} value={index}>
          {text}
        </option>
      ))}
    </select>
  </View>
);

/** Phones zoom into a field whose letters are smaller. */
const FILLING: CSSProperties = { width: '100%', height: '100%', fontSize: 16, cursor: 'inherit' };
