import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { TRImage } from '@/components/media/TRImage/TRImage';
import { TRZoomView } from '@/components/media/TRZoomView/TRZoomView';
import { TREmptyContent } from '@/components/status/TREmptyContent/TREmptyContent';
import { t } from '@/i18n/i18n';
import { getImageSourceSize } from '@/platform/pictures';
import { fitPicture, type Size } from './fitPicture';

export const TRStepImageStep = ({ src }: { src?: string }) => (src ? <Picture uri={src} /> : null);

const NO_ROOM: Size = { width: 0, height: 0 };

/** Two fingers enlarge it. */
function Picture({ uri }: { uri: string }) {
  const [room, setRoom] = useState(NO_ROOM);
  const [size, setSize] = useState<Size | 'unknown'>();

  const measure = useEffectEvent((onSize: (size: Size | 'unknown') => void) =>
    getImageSourceSize(
      uri,
      (width, height) => onSize({ width, height }),
      () => onSize('unknown'),
    ),
  );
  useEffect(() => {
    let isOpen = true;
    measure((found) => {
      if (isOpen) setSize(found);
    });
    return () => {
      isOpen = false;
    };
  }, []);

  if (!size) return <TRLoader />;
  if (size === 'unknown') {
    return (
      <TREmptyContent text={t('something_went_wrong')} iconName="fa-solid fa-face-frown" testID="picture-failed" />
    );
  }
  return (
    <TRZoomView style={styles.area} testID="picture-zoom">
      <View style={styles.room} onLayout={({ nativeEvent }) => setRoom(nativeEvent.layout)}>
        <TRImage source={{ uri }} {...fitPicture(size, room)} aria-label={t('image')} />
      </View>
    </TRZoomView>
  );
}

const styles = StyleSheet.create({
  area: { flex: 1 },
  room: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
