import { RefreshControl, type RefreshControlProps } from 'react-native';
import { useCustomizationColors } from '@/modules/customization/selectors';

/** Lets a scroll view be pulled down to be loaded anew, with a spinner in the company's colour. */
export function TRRefreshControl(props: RefreshControlProps) {
  const { primary } = useCustomizationColors();
  // The scroll view hands in itself and its style.
  return <RefreshControl tintColor={primary} colors={[primary]} {...props} />;
}
