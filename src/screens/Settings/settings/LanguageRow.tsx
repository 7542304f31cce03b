import { useState } from 'react';
import { Alert, StyleSheet } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { TRPicker } from '@/components/fields/TRPicker/TRPicker';
import { t } from '@/i18n/i18n';
import { useIsConnected } from '@/modules/connection/selectors';
import { useLocalFlag } from '@/modules/flags/selectors';
import { updateLocale } from '@/modules/locale/actions';
import { FLAGS } from '@/modules/locale/constants';
import { currentLocaleSelector } from '@/modules/locale/selectors';
import { languagesDropDownGenerator } from '@/modules/profile/formFields';
import { SettingRow } from './SettingRow';

/** The company's. A list that is there stays as it is: a change would close it under the user's finger. */
function useLanguages() {
  const [languagesSelector] = useState(() => languagesDropDownGenerator(false, true, false));
  const known = useSelector(languagesSelector);
  const [languages, setLanguages] = useState(known);
  if (languages.length === 0 && known.length > 0) setLanguages(known);
  return languages;
}

export function LanguageRow() {
  const dispatch = useDispatch();
  const languages = useLanguages();
  const locale = useSelector(currentLocaleSelector);
  const isConnected = useIsConnected();
  const isUpdating = useLocalFlag(FLAGS.UPDATE_LANGUAGE_LOADING);

  const confirm = (chosen: string) =>
    Alert.alert(
      t('language'),
      t('language_change_confirm'),
      [
        { text: t('cancel'), style: 'cancel' },
        { text: t('ok'), onPress: () => void dispatch(updateLocale(chosen)) },
      ],
      { cancelable: true },
    );

  return (
    <SettingRow label={t('language')} isBusy={isUpdating}>
      <TRPicker
        aria-label={t('language')}
        containerStyle={styles.picker}
        disabled={!isConnected}
        items={languages}
        // The system's list has to close first.
        onValueChange={(chosen) => setTimeout(() => confirm(chosen))}
        selectedValue={locale}
      />
    </SettingRow>
  );
}

const styles = StyleSheet.create({ picker: { flex: 2, maxWidth: 320 } });
