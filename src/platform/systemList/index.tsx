import { Picker } from '@react-native-picker/picker';
import type { SystemList as Contract } from './types';

const NONE = -1;

export const SystemList: Contract = ({ labels, position, onPick, hasNone, isEnabled, label, ...props }) => (
  <Picker
    {...props}
    accessibilityLabel={label}
    enabled={isEnabled}
    onValueChange={(_, row) => onPick(hasNone ? row - 1 : row)}
    selectedValue={position}
  >
    {hasNone && <Picker.Item key={NONE} label="" value={NONE} enabled={false} />}
    {labels.map((text, index) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: An entry is known by its position.
      <Picker.Item key={index} label={text} value={index} />
    ))}
  </Picker>
);
