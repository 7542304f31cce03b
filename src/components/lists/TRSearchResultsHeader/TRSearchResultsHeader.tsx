import { memo } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { t } from '@/i18n/i18n';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import type { TextStyleName } from '@/theme/textStyles';

interface TRSearchResultsHeaderProps {
  containerStyle?: StyleProp<ViewStyle>;
  searchTerm?: string;
  numberOfResults: number;
  /** Shows nothing where nothing was found. */
  withoutEmptyResult?: boolean;
  titleType?: TextStyleName;
  subtitleColor?: string;
  testID?: string;
}

function countResults(number: number): string {
  if (!number) return t('no_result');
  return number === 1 ? t('one_result') : t('n_results', { number });
}

/** Stands above a list while it is searched or filtered. */
export const TRSearchResultsHeader = memo(function TRSearchResultsHeader({
  containerStyle,
  searchTerm = '',
  numberOfResults = 0,
  withoutEmptyResult = false,
  titleType = 'semiBold',
  subtitleColor = defaultColors.grey.medium,
  testID,
}: TRSearchResultsHeaderProps) {
  if (withoutEmptyResult && !numberOfResults) return null;
  const count = countResults(numberOfResults);
  return (
    <View role="status" style={containerStyle} testID={testID}>
      <TRStyledText type={titleType} useDefaultLineHeight>
        {searchTerm ? t('search_results_term', { search: searchTerm }) : t('search_results')}
      </TRStyledText>
      <TRStyledText
        type="subtitle1"
        color={subtitleColor}
        useDefaultLineHeight
        style={styles.count}
        testID={testID && `${testID}-${count}`}
      >
        {count}
      </TRStyledText>
    </View>
  );
});

const styles = StyleSheet.create({ count: { marginTop: Metrics.GRIDx1 * 0.5 } });
