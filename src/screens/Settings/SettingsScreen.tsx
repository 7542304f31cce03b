import { ScrollView, StyleSheet } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { TRBackButton } from '@/components/buttons/TRBackButton/TRBackButton';
import { TRButton } from '@/components/buttons/TRButton/TRButton';
import { TRRadioButtonWithLabel } from '@/components/fields/TRRadioButtonWithLabel/TRRadioButtonWithLabel';
import { TRHeader } from '@/components/pages/TRHeader/TRHeader';
import { t } from '@/i18n/i18n';
import { labels } from '@/i18n/locales';
import { logOut } from '@/modules/authentication/actions';
import { updateLocale } from '@/modules/locale/actions';
import { currentLocaleSelector } from '@/modules/locale/selectors';
import { Metrics } from '@/theme/Metrics';

/** The languages that the app has texts in. */
const LANGUAGES = labels.filter(({ value }) => ['en-US', 'fr-FR', 'ar-SA'].includes(value));

export function SettingsScreen() {
  const dispatch = useDispatch();
  const locale = useSelector(currentLocaleSelector);

  return (
    <>
      <TRHeader title={t('settings')} headerLeft={<TRBackButton />} />
      <ScrollView contentContainerStyle={styles.content} testID="settings-screen">
        {LANGUAGES.map(({ value, nativeName }) => (
          <TRRadioButtonWithLabel
            key={value}
            label={nativeName}
            size={Metrics.GRIDx4}
            selected={value === locale}
            onPress={() => dispatch(updateLocale(value))}
            testID={`language-${value}`}
          />
        ))}
        <TRButton
          text={t('disconnection')}
          onPress={() => dispatch(logOut('settings', 'user logout'))}
          testID="log-out-button"
        />
      </ScrollView>
    </>
  );
}

const styles = StyleSheet.create({ content: { gap: Metrics.ELEMENTS_SPACING, padding: Metrics.PAGE_PADDING } });
