import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { cardButtonStyles } from '@/components/cards/TRCard/cardButtonStyles';
import { ResourcePicture } from '@/components/media/ResourcePicture/ResourcePicture';
import type { ResourceFolderListItem } from '@/modules/resources/types';
import { device } from '@/platform/device';
import { Metrics } from '@/theme/Metrics';
import { openFolder } from './openFolder';
import { renderFolderNumberOfFiles } from './renderFolderNumberOfFiles';
import { useCardWidth } from './useCardWidth';

type ShownFolder = Pick<ResourceFolderListItem, 'id' | 'title'> &
  Partial<Pick<ResourceFolderListItem, 'imageUrl' | 'nbChildrenResources'>>;

/** A folder of the company's library, as a card among others. */
export const ResourceFolderItem = memo(function ResourceFolderItem({ folder }: { folder: ShownFolder }) {
  const { title, imageUrl, nbChildrenResources = 0 } = folder;
  return (
    <TRTouchableOpacity
      role="button"
      onPress={() => openFolder(folder)}
      style={[cardButtonStyles.card, styles.card, { width: useCardWidth() }]}
    >
      <ResourcePicture type="folder" imageUrl={imageUrl} size={40} />
      <TRStyledText type="title1" numberOfLines={3} style={styles.title}>
        {title}
      </TRStyledText>
      {renderFolderNumberOfFiles(nbChildrenResources)}
    </TRTouchableOpacity>
  );
});

const styles = StyleSheet.create({
  card: { gap: Metrics.GRIDx2, minHeight: device.isTablet() ? 204 : 162, padding: Metrics.CARD_PADDING },
  title: { flex: 1 },
});
