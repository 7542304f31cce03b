import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { fontSelector, useCustomizationColors } from '@/modules/customization/selectors';
import { getTextFontStyles } from '@/services/fonts/fonts';

const { documentElement, fonts } = globalThis.document ?? {};

/** Lends the company's colour and font to the alerts, which stand outside of the app's views. */
export function AlertLook() {
  const { primary } = useCustomizationColors();
  const font = useSelector(fontSelector);

  useEffect(() => {
    const lend = () => {
      const { regular, bold } = getTextFontStyles(font);
      const look = { '--primary': primary, '--font': regular.fontFamily, '--bold-font': bold.fontFamily };
      for (const [name, value] of Object.entries(look)) documentElement?.style.setProperty(name, value ?? null);
    };
    lend();
    // The app is drawn before its fonts are there.
    fonts?.addEventListener('loadingdone', lend);
    return () => fonts?.removeEventListener('loadingdone', lend);
  }, [primary, font]);

  return null;
}
