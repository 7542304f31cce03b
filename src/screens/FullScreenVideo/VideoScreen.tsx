import { StatusBar, StyleSheet, View } from 'react-native';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { OutsidePage } from '@/components/media/OutsidePage/OutsidePage';
import { useStatusBarHeight } from '@/components/pages/TRStatusBarSpacer/useStatusBarHeight';
import { useIsLandscape } from '@/platform/orientation/useScreenOrientation';
import { defaultColors } from '@/theme/colors';
import { DeviceInsets } from '@/theme/DeviceInsets';
import { NavigationService } from '@/utils/navigation/NavigationService';
import type { RouteParams } from '@/utils/navigation/routeParams';
import { EXIT_SPACE, TRFullscreenExit } from './TRFullscreenExit';

const renderLoader = () => <TRLoader cover color={defaultColors.foundations.white} />;

/** A film of another site on the whole screen. */
export function VideoScreen(props: { route?: { params?: RouteParams['FullScreenVideo'] } }) {
  const url = NavigationService.getParam(props, 'url');
  const isLandscape = useIsLandscape();
  const statusBarHeight = useStatusBarHeight();
  if (!url) return null;

  return (
    <View style={styles.screen}>
      <StatusBar hidden />
      <OutsidePage
        uri={url}
        renderLoading={renderLoader}
        containerStyle={
          isLandscape
            ? { marginHorizontal: EXIT_SPACE + DeviceInsets.getHorizontalSpace() }
            : { marginTop: EXIT_SPACE + statusBarHeight }
        }
        style={styles.page}
        testID="fullscreen-video-page"
      />
      <TRFullscreenExit onFullscreenExit={NavigationService.goBack} />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: defaultColors.default.blue.secondary900 },
  page: { flex: 1, backgroundColor: 'transparent' },
});
