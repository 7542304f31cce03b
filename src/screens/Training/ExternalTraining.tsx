import { StyleSheet, View } from 'react-native';
import { TRBackButton } from '@/components/buttons/TRBackButton/TRBackButton';
import { OutsidePage } from '@/components/media/OutsidePage/OutsidePage';
import { TRHeader } from '@/components/pages/TRHeader/TRHeader';
import { TREmptyContent } from '@/components/status/TREmptyContent/TREmptyContent';
import { t } from '@/i18n/i18n';
import { useScreenOrientation } from '@/platform/orientation/useScreenOrientation';
import { defaultColors } from '@/theme/colors';
import { DeviceInsets } from '@/theme/DeviceInsets';
import { Metrics } from '@/theme/Metrics';

const renderError = () => (
  <View style={styles.error}>
    <TREmptyContent text={t('something_went_wrong')} iconName="fa-solid fa-face-frown" />
  </View>
);

/** A course that lives on somebody else's site. */
export function ExternalTraining({ title, url }: { title: string; url: string }) {
  const isLandscape = Metrics.isLandscape(useScreenOrientation());
  return (
    <>
      <TRHeader title={title} headerLeft={<TRBackButton />} withStatusBarSpace={false} />
      <View style={[styles.page, isLandscape && { marginHorizontal: DeviceInsets.getHorizontalSpace() }]}>
        <OutsidePage uri={url} renderError={renderError} testID="external-training" />
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  error: { ...StyleSheet.absoluteFill, backgroundColor: defaultColors.foundations.white },
});
