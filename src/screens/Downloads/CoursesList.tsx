import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import type { CardDownloadType } from '@/components/cards/TRCardDownload/layouts';
import { TRCardDownload } from '@/components/cards/TRCardDownload/TRCardDownload';
import { useCardColumns } from '@/components/courses/TrainingCardsList/useCardColumns';
import { TRFlatList } from '@/components/lists/TRFlatList/TRFlatList';
import { TRListHeaderCounter } from '@/components/lists/TRListHeaderCounter/TRListHeaderCounter';
import { TRSearchResultsHeader } from '@/components/lists/TRSearchResultsHeader/TRSearchResultsHeader';
import { FilterTypes } from '@/modules/filters/constants';
import { entitySearchResultsStatsSelector } from '@/modules/filters/selectors';
import type { DownloadedCourse } from '@/modules/steps/selectors/downloads';
import { Spacing } from '@/theme/Spacing';
import { NavigationService } from '@/utils/navigation/NavigationService';

const CARDS = {
  '': 'card-download-my-downloads',
  '-landscape': 'card-download-my-downloads-landscape',
  '-tablet': 'card-download-tablet',
  '-tablet-landscape': 'card-download-tablet-landscape',
} satisfies Record<string, CardDownloadType>;

const searchSelector = entitySearchResultsStatsSelector(FilterTypes.download_courses);

const open = ({ id, title, image }: DownloadedCourse) =>
  NavigationService.navigate('StepsList', { trainingId: id, trainingTitle: title, trainingImage: image });

interface CoursesListProps {
  courses: DownloadedCourse[];
  hasFilters: boolean;
}

export function CoursesList({ courses, hasFilters }: CoursesListProps) {
  const { searchTerm } = useSelector(searchSelector);
  const { layout, getCellStyle, listProps } = useCardColumns(courses.length);
  const renderItem = (row: { item: DownloadedCourse; index: number }) => (
    <View style={getCellStyle(row)}>
      <TRCardDownload
        title={row.item.title}
        imageUri={row.item.image}
        value={row.item.totalSteps}
        cardType={CARDS[layout]}
        flexWidth
        onPress={() => open(row.item)}
      />
    </View>
  );

  return (
    <View style={styles.tab} testID="downloads_courses_screen_container">
      <TRFlatList
        {...listProps}
        // Lines cannot change their columns.
        key={listProps.numColumns}
        data={courses}
        renderItem={renderItem}
        ListHeaderComponent={
          hasFilters ? (
            <TRSearchResultsHeader
              searchTerm={searchTerm}
              numberOfResults={courses.length}
              containerStyle={styles.results}
            />
          ) : (
            <TRListHeaderCounter translationKey="totalNbDownloads" count={courses.length} />
          )
        }
      />
    </View>
  );
}

const styles = StyleSheet.create({
  tab: { flex: 1 },
  results: { marginBottom: Spacing.NORMAL_PADDING },
});
