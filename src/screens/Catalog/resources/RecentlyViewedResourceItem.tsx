import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { useCardWidth } from '@/components/cards/ResourceFolderItem/useCardWidth';
import { canBeKept } from '@/components/cards/ResourceOfflineIcon/canBeKept';
import { ResourceOfflineIconContainer } from '@/components/cards/ResourceOfflineIcon/ResourceOfflineIconContainer';
import { cardButtonStyles } from '@/components/cards/TRCard/cardButtonStyles';
import { ResourcePicture } from '@/components/media/ResourcePicture/ResourcePicture';
import type { ResourceListItem } from '@/modules/resources/types';
import { device } from '@/platform/device';
import { AnalyticsService, EventName } from '@/services/AnalyticsService';
import { Metrics } from '@/theme/Metrics';

/** At least: a long title makes it higher. */
export const CARD_HEIGHT = device.isTablet() ? 160 : 125;

interface RecentlyViewedResourceItemProps {
  item: ResourceListItem;
  pressResourceFile: (file: ResourceListItem) => void;
}

export const RecentlyViewedResourceItem = memo(function RecentlyViewedResourceItem({
  item,
  pressResourceFile,
}: RecentlyViewedResourceItemProps) {
  const press = () => {
    pressResourceFile(item);
    AnalyticsService.logEvent(EventName.ResourceFileClicked, { resourceItemType: 'Recently Viewed Items' });
  };
  return (
    <View>
      <TRTouchableOpacity
        role="button"
        onPress={press}
        style={[cardButtonStyles.card, styles.card, { width: useCardWidth() }]}
      >
        <ResourcePicture type={item.type} size={32} />
        <TRStyledText type="title1" numberOfLines={3}>
          {item.title}
        </TRStyledText>
      </TRTouchableOpacity>
      {/* Over the card, not within: in a browser a press on it would open the resource too. */}
      {canBeKept(item) && (
        <View style={styles.cloud}>
          <ResourceOfflineIconContainer
            item={item}
            iconTestID={`recently_viewed_resource_offline_download_icon_${item.id}`}
          />
        </View>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  card: { flexGrow: 1, gap: Metrics.GRIDx2, minHeight: CARD_HEIGHT, padding: Metrics.CARD_PADDING },
  cloud: { position: 'absolute', top: Metrics.CARD_PADDING + 4, end: Metrics.CARD_PADDING },
});
