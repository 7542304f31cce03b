/*
 * Puts the list components through their uses: a paged catalogue fed by the store, a long list for
 * measuring, sideways scrolling, a list inside a page, a form and an empty list. The catalogue
 * signs in first, then stores the filters and fetches, and its list reads cards, counts and
 * loading flags back from the store. The other variants need no sign-in and work on generated
 * courses or fixed content.
 */
import { useEffect, useRef, useState } from 'react';
import { type ScrollView, StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { getCardTrainingStyleForMainLists } from '@/components/courses/TRCardTraining/cellStyle';
import { CardTrainingTypes } from '@/components/courses/TRCardTraining/layouts';
import { TRCardTraining } from '@/components/courses/TRCardTraining/TRCardTraining';
import type { TrainingCardRecord } from '@/components/courses/TRCardTraining/types';
import { TRFormInput } from '@/components/fields/TRFormInput/TRFormInput';
import { TRIconInput } from '@/components/fields/TRIconInput/TRIconInput';
import { useDebounce } from '@/components/hooks/useDebounce';
import { useScreenDimensions } from '@/components/hooks/useScreenDimensions';
import { TRFlatList } from '@/components/lists/TRFlatList/TRFlatList';
import type { ListHandle } from '@/components/lists/TRFlatList/types';
import { TRKeyboardAvoidingScrollView } from '@/components/lists/TRKeyboardAvoidingScrollView/TRKeyboardAvoidingScrollView';
import { TRLazyLoadingFlatList } from '@/components/lists/TRLazyLoadingFlatList/TRLazyLoadingFlatList';
import { TRListHeaderCounter } from '@/components/lists/TRListHeaderCounter/TRListHeaderCounter';
import { TRScrollView } from '@/components/lists/TRScrollView/TRScrollView';
import { TRSearchResultsHeader } from '@/components/lists/TRSearchResultsHeader/TRSearchResultsHeader';
import { TREmptyContent } from '@/components/status/TREmptyContent/TREmptyContent';
import { t } from '@/i18n/i18n';
import { loginByUserAndPassDebug } from '@/modules/authentication/actions';
import { isUserAuthenticatedSelector } from '@/modules/authentication/selectors/session';
import { fetchTrainingsList, loadMoreTrainings, refreshTrainingList } from '@/modules/catalog/actions';
import { FLAGS, ItemsPerPage, toListFlag } from '@/modules/catalog/constants';
import {
  hasLoadedAllGenerator,
  isCatalogActivatedSelector,
  nbResultsGenerator,
  trainingCatalogGenerator,
} from '@/modules/catalog/selectors';
import type { CatalogCardItem } from '@/modules/catalog/types';
import { storeSelectedFilters } from '@/modules/filters/actions';
import { useLocalFlag } from '@/modules/flags/selectors';
import { fetchProfile } from '@/modules/profile/actions';
import { device } from '@/platform/device';
import { useIsLandscape } from '@/platform/orientation/useScreenOrientation';
import { Choice } from '@/playground/Choice';
import type { StoryGroup } from '@/playground/types';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';

const {
  CARD_TRAINING_CATALOG,
  CARD_TRAINING_CATALOG_HORIZONTAL_LIST,
  CARD_TRAINING_CATALOG_LANDSCAPE,
  CARD_TRAINING_CATALOG_TABLET,
} = CardTrainingTypes;

/**
 * The three selectors are made once, outside the component, so useSelector gets the same functions
 * at each render. They must name the same list as the actions dispatched below.
 */
const cardsSelector = trainingCatalogGenerator('trainings');
const hasLoadedAllSelector = hasLoadedAllGenerator('trainings');
const nbResultsSelector = nbResultsGenerator('trainings');

/** Signs the learner in, and tells once the catalogue is open. */
function useCatalog(): boolean {
  const dispatch = useDispatch();
  const isSignedIn = useSelector(isUserAuthenticatedSelector);
  const isOpen = useSelector(isCatalogActivatedSelector);
  // Runs in two rounds. Without a session it dispatches the login; when isSignedIn turns true the
  // effect runs again and fetches the profile.
  useEffect(() => {
    dispatch(isSignedIn ? fetchProfile() : loginByUserAndPassDebug('acme', 'learner', 'learner-1', 'aws'));
  }, [dispatch, isSignedIn]);
  // Both must hold, so callers go back to waiting if the session ends.
  return isSignedIn && isOpen;
}

/** What stands above the list. */
const PAGE_HEAD = 150;

/**
 * Has a width and a height of 8, so it separates items in a vertical list as well as in a
 * horizontal one.
 */
const Gap = () => <View style={styles.gap} />;

function Catalogue() {
  const dispatch = useDispatch();
  const isOpen = useCatalog();
  const [text, setText] = useState('');
  // text changes with each keystroke, search follows after the debounce. The fetch and the header
  // depend on search, so typing a word quickly does not start a request for each letter.
  const search = useDebounce(text, Metrics.SEARCH_DEBOUNCE_DURATION);
  useEffect(() => {
    // Nothing is requested until the catalogue is open. The effect depends on isOpen, so it runs
    // again at that moment.
    if (!isOpen) return;
    // Must come before the fetch, which is given just the name of the list and not the search
    // term. An empty term stores an empty set of filters, which drops the former search.
    dispatch(storeSelectedFilters('trainings', search ? { search } : {}));
    dispatch(fetchTrainingsList('trainings'));
  }, [dispatch, isOpen, search]);

  // Titles in the order of the presses. Pressing the same card twice lists it twice, so a double
  // call of onPress would show.
  const [pressed, setPressed] = useState<string[]>([]);
  const cards = useSelector(cardsSelector);
  const nbResults = useSelector(nbResultsSelector);
  const { screenHeight } = useScreenDimensions();
  const isLandscape = useIsLandscape();
  // One column, one more on a tablet and one more in landscape: an upright phone has 1, a tablet
  // on its side 1 + 1 + 1 = 3.
  const numColumns = 1 + Number(device.isTablet()) + Number(isLandscape);
  const phoneCard = isLandscape ? CARD_TRAINING_CATALOG_LANDSCAPE : CARD_TRAINING_CATALOG;
  // The tablet card wins over the orientation, which matters for phones alone.
  const cardType = device.isTablet() ? CARD_TRAINING_CATALOG_TABLET : phoneCard;

  // The debounced term decides between the results header and the plain counter, so the header
  // changes together with the request and not while the learner is still typing.
  const header = (
    <View style={styles.header}>
      <TRIconInput
        iconName="fa-solid fa-magnifying-glass"
        placeholder={t('search')}
        onChangeText={setText}
        allowInputClear
        testID="search"
      />
      {search ? (
        <TRSearchResultsHeader searchTerm={search} numberOfResults={nbResults} testID="results" />
      ) : (
        <TRListHeaderCounter translationKey="totalNbTrainings" count={nbResults} style={styles.counter} />
      )}
    </View>
  );
  const renderItem = ({ item, index }: { item: CatalogCardItem; index: number }) => (
    <View style={getCardTrainingStyleForMainLists(index, cards.length, isLandscape, numColumns, true)}>
      <TRCardTraining
        training={item}
        cardType={cardType}
        flexWidth
        onPress={() => setPressed((former) => [...former, item.title])}
        testID={`course-${item.id}`}
      />
    </View>
  );
  // The list gets the screen's height less the page head, but at least 300: a screen of 800 gives
  // 650, one of 400 gives 300 and not 250. This height stands after styles.list and so overrides
  // its 500. The key makes React mount a new list when the number of columns changes, at the cost
  // of its scroll position. Some props call hooks in place, so no early return may be put above
  // this one.
  return (
    <>
      <TRStyledText type="s" role="status">{`Pressed: ${pressed.join(', ')}`}</TRStyledText>
      <View style={[styles.list, { height: Math.max(300, screenHeight - PAGE_HEAD) }]}>
        <TRLazyLoadingFlatList
          key={numColumns}
          data={cards}
          renderItem={renderItem}
          numColumns={numColumns}
          numberPerPage={ItemsPerPage.regular}
          onEndReachedThreshold={0.6}
          ItemSeparatorComponent={Gap}
          ListHeaderComponent={header}
          withBottomSpace
          loadedAllText={t('end_of_results')}
          hasLoadedAll={useSelector(hasLoadedAllSelector)}
          isLoadingMore={useLocalFlag(toListFlag(FLAGS.CATALOG_IS_LOADING_MORE, 'trainings'))}
          isLoadingMoreError={useLocalFlag(toListFlag(FLAGS.CATALOG_LOADING_MORE_ERROR, 'trainings'))}
          isRefreshing={useLocalFlag(toListFlag(FLAGS.CATALOG_REFRESHING, 'trainings'))}
          onLoadMore={() => dispatch(loadMoreTrainings('trainings'))}
          onRefresh={() => dispatch(refreshTrainingList('trainings'))}
          testID="catalogue"
        />
      </View>
    </>
  );
}

const PICTURES = ['computer', 'numbers', 'safety', 'talk', 'team', 'tools', 'workshop', 'world'];

/**
 * The id and title count on from first, while picture, duration and recommendation follow the
 * position within the batch. createCourses(201, 15) gives ids 201 to 215, and its first course has
 * the first picture, 1h30 and a recommendation. The modulo makes the pictures repeat after the
 * eighth course and the durations after 9h30.
 */
const createCourses = (first: number, count: number): TrainingCardRecord[] =>
  Array.from({ length: count }, (_, index) => ({
    id: first + index,
    title: `Course ${first + index}`,
    image: `${location.origin}/pictures/acme/course-${PICTURES[index % PICTURES.length]}.png`,
    type: t('elearning_training'),
    educationalTime: `${1 + (index % 9)}h30`,
    isRecommended: index % 5 === 0,
  }));

/**
 * The effect has no dependency list, so it runs after each render of the card and not just after
 * the first. Each redraw thus leaves its own mark, with the course's id as detail. The void
 * discards the mark that is returned, since an effect may return nothing but a cleanup function.
 */
function CountedCard({ course }: { course: TrainingCardRecord }) {
  // The measurement counts them.
  useEffect(() => void performance.mark('card drawn', { detail: course.id }));
  return <TRCardTraining training={course} cardType={CARD_TRAINING_CATALOG} flexWidth />;
}

/**
 * Defined outside ManyCards, so the list gets the same function at each render and a change of
 * state there does not look like a new renderItem.
 */
const renderCounted = ({ item }: { item: TrainingCardRecord }) => (
  <View style={styles.cell}>
    <CountedCard course={item} />
  </View>
);

function ManyCards() {
  // The function form builds the 200 courses at the first render alone.
  const [courses, setCourses] = useState(() => createCourses(1, 200));
  const [numColumns, setNumColumns] = useState(1);
  // Replaces the first course with a new object and keeps the other objects as they are, so cards
  // that compare by identity can tell that just one has changed. A second press appends to the
  // title again, and an empty list stays empty.
  const changeFirst = () =>
    setCourses(([first, ...others]) => (first ? [{ ...first, title: `${first.title}, changed` }, ...others] : others));
  // Returns the press handler for a given count. Courses are never removed, so the length equals
  // the last id: with 200 courses, Add 15 continues at 201 and no id occurs twice.
  const add = (count: number) => () => setCourses((former) => [...former, ...createCourses(former.length + 1, count)]);
  // The key remounts the list when the columns change. The courses live in this component, so
  // additions and the changed title survive that.
  return (
    <>
      <View style={styles.choices}>
        {[1, 3].map((count) => (
          <Choice
            key={count}
            label={`${count} in a line`}
            isChosen={count === numColumns}
            onPress={() => setNumColumns(count)}
          />
        ))}
        <Choice role="button" label="Change the first" onPress={changeFirst} />
        <Choice role="button" label="Add 15" onPress={add(15)} />
        <Choice role="button" label="Add 1800" onPress={add(1800)} />
      </View>
      <View style={styles.list}>
        <TRFlatList
          key={numColumns}
          data={courses}
          renderItem={renderCounted}
          numColumns={numColumns}
          testID="many-cards"
        />
      </View>
    </>
  );
}

/**
 * Shared by the sideways strip and the list within a page, neither of which changes it.
 */
const STRIP = createCourses(1, 20);
const CARD_WIDTH = 308;
/**
 * Used for the style of a box and for the scroll target, which must agree for the button to land
 * on the edge of a box.
 */
const BOX_WIDTH = 240;

function Sideways() {
  const cards = useRef<ListHandle>(null);
  const boxes = useRef<ScrollView>(null);
  const [offset, setOffset] = useState(0);
  // Indexes start at 0, so card 5 is index 4. The boxes stand side by side without a gap, so box 3
  // starts at 2 * 240 = 480, and the offset below reads 480 if the row can scroll that far. The
  // optional calls do nothing while a ref is still empty.
  return (
    <>
      <View style={styles.choices}>
        <Choice role="button" label="Card 5" onPress={() => cards.current?.scrollToIndex({ index: 4 })} />
        <Choice role="button" label="Box 3" onPress={() => boxes.current?.scrollTo({ x: 2 * BOX_WIDTH })} />
      </View>
      <View style={styles.strip}>
        <TRFlatList
          horizontal
          listRef={cards}
          data={STRIP}
          estimatedItemSize={CARD_WIDTH}
          ItemSeparatorComponent={Gap}
          renderItem={({ item }) => (
            <TRCardTraining training={item} cardType={CARD_TRAINING_CATALOG_HORIZONTAL_LIST} standardWidth />
          )}
          testID="strip"
        />
      </View>
      <TRScrollView
        horizontal
        ref={boxes}
        onScroll={({ nativeEvent }) => setOffset(Math.round(nativeEvent.contentOffset.x))}
        scrollEventThrottle={0}
        testID="boxes"
      >
        {[1, 2, 3, 4, 5].map((box) => (
          <View key={box} style={styles.box}>
            <TRStyledText>{`Box ${box}`}</TRStyledText>
          </View>
        ))}
      </TRScrollView>
      <TRStyledText testID="offset">{offset}</TRStyledText>
    </>
  );
}

const group: StoryGroup = {
  name: 'Lists',
  variants: [
    { name: 'paged list', render: () => <Catalogue /> },
    { name: 'many cards', render: () => <ManyCards /> },
    { name: 'sideways', render: () => <Sideways /> },
    {
      name: 'list within a page',
      // With scrolling off and no box of fixed height around it, the list leaves scrolling to the
      // page. The row style adds a gap of 8, and the flex of the cells shares the rest between two
      // columns.
      render: () => (
        <TRFlatList
          scrollEnabled={false}
          data={STRIP}
          numColumns={2}
          columnWrapperStyle={styles.choices}
          renderItem={({ item }) => <TRStyledText style={styles.cell}>{item.title}</TRStyledText>}
          testID="within"
        />
      ),
    },
    {
      name: 'form',
      // The box is 250 high, so fields that need more room have to scroll inside it.
      render: () => (
        <View style={styles.form}>
          <TRKeyboardAvoidingScrollView style={styles.header}>
            {['First name', 'Last name', 'Department', 'Comment'].map((label) => (
              <TRFormInput key={label} label={label} />
            ))}
          </TRKeyboardAvoidingScrollView>
        </View>
      ),
    },
    {
      name: 'empty list',
      render: () => (
        <View style={styles.list}>
          <TRFlatList data={[]} renderItem={() => null} ListEmptyComponent={<TREmptyContent text={t('no_result')} />} />
        </View>
      ),
    },
  ],
};

export default group;

const styles = StyleSheet.create({
  // The page has a padding.
  list: { height: 500, marginHorizontal: -16 },
  header: { gap: 12, padding: 16 },
  form: { height: 250 },
  counter: { marginTop: 0 },
  gap: { width: 8, height: 8 },
  cell: { flex: 1, padding: 4 },
  choices: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  strip: { marginHorizontal: -16 },
  box: { width: BOX_WIDTH, padding: 24, borderWidth: 1, borderColor: defaultColors.foundations.outlineCards },
});
