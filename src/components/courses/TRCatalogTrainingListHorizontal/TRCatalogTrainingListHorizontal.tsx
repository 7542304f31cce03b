import { memo, useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { TRCardTraining } from '@/components/courses/TRCardTraining/TRCardTraining';
import { CatalogStripLoader } from '@/components/courses/TRCatalogLoaders/CatalogStripLoader';
import { TRFlatList } from '@/components/lists/TRFlatList/TRFlatList';
import { t } from '@/i18n/i18n';
import { toCapitals } from '@/i18n/letterCase';
import { PimIcon } from '@/illustrations/PimIcon';
import type { CatalogCardItem } from '@/modules/catalog/types';
import { device } from '@/platform/device';
import { useIsLandscape } from '@/platform/orientation/useScreenOrientation';
import { defaultColors } from '@/theme/colors';
import { Spacing } from '@/theme/Spacing';
import { STRIP_CARD_TYPE, stripStyles } from './stripStyles';

interface TitleProps {
  title?: string;
  /** Marks the list with a flag, which goes before the bot's picture. */
  isRecommended?: boolean;
  isUserRecommended?: boolean;
  showInfo?: boolean;
  onPressInfo?: () => void;
  onSeeMorePress?: () => void;
}

interface TRCatalogTrainingListHorizontalProps extends TitleProps {
  items?: readonly CatalogCardItem[];
  isLoading?: boolean;
  onPress?: (trainingId: number, title: string) => void;
  onLongPressTraining?: (trainingId: number, isFavorite: boolean) => void;
  /** Also of the cards. */
  testID?: string;
  paddingHorizontal?: number;
}

const isTablet = device.isTablet();

function Title({ title = '', isRecommended, isUserRecommended, showInfo, onPressInfo, onSeeMorePress }: TitleProps) {
  return (
    <>
      <View style={styles.title}>
        {isRecommended ? (
          <TRIcon name="fa-solid fa-flag" size={16} color={defaultColors.grey.medium} />
        ) : (
          isUserRecommended && <PimIcon width={28} height={24} />
        )}
        <TRStyledText type="title1" role="heading" numberOfLines={2} style={styles.text}>
          {toCapitals(title)}
        </TRStyledText>
        {showInfo && (
          <TRTouchableOpacity role="button" aria-label={t('informations')} onPress={onPressInfo}>
            <TRIcon name="fa-solid fa-circle-info" size={14} color={defaultColors.grey.medium} />
          </TRTouchableOpacity>
        )}
      </View>
      <TRTouchableOpacity
        role="button"
        aria-label={`${t('see_more')}: ${title}`}
        onPress={onSeeMorePress}
        testID="catalog_training_list_horizontal_see_more_button"
      >
        <TRStyledText type="more" numberOfLines={1}>
          {toCapitals(t('see_more'))}
        </TRStyledText>
      </TRTouchableOpacity>
    </>
  );
}

/** The first courses of one of the catalogue's lists, side by side. Without any it takes no room. */
export const TRCatalogTrainingListHorizontal = memo(function TRCatalogTrainingListHorizontal({
  items = [],
  isLoading = false,
  onPress,
  onLongPressTraining,
  testID = 'component_catalog_training_list_horizontal',
  paddingHorizontal,
  ...title
}: TRCatalogTrainingListHorizontalProps) {
  const isLandscape = useIsLandscape();

  const lastId = items.at(-1)?.id;

  const renderItem = useCallback(
    ({ item }: { item: CatalogCardItem }) => (
      <View style={[stripStyles.card, item.id !== lastId && stripStyles.spaced]}>
        <TRCardTraining
          training={item}
          cardType={STRIP_CARD_TYPE}
          standardWidth={isTablet || isLandscape}
          onPress={() => onPress?.(item.id, item.title)}
          onLongPress={() => onLongPressTraining?.(item.id, item.isFavorite)}
          testID={testID}
        />
      </View>
    ),
    [isLandscape, lastId, onPress, onLongPressTraining, testID],
  );

  if (isLoading) return <CatalogStripLoader paddingHorizontal={paddingHorizontal} />;
  if (items.length === 0) return null;
  return (
    <View style={stripStyles.strip} testID={testID}>
      <View style={[stripStyles.titleRow, { paddingHorizontal }]}>
        <Title {...title} />
      </View>
      <TRFlatList
        horizontal
        data={items}
        renderItem={renderItem}
        paddingHorizontal={paddingHorizontal}
        style={stripStyles.cards}
        // The page's own padding keeps clear of a notch.
        useSafeAreaViewInLandscape={false}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  title: { flexDirection: 'row', alignItems: 'center', flexShrink: 1, gap: Spacing.SMALLER_PADDING },
  text: { flexShrink: 1 },
});
