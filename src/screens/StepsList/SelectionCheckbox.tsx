import type { ComponentProps } from 'react';
import { TRCheckboxWithIconLabel } from '@/components/fields/TRCheckboxWithIconLabel/TRCheckboxWithIconLabel';
import { useCustomizationColors } from '@/modules/customization/selectors';
import { defaultColors } from '@/theme/colors';

type Props = Omit<ComponentProps<typeof TRCheckboxWithIconLabel>, 'size' | 'color' | 'selectedColor'>;

/** Of a step, of a module or of all. */
export function SelectionCheckbox(props: Props) {
  const { primary } = useCustomizationColors();
  return (
    <TRCheckboxWithIconLabel
      size={21}
      color={defaultColors.grey.medium}
      selectedColor={primary}
      disableCheckPadding
      {...props}
    />
  );
}
