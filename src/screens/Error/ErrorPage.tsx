import { StyleSheet } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { defaultColors } from '@/theme/colors';
import { NavigationService } from '@/utils/navigation/NavigationService';
import type { RouteParams } from '@/utils/navigation/routeParams';
import { loadPicture } from './DefaultPicture';
import { ErrorPageContent } from './ErrorPageContent';

// This file runs when the routes are set up. People come to the page when the network is gone: by then its picture has
// to be there.
void loadPicture();

/** The route "Error": says why something cannot be opened, and leads away from there. */
export function ErrorPage(props: { route?: { params?: RouteParams['Error'] } }) {
  return (
    <SafeAreaView style={styles.page}>
      <ErrorPageContent
        Image={NavigationService.getParam(props, 'Image')}
        title={NavigationService.getParam(props, 'title')}
        subtitle={NavigationService.getParam(props, 'subtitle')}
        navigationBehavior={NavigationService.getParam(props, 'navigationBehavior')}
      />
    </SafeAreaView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: defaultColors.foundations.white },
});
