import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRSearchResultsHeader } from '@/components/lists/TRSearchResultsHeader/TRSearchResultsHeader';
import { TRTourGuideZone, type TRTourGuideZoneProps } from '@/components/overlays/TRTourGuideZone/TRTourGuideZone';
import { t } from '@/i18n/i18n';
import { toCapitals } from '@/i18n/letterCase';
import { searchResultsStatsGenerator } from '@/modules/catalog/filterSelectors';
import { nbResultsGenerator } from '@/modules/catalog/selectors';
import type { useExternalContent } from '@/modules/catalog/useExternalContent';
import { selectedFiltersGenerator } from '@/modules/filters/selectors';
import { useKeyboard } from '@/platform/keyboard';
import { Spacing } from '@/theme/Spacing';
import { CatalogSearch, type useSearchDraft } from '../CatalogSearch';
import type { HoldCard } from '../cardActions';
import { TRCatalogExternalContent } from '../external/TRCatalogExternalContent';
import { useListFlags } from '../listFlags';
import { GrowingPart } from './GrowingPart';
import { ShortList } from './ShortList';
import { SECTIONS, type Section } from './sections';
import type { GrowingPartProps } from './types';
import { usePageLayout } from './usePageLayout';

interface TabHeaderProps extends Pick<GrowingPartProps, 'listRef'> {
  isSearch: boolean;
  hasCourses: boolean;
  external: Pick<ReturnType<typeof useExternalContent>, 'data' | 'isLoading'>;
  findZone: (list: Exclude<Section['type'], 'userRecommendations'>) => TRTourGuideZoneProps;
  onHold: HoldCard;
  draft: ReturnType<typeof useSearchDraft>;
  onSearch: (search: string) => void;
}

const resultsSelector = searchResultsStatsGenerator(
  selectedFiltersGenerator('trainings'),
  nbResultsGenerator('trainings'),
);

/** Above the whole catalogue: the search, and what it finds or what was chosen for the learner. */
export function TabHeader({
  listRef,
  isSearch,
  hasCourses,
  external,
  findZone,
  onHold,
  draft,
  onSearch,
}: TabHeaderProps) {
  const { padding } = usePageLayout();
  const { isLoading, isFiltering } = useListFlags('trainings');
  const { isKeyboardOpened, closeKeyboard } = useKeyboard();

  const search = (text: string) => {
    // The results lie below it. A field without such a keyboard keeps the focus.
    if (isKeyboardOpened) closeKeyboard();
    onSearch(text);
  };
  const sides = { paddingHorizontal: padding };
  return (
    <>
      <View style={sides}>
        <CatalogSearch type="trainings" draft={draft} onSearch={search} />
        {isFiltering && <TRLoader />}
        {/* A screen reader speaks what appears in it. */}
        <View aria-live="polite">{isSearch && <Results />}</View>
      </View>
      {!isSearch && (
        <GrowingPart listRef={listRef}>
          <TRCatalogExternalContent {...external} listPaddingHorizontal={padding} />
          {SECTIONS.map((section) => {
            const list = <ShortList key={section.type} section={section} paddingHorizontal={padding} onHold={onHold} />;
            if (section.type === 'userRecommendations') return list;
            return (
              <TRTourGuideZone key={section.type} {...findZone(section.type)}>
                {list}
              </TRTourGuideZone>
            );
          })}
        </GrowingPart>
      )}
      {hasCourses && !isLoading && (
        <TRStyledText type="title1" role="heading" numberOfLines={1} style={[styles.title, sides]}>
          {toCapitals(t('all_trainings'))}
        </TRStyledText>
      )}
    </>
  );
}

const Results = () => (
  <TRSearchResultsHeader
    {...useSelector(resultsSelector)}
    titleType="title6"
    containerStyle={styles.results}
    testID="search_results_header_container"
  />
);

const styles = StyleSheet.create({
  results: { marginTop: Spacing.VERTICAL_PADDING },
  title: { marginTop: Spacing.VERTICAL_PADDING, marginBottom: Spacing.SMALLER_PADDING },
});
