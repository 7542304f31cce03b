import { StyleSheet, View } from 'react-native';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { t } from '@/i18n/i18n';
import { toCapitals } from '@/i18n/letterCase';
import { defaultColors } from '@/theme/colors';

export interface PagesFooterProps {
  /** Shown once there is nothing more to load. */
  loadedAllText?: string;
  /** From the moment in which the owner asks for the next page until that has ended, in whatever way. */
  isLoadingMore?: boolean;
  /** The last page has failed. */
  isLoadingMoreError?: boolean;
  hasLoadedAll?: boolean;
  /** Asks for the next page. */
  onLoadMore: () => void;
}

/** Stands where the next page of a list will come. */
export function PagesFooter({
  hasItems,
  loadedAllText,
  isLoadingMore,
  isLoadingMoreError,
  hasLoadedAll,
  onLoadMore,
}: PagesFooterProps & { hasItems: boolean }) {
  return (
    <View style={styles.footer} testID="lazy_loading_flat_list_load_more_container">
      {hasLoadedAll && hasItems && (
        <TRStyledText type="s" align="center" color={defaultColors.grey.light} useDefaultLineHeight>
          {loadedAllText}
        </TRStyledText>
      )}
      {isLoadingMore && !hasLoadedAll && <TRLoader />}
      {!isLoadingMore && isLoadingMoreError && (
        <TRTouchableOpacity
          role="button"
          aria-label={t('load_more')}
          onPress={() => onLoadMore()}
          testID="lazy_loading_flat_list_load_more"
        >
          <TRStyledText type="bold" align="center" color="primary" useDefaultLineHeight>
            {`+ ${toCapitals(t('load_more'))}`}
          </TRStyledText>
        </TRTouchableOpacity>
      )}
    </View>
  );
}

const styles = StyleSheet.create({ footer: { height: 40, alignItems: 'center', justifyContent: 'center' } });
