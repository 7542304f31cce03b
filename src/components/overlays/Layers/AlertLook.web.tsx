import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { fontSelector, useCustomizationColors } from '@/modules/customization/selectors';
import { textsLanguageSelector } from '@/modules/locale/selectors';
import { getTextFontStyles } from '@/services/fonts/fonts';
import { raiseLine } from '@/services/fonts/lines';

const { documentElement, fonts } = globalThis.document ?? {};

/** Lends the company's colour and font to the alerts, which stand outside of the app's views. */
export function AlertLook() {
  const { primary } = useCustomizationColors();
  const font = useSelector(fontSelector);
  const language = useSelector(textsLanguageSelector);

  // biome-ignore lint/correctness/useExhaustiveDependencies: The language decides which font can write it.
  useEffect(() => {
    const lend = () => {
      const { regular, bold } = getTextFontStyles(font);
      const look = {
        '--primary': primary,
        '--font': regular.fontFamily,
        '--bold-font': bold.fontFamily,
        '--bold-weight': bold.fontWeight,
        '--line-height': raiseLine({ ...regular, fontSize: 1, lineHeight: 1.3 })?.lineHeight,
      };
      for (const [name, value] of Object.entries(look)) {
        documentElement?.style.setProperty(name, value === undefined ? null : String(value));
      }
    };
    lend();
    // The app is drawn before its fonts are there.
    fonts?.addEventListener('loadingdone', lend);
    return () => fonts?.removeEventListener('loadingdone', lend);
  }, [primary, font, language]);

  return null;
}
