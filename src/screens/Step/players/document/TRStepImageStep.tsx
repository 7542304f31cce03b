import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { TRImage } from '@/components/media/TRImage/TRImage';
import { TRZoomView } from '@/components/media/TRZoomView/TRZoomView';
import { TREmptyContent } from '@/components/status/TREmptyContent/TREmptyContent';
import { t } from '@/i18n/i18n';
import { reportFailure } from '@/services/crashReports/reportFailure';
import { fitPicture, type Size } from './fitPicture';
import { type OpenPicture, openPicture } from './openPicture';

export const TRStepImageStep = ({ src }: { src?: string }) => (src ? <Picture uri={src} /> : null);

const NO_ROOM: Size = { width: 0, height: 0 };

/** Two fingers enlarge it. */
function Picture({ uri }: { uri: string }) {
  const [room, setRoom] = useState(NO_ROOM);
  const [picture, setPicture] = useState<OpenPicture | 'failed'>();

  useEffect(() => {
    let isWanted = true;
    openPicture(uri)
      .catch((error) => reportFailure('A picture could not be converted:', error))
      .then((found) => {
        if (isWanted) setPicture(found ?? 'failed');
      });
    return () => {
      isWanted = false;
    };
  }, [uri]);

  if (!picture) return <TRLoader />;
  if (picture === 'failed') {
    return (
      <TREmptyContent text={t('something_went_wrong')} iconName="fa-solid fa-face-frown" testID="picture-failed" />
    );
  }
  return (
    <TRZoomView style={styles.area} testID="picture-zoom">
      <View style={styles.room} onLayout={({ nativeEvent }) => setRoom(nativeEvent.layout)}>
        <TRImage source={{ uri: picture.uri }} {...fitPicture(picture.size, room)} aria-label={t('image')} />
      </View>
    </TRZoomView>
  );
}

const styles = StyleSheet.create({
  area: { flex: 1 },
  room: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
