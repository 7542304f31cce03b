import { memo } from 'react';
import { ActivityIndicator, type ActivityIndicatorProps } from 'react-native';
import { useCustomizationColors } from '@/modules/customization/selectors';

interface TRActivityIndicatorProps extends ActivityIndicatorProps {
  /** By default the company's. */
  color?: string;
}

/** The system's spinner. */
export const TRActivityIndicator = memo(function TRActivityIndicator({ color, ...props }: TRActivityIndicatorProps) {
  const { primary } = useCustomizationColors();
  return <ActivityIndicator {...props} color={color || primary} />;
});
