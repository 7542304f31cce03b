/*
 * Frames an outside page with the app's own header and a way back. The header leaves out its space
 * for the status bar, since TrainingScreen already puts a spacer above this component.
 */
import { StyleSheet, View } from 'react-native';
import { TRBackButton } from '@/components/buttons/TRBackButton/TRBackButton';
import { OutsidePage } from '@/components/media/OutsidePage/OutsidePage';
import { renderPageError } from '@/components/media/OutsidePage/renderPageError';
import { TRHeader } from '@/components/pages/TRHeader/TRHeader';
import { useIsLandscape } from '@/platform/orientation/useScreenOrientation';
import { DeviceInsets } from '@/theme/DeviceInsets';

/** A course that lives on somebody else's site. */
export function ExternalTraining({ title, url }: { title: string; url: string }) {
  // The hook draws the page again on rotation, so the side space is read anew. In portrait no
  // margin is set.
  const isLandscape = useIsLandscape();
  return (
    <>
      <TRHeader title={title} headerLeft={<TRBackButton />} withStatusBarSpace={false} />
      <View style={[styles.page, isLandscape && { marginHorizontal: DeviceInsets.getHorizontalSpace() }]}>
        <OutsidePage uri={url} renderError={renderPageError} testID="external-training" />
      </View>
    </>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
