import type { ComponentProps } from 'react';
import { TRCheckboxWithIconLabel } from '@/components/fields/TRCheckboxWithIconLabel/TRCheckboxWithIconLabel';
import { useCustomizationColors } from '@/modules/customization/selectors';
import { defaultColors } from '@/theme/colors';

type Props = Omit<ComponentProps<typeof TRCheckboxWithIconLabel>, 'size' | 'color' | 'selectedColor'> & {
  size?: number;
};

/** Of something on the device, or of all that is there. */
export function SelectionCheckbox({ size = 21, ...props }: Props) {
  const { primary } = useCustomizationColors();
  return (
    <TRCheckboxWithIconLabel
      size={size}
      color={defaultColors.grey.medium}
      selectedColor={primary}
      disableCheckPadding
      {...props}
    />
  );
}
