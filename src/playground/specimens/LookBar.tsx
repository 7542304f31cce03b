import { ScrollView, StyleSheet } from 'react-native';
import { useStore } from 'react-redux';
import { runSaga } from 'redux-saga';
import { call, put } from 'typed-redux-saga';
import { i18n } from '@/i18n/i18n';
import { labels } from '@/i18n/locales';
import { storeSubdomain } from '@/modules/authentication/actions';
import { fetchCompanyAuthInfos } from '@/modules/authentication/sagas/lookup';
import { defaultColors } from '@/theme/colors';
import { Choice } from '../Choice';
import { changeLanguage } from './language';

/** With the server family that each lives with. */
const COMPANIES = { acme: 'aws', nordic: 'ovh' };

/** As when somebody types the company's name to sign in. */
function* enterCompany(name: string, server: string) {
  const company = yield* call(fetchCompanyAuthInfos, name, server);
  if (company) yield* put(storeSubdomain(company.subdomain));
}

/** Whose colours and font the page has, and in which language. */
export function LookBar() {
  const store = useStore();
  return (
    <ScrollView horizontal style={styles.bar} contentContainerStyle={styles.choices} testID="look-bar">
      {Object.entries(COMPANIES).map(([name, server]) => (
        <Choice key={name} role="button" label={name} onPress={() => runSaga(store, enterCompany, name, server)} />
      ))}
      {labels.map(({ value, nativeName }) => (
        <Choice key={value} label={nativeName} isChosen={value === i18n.locale} onPress={() => changeLanguage(value)} />
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  // One line, however many languages there are.
  bar: { flexGrow: 0, flexShrink: 0, borderBottomWidth: 1, borderColor: defaultColors.foundations.outlineCards },
  choices: { gap: 8, padding: 8 },
});
