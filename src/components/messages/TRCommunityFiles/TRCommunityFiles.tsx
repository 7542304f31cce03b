import { memo } from 'react';
import { ScrollView, type StyleProp, StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { t } from '@/i18n/i18n';
import type { MessageFile } from '@/modules/community/types';
import { device } from '@/platform/device';
import { useIsLandscape } from '@/platform/orientation/useScreenOrientation';
import { backgroundColorOpacity, defaultColors } from '@/theme/colors';
import { Spacing } from '@/theme/Spacing';
import { NavigationService } from '@/utils/navigation/NavigationService';
import type { RouteParams } from '@/utils/navigation/routeParams';
import { FilmTile } from './FilmTile';
import { PictureTile } from './PictureTile';
import { BUTTON_SIZE, FILM_HEIGHT, GAP, getMediaMaxWidth, getTileWidth, TILE_HEIGHT } from './sizes';

interface TRCommunityFilesProps extends Partial<Pick<RouteParams['FullScreenImage'], 'user' | 'messageDateCreated'>> {
  files?: MessageFile[];
  /** Gives each tile a button for it, and shows all of them. */
  removeFile?: (position: number) => void;
  /** A lone attachment is otherwise as wide as the message. */
  showSmallImagesOnly?: boolean;
  /** Otherwise films show a still picture until they are played. */
  shouldLoadOnMount?: boolean;
  /** Stands above its answers, and shows everything in full width. */
  isThreadMainMessage?: boolean;
  isPinned?: boolean;
  /** Leads to those that have no tile here. */
  onPressToThread?: () => void;
  /** Of each tile. */
  itemStyle?: StyleProp<ViewStyle>;
  /** Of the row. */
  contentContainerStyle?: StyleProp<ViewStyle>;
}

const NB_TILES = 3;
const NO_FILES: MessageFile[] = [];

const { white, outlineCards } = defaultColors.foundations;

/** Pictures and films of a message. */
export const TRCommunityFiles = memo(function TRCommunityFiles({
  files = NO_FILES,
  removeFile,
  showSmallImagesOnly = false,
  shouldLoadOnMount = true,
  user,
  messageDateCreated,
  isThreadMainMessage = false,
  isPinned,
  onPressToThread,
  itemStyle,
  contentContainerStyle,
}: TRCommunityFilesProps) {
  const { width: windowWidth } = useWindowDimensions();
  const isLandscape = useIsLandscape();
  if (files.length === 0) return null;

  const isLarge = isThreadMainMessage || (files.length === 1 && !showSmallImagesOnly);
  const mediaWidth = getMediaMaxWidth(windowWidth, isThreadMainMessage, isPinned, isLandscape);
  const width = isLarge ? mediaWidth : getTileWidth(mediaWidth, files.length);

  const shown = isThreadMainMessage || removeFile ? files : files.slice(0, NB_TILES);
  const isCut = shown.length < files.length;
  const tiles = shown.map((file, index) => {
    const open = () =>
      NavigationService.navigate('FullScreenImage', {
        attachments: files,
        initialIndex: index,
        user,
        messageDateCreated,
      });
    return (
      <View key={file.id} style={itemStyle}>
        {'fullSizeUrl' in file ? (
          <PictureTile uri={file.fullSizeUrl} width={width} height={isLarge ? undefined : TILE_HEIGHT} onPress={open} />
        ) : (
          <FilmTile
            url={file.url}
            width={width}
            height={isLarge ? FILM_HEIGHT : TILE_HEIGHT}
            isSmall={!isLarge}
            shouldLoadOnMount={shouldLoadOnMount}
            onPress={open}
          />
        )}
        {isCut && index === NB_TILES - 1 && <MoreTile count={files.length - index} onPress={onPressToThread} />}
        {removeFile && <RemoveButton onPress={() => removeFile(index)} />}
      </View>
    );
  });

  if (isThreadMainMessage) return <View style={[styles.column, contentContainerStyle]}>{tiles}</View>;
  // Otherwise all of them fit.
  if (!removeFile) return <View style={[styles.row, contentContainerStyle]}>{tiles}</View>;
  return (
    <ScrollView
      horizontal
      bounces={false}
      showsHorizontalScrollIndicator={false}
      style={styles.scroller}
      contentContainerStyle={[styles.row, styles.removable, contentContainerStyle]}
    >
      {tiles}
    </ScrollView>
  );
});

/** Covers the last tile, and tells how many there are from it on. */
const MoreTile = ({ count, onPress }: { count: number; onPress?: () => void }) => (
  <TRTouchableOpacity
    role="button"
    onPress={onPress}
    style={[StyleSheet.absoluteFill, styles.more]}
    testID="message-more-files"
  >
    <TRStyledText type={device.isTablet() ? 'xxxlSemiBold' : 'lSemiBold'} color={white}>
      {`+${count}`}
    </TRStyledText>
  </TRTouchableOpacity>
);

const RemoveButton = ({ onPress }: { onPress: () => void }) => (
  <TRTouchableOpacity
    role="button"
    aria-label={t('remove')}
    onPress={onPress}
    style={styles.remove}
    testID="message-remove-file"
  >
    <TRIcon name="fa-solid fa-xmark-large" size={16} color={defaultColors.grey.medium} />
  </TRTouchableOpacity>
);

/** How far a button stands out of its tile. */
const OVERLAP = BUTTON_SIZE / 4;

const styles = StyleSheet.create({
  column: { gap: 2 * GAP },
  row: { flexDirection: 'row', gap: GAP },
  scroller: { flexGrow: 0 },
  removable: { paddingTop: OVERLAP, paddingEnd: OVERLAP },
  more: {
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: Spacing.BORDER_RADIUS,
    backgroundColor: backgroundColorOpacity(defaultColors.black, 0.6),
  },
  remove: {
    position: 'absolute',
    top: -OVERLAP,
    end: -OVERLAP,
    alignItems: 'center',
    justifyContent: 'center',
    width: BUTTON_SIZE,
    height: BUTTON_SIZE,
    borderWidth: 1,
    borderColor: outlineCards,
    borderRadius: BUTTON_SIZE / 2,
    backgroundColor: white,
  },
});
