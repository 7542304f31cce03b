import { useCustomizationColors } from '@/modules/customization/selectors';

/** What checkboxes and radio buttons share: one can stand in for the other. */
export interface MarkProps {
  size: number;
  selected?: boolean;
  /** While it is not selected. */
  color?: string;
  /** By default the company's. */
  selectedColor?: string;
}

export function useMarkColor({ selected, color, selectedColor }: Omit<MarkProps, 'size'>): string | undefined {
  const { primary } = useCustomizationColors();
  return selected ? selectedColor || primary : color;
}
