import { useSelector } from 'react-redux';
import { fontSelector } from '@/modules/customization/selectors';
import { type FontStyles, getTextFontStyles } from '@/services/fonts/fonts';

/** The faces of the family, by default of the company's. */
export function useFontStyles(family?: string): FontStyles {
  // A font may have been loaded since the last drawing, so the result must not be kept.
  'use no memo';
  const companyFont = useSelector(fontSelector);
  return getTextFontStyles(family ?? companyFont);
}
