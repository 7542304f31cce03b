import { useCallback, useRef, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { usePageTitle } from '@/components/hooks/usePageTitle';
import { useScreenDimensions } from '@/components/hooks/useScreenDimensions';
import { type SwiperHandle, TRSwiperFlatList } from '@/components/lists/TRSwiperFlatList/TRSwiperFlatList';
import { t } from '@/i18n/i18n';
import type { MessageFile } from '@/modules/community/types';
import { defaultColors } from '@/theme/colors';
import type { RouteParams } from '@/utils/navigation/routeParams';
import { Overlay } from './Overlay';
import { FilmSlide, PictureSlide } from './slides';
import { useOverlay } from './useOverlay';

const keyOf = ({ id, type }: MessageFile): string => `${id}-${type}`;

const isPicture = (file: MessageFile | undefined) => file !== undefined && 'fullSizeUrl' in file;

const NO_FILES: MessageFile[] = [];

/** The pictures and films of a message, one at a time. */
export function FullScreenImageScreen({ route }: { route: { params?: Partial<RouteParams['FullScreenImage']> } }) {
  const { attachments = NO_FILES, initialIndex = 0, user, messageDateCreated } = route.params ?? {};
  const { width } = useWindowDimensions();
  const { screenHeight } = useScreenDimensions();
  const pager = useRef<SwiperHandle>(null);
  /** Between two attachments, by a finger or an arrow. */
  const isMoving = useRef(false);
  const latest = useRef(initialIndex);
  const [current, setCurrent] = useState(initialIndex);
  const [isPinched, setPinched] = useState(false);
  const { isShown, opacity, setShown, toggle } = useOverlay();
  usePageTitle(user?.displayName || t('image'));

  // The pager tells its place anew to whoever else hears of it, and at times again where nothing has moved.
  const arrive = useCallback(
    (index: number) => {
      if (isMoving.current || index !== latest.current) setShown(true);
      isMoving.current = false;
      latest.current = index;
      setCurrent(index);
    },
    [setShown],
  );
  const leave = useCallback(() => {
    if (!isMoving.current) toggle();
    isMoving.current = true;
  }, [toggle]);
  const pinch = (isPinching: boolean) => {
    setPinched(isPinching);
    setShown(!isPinching);
  };
  const go = (index: number) => {
    isMoving.current = true;
    pager.current?.scrollToIndex({ index, animated: true });
  };

  return (
    <View style={styles.page}>
      <TRSwiperFlatList
        slides={attachments}
        keyExtractor={keyOf}
        snapToInterval={width}
        initialScrollIndex={initialIndex}
        setCurrentIndex={arrive}
        onLeave={leave}
        scrollEnabled={!isPinched}
        useSafeAreaViewInLandscape={false}
        flatListRef={pager}
        renderItem={({ item, index }) =>
          'fullSizeUrl' in item ? (
            <PictureSlide uri={item.fullSizeUrl} onTap={toggle} onPinch={pinch} />
          ) : (
            <FilmSlide
              url={item.url}
              width={width}
              height={screenHeight}
              isCurrent={index === current}
              isOverlayHidden={!isShown}
              onShowOverlay={toggle}
            />
          )
        }
        testID="file-fullscreen-images-videos-carousel"
      />
      <Overlay
        isShown={isShown}
        opacity={opacity}
        index={current}
        count={attachments.length}
        isOverFilm={!isPicture(attachments[current])}
        onGo={go}
        user={user}
        messageDateCreated={messageDateCreated}
      />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: defaultColors.black } });
