import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { clear, type SelectionRule } from '@/components/fields/selection/rules';
import { raised, TRDropDownList } from '@/components/fields/TRDropDownList/TRDropDownList';
import type { KeywordItem } from '@/components/fields/TRDropDownList/types';
import { TRKeywordItem } from '@/components/fields/TRKeywordItem/TRKeywordItem';
import { FilterTitle } from '@/components/filters/FilterTitle/FilterTitle';
import { TRCollapsibleText } from '@/components/richText/TRCollapsibleText/TRCollapsibleText';
import { useShortenedList } from '@/components/richText/TRCollapsibleText/useShortenedList';
import { t } from '@/i18n/i18n';
import { toCapitals } from '@/i18n/letterCase';
import { Metrics } from '@/theme/Metrics';

interface TRKeywordsFilterProps {
  title: string;
  items: readonly KeywordItem[];
  /** Names, in the order in which they were chosen. */
  selectedValues: readonly string[];
  onValueChange: (rule: SelectionRule<string>) => void;
  /** How many items the list offers before the switch for all of them. 0 offers all. */
  limit?: number;
  showMoreText?: string;
  showLessText?: string;
  /** Of the link that gives up the whole choice. */
  resetTitle?: string;
  testID?: string;
}

export const TRKeywordsFilter = memo(function TRKeywordsFilter({
  title,
  items,
  selectedValues,
  onValueChange,
  limit = 10,
  showMoreText,
  showLessText,
  resetTitle = '',
  testID = '',
}: TRKeywordsFilterProps) {
  const [offered, more] = useShortenedList(items, limit);
  const [isListOpen, setListOpen] = useState(false);

  return (
    <View style={isListOpen && raised} testID={testID}>
      <FilterTitle text={toCapitals(title)} />
      <TRDropDownList
        onToggle={setListOpen}
        onValueChange={onValueChange}
        options={offered}
        searchPlaceholder={t('search_keyword')}
        selectedValues={selectedValues}
        title={title}
      />
      {selectedValues.length > 0 && (
        <>
          <View style={styles.chips}>
            {selectedValues.map((name) => (
              <TRKeywordItem key={name} id={name} isSelected name={name} onValueChange={onValueChange} />
            ))}
          </View>
          <TRTouchableOpacity
            onPress={() => onValueChange(clear)}
            role="button"
            style={styles.below}
            testID={`${testID}_reset`}
          >
            <TRStyledText type="title2" align="center" color="primary">
              {resetTitle}
            </TRStyledText>
          </TRTouchableOpacity>
        </>
      )}
      <TRCollapsibleText
        {...more}
        containerStyle={styles.below}
        showLessText={showLessText}
        showMoreText={showMoreText}
        testID={`${testID}_more`}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  chips: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'flex-start',
    gap: Metrics.GRIDx2,
    marginTop: Metrics.GRIDx3,
  },
  below: { marginTop: Metrics.GRIDx3 },
});
