import 'expo';
import { AppRegistry, StyleSheet, View } from 'react-native';
import { WhiteLabelConfig } from '@/config/whiteLabelConfig';
import { i18n } from '@/i18n/i18n';
import { links } from '@/platform/links';
import type { Start } from './types';

const page = document.documentElement;

export const start: Start = (name, Root) => {
  // The page knows the language of the last visit; its texts are on their way while the store is restored.
  i18n.load(page.lang);
  // The address may hold a token, and a reload must not follow it again.
  if (!WhiteLabelConfig.app.playground) links.getLaunchAddress();

  // The page's own direction turns rows, but only that of a view turns margins. Beside a `lang` it would not count.
  const direction = { dir: page.dir };
  const Page = () => {
    // The compiler does not understand components that are made here.
    'use no memo';
    return (
      <View {...direction} style={styles.root}>
        <Root />
      </View>
    );
  };
  AppRegistry.registerComponent(name, () => Page);
  AppRegistry.runApplication(name, { rootTag: document.getElementById('root') });
};

const styles = StyleSheet.create({ root: { flex: 1 } });
