import { lazy, Suspense, useEffect, useState } from 'react';
import { LogBox, StatusBar, StyleSheet, View } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { LayersHost } from '@/components/overlays/Layers/LayersHost';
import { isEndToEndTest } from '@/config/launchArguments';
import { WhiteLabelConfig } from '@/config/whiteLabelConfig';
import { commonCode } from '@/platform/commonCode';
import { GestureRoot } from '@/platform/gestures';
import { splashScreen } from '@/platform/splashScreen';
import { CrashReportService } from '@/services/crashReports/CrashReportService';
import { getPersistor, getStore } from '@/store/current';
import { initStore } from '@/store/initStore';
import { rootSaga } from '@/store/rootSaga';
import { defaultColors } from '@/theme/colors';
import { RootNavigation } from '@/utils/navigation/RootNavigation';
import { RestoreGate } from './RestoreGate';
import { StartupServices } from './StartupServices';

// Diagnostics are for developers. In shipped builds only warnings and errors go out.
if (!__DEV__) console.log = () => undefined;
if (isEndToEndTest()) LogBox.ignoreAllLogs();

const { playground: isPlayground } = WhiteLabelConfig.app;

/** Asks for the switch by the name that the bundler knows: it leaves the playground out of the shipped app. */
const Playground = process.env.EXPO_PUBLIC_PLAYGROUND
  ? lazy(() => commonCode.load().then(() => import('./Playground')))
  : () => null;

interface Created {
  store?: ReturnType<typeof getStore>;
  persistor?: ReturnType<typeof getPersistor>;
}

function Root() {
  const [{ store, persistor }, setCreated] = useState<Created>({});

  useEffect(() => {
    initStore(rootSaga);
    setCreated({ store: getStore(), persistor: getPersistor() });
    // Otherwise the app does it, once it knows what to show.
    if (isPlayground) getPersistor()?.restored.then(splashScreen.hide);
  }, []);

  if (!store || !persistor) return null;

  return (
    <GestureRoot style={styles.screen}>
      <View style={styles.screen}>
        <Provider store={store}>
          <RestoreGate persistor={persistor}>
            <SafeAreaProvider style={styles.screen}>
              <StatusBar animated translucent backgroundColor="transparent" barStyle="dark-content" />
              <LayersHost>
                {isPlayground ? (
                  <Suspense>
                    <Playground />
                  </Suspense>
                ) : (
                  <StartupServices>
                    <RootNavigation />
                  </StartupServices>
                )}
              </LayersHost>
            </SafeAreaProvider>
          </RestoreGate>
        </Provider>
      </View>
    </GestureRoot>
  );
}

export const App = isEndToEndTest() ? Root : CrashReportService.wrap(Root);

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: defaultColors.foundations.white },
});
