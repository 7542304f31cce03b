import { reloadAppAsync } from 'expo';
import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { setRTL } from '@/i18n/direction';
import { i18n } from '@/i18n/i18n';
import { isRTLLocale } from '@/i18n/locales';
import { storeLocale } from '@/modules/locale/actions';
import { currentLocaleSelector } from '@/modules/locale/selectors';
import { getPersistor, getStore } from '@/store/current';

async function setLocale(locale: string): Promise<void> {
  await i18n.load(locale);
  i18n.locale = locale;
}

/** True once the texts of the chosen language are there. */
export function useTranslations(): boolean {
  const locale = useSelector(currentLocaleSelector);
  const [isReady, setReady] = useState(false);

  useEffect(() => {
    setLocale(locale).then(() => setReady(true));
  }, [locale]);

  return isReady;
}

/** As a user's choice in the settings: the app starts anew in the other language. */
export async function changeLanguage(locale: string): Promise<void> {
  getStore()?.dispatch(storeLocale(locale));
  await setLocale(locale);
  setRTL(isRTLLocale(locale));
  await getPersistor()?.flush();
  await reloadAppAsync();
}
