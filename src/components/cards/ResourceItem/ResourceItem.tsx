import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { openFolder } from '@/components/cards/ResourceFolderItem/openFolder';
import { renderFolderNumberOfFiles } from '@/components/cards/ResourceFolderItem/renderFolderNumberOfFiles';
import { canBeKept } from '@/components/cards/ResourceOfflineIcon/canBeKept';
import { ResourceOfflineIconContainer } from '@/components/cards/ResourceOfflineIcon/ResourceOfflineIconContainer';
import { cardButtonStyles } from '@/components/cards/TRCard/cardButtonStyles';
import { ResourcePicture } from '@/components/media/ResourcePicture/ResourcePicture';
import { t } from '@/i18n/i18n';
import { ResourceType } from '@/modules/resources/constants';
import type { ResourceFolderListItem, ResourceListItem } from '@/modules/resources/types';
import { device } from '@/platform/device';
import { AnalyticsService, EventName } from '@/services/AnalyticsService';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';

type ShownFile = ResourceListItem & { updateDate?: string };

interface ResourceItemProps {
  item: ShownFile | ResourceFolderListItem;
  /** Folders open by themselves. */
  pressResourceFile: (file: ResourceListItem) => void;
  titleNumberOfLines: number;
  borderTopRadius: number;
  borderBottomRadius: number;
  marginBottom: number;
  /** "right" is the side where reading ends. */
  marginRight?: number;
  marginHorizontal?: number;
  /** By default a row is as wide as its list. */
  tabletWidth?: number;
  hideOfflineIcon?: boolean;
}

const isFolder = (item: ResourceItemProps['item']): item is ResourceFolderListItem => item.type === ResourceType.folder;

function writeDate({ updateDate, creationDate }: Pick<ShownFile, 'updateDate' | 'creationDate'>): string {
  if (updateDate) return t('resources.updated_on', { date: updateDate });
  return creationDate && t('resources.added_on', { date: creationDate });
}

/** A folder or a file of the company's library, as a row of a list. */
export const ResourceItem = memo(function ResourceItem({
  item,
  pressResourceFile,
  titleNumberOfLines,
  borderTopRadius,
  borderBottomRadius,
  marginBottom,
  marginRight = 0,
  marginHorizontal = 0,
  tabletWidth,
  hideOfflineIcon = false,
}: ResourceItemProps) {
  const { title, type, imageUrl } = item;
  const date = writeDate(item);
  const keepable = !hideOfflineIcon && !isFolder(item) && canBeKept(item) && item;
  const press = () => {
    if (isFolder(item)) return openFolder(item);
    pressResourceFile(item);
    AnalyticsService.logEvent(EventName.ResourceFileClicked, { resourceItemType: 'All Items' });
  };
  return (
    <View
      style={[
        cardButtonStyles.card,
        styles.row,
        {
          marginBottom,
          marginHorizontal,
          borderTopStartRadius: borderTopRadius,
          borderTopEndRadius: borderTopRadius,
          borderBottomStartRadius: borderBottomRadius,
          borderBottomEndRadius: borderBottomRadius,
        },
        borderTopRadius === 0 && styles.joined,
        marginRight !== 0 && { marginEnd: marginRight },
        device.isTablet() && { width: tabletWidth },
      ]}
      testID="catalog_resource_item_container"
    >
      <TRTouchableOpacity
        role="button"
        onPress={press}
        style={[styles.pressable, keepable && styles.beforeCloud]}
        testID={`catalog_screen_${type}_resource_item`}
      >
        <ResourcePicture type={type} imageUrl={imageUrl} size={32} />
        <View style={styles.texts}>
          <TRStyledText type="title1" numberOfLines={titleNumberOfLines}>
            {title}
          </TRStyledText>
          {isFolder(item) && renderFolderNumberOfFiles(item.nbChildrenResources)}
          {date !== '' && (
            <TRStyledText type="s" color={defaultColors.grey.medium} numberOfLines={1} fits>
              {date}
            </TRStyledText>
          )}
        </View>
      </TRTouchableOpacity>
      {/* Beside what opens the resource: in a browser a press on something within would open it too. */}
      {keepable && (
        <View style={styles.cloud}>
          <ResourceOfflineIconContainer item={keepable} iconTestID="resource_item_offline_download_icon" />
        </View>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', borderRadius: 0 },
  /** The row above has a line there already. */
  joined: { borderTopWidth: 0 },
  pressable: { flex: 1, flexDirection: 'row', gap: Spacing.SPACING_TEXT_ICON, padding: Metrics.CARD_PADDING },
  beforeCloud: { paddingEnd: Spacing.SMALLER_PADDING },
  texts: { flex: 1, gap: 4 },
  cloud: { alignSelf: 'center', marginEnd: Metrics.CARD_PADDING },
});
