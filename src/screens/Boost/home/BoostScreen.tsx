/*
 * Shows everything the learner can boost, in one list whose header carries the search, the top
 * courses and the paths. Typed text becomes a search after a pause; useBoostData requests it and
 * compares it with the search that the stored lists belong to. From that comparison the screen
 * chooses between the skeleton, the empty page, the lists and the failure notice. Feedback and the
 * tour wait until the page is focused and its answer is there, and feedback that is due goes
 * before the tour.
 */
import { useIsFocused } from '@react-navigation/native';
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { FeedbackRequest } from '@/components/feedback/FeedbackRequest/FeedbackRequest';
import { useDebounce } from '@/components/hooks/useDebounce';
import { useLoadingInView } from '@/components/hooks/useLoadingInView';
import { useNetworkReturn } from '@/components/hooks/useNetworkReturn';
import { usePageTitle } from '@/components/hooks/usePageTitle';
import type { ListHandle } from '@/components/lists/TRFlatList/types';
import { TRSearchResultsHeader } from '@/components/lists/TRSearchResultsHeader/TRSearchResultsHeader';
import { TRTourGuideZone } from '@/components/overlays/TRTourGuideZone/TRTourGuideZone';
import { TRStatusBarSpacer } from '@/components/pages/TRStatusBarSpacer/TRStatusBarSpacer';
import { LoadFailure } from '@/components/status/LoadFailure/LoadFailure';
import { t } from '@/i18n/i18n';
import { changeTargetActionHistory } from '@/modules/actionHistory/actions';
import { ACTION_VIEWED, GENERAL_TARGETS, MODEL_GENERAL } from '@/modules/actionHistory/constants';
import { getBoostData } from '@/modules/boost/actions';
import { FLAGS } from '@/modules/boost/constants';
import {
  learningPathsToBoostListSelector,
  searchValueSelector,
  storedRunsSelector,
  topTrainingsToBoostListSelector,
  totalLearningPathsToBoostSelector,
  totalTrainingsToBoostSelector,
  trainingsToBoostListSelector,
} from '@/modules/boost/selectors';
import { useIsConnected } from '@/modules/connection/selectors';
import { createFlagSelector } from '@/modules/flags/selectors';
import { userFirstnameSelector } from '@/modules/profile/selectors';
import { standingNews } from '@/modules/trainings/standing';
import { ToastsService } from '@/services/toasts/ToastsService';
import { defaultColors } from '@/theme/colors';
import { Spacing } from '@/theme/Spacing';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { useValue } from '@/utils/value';
import { SectionHeading } from '../SectionHeading';
import { BoostEmptyContent } from './BoostEmptyContent';
import { BoostLoader } from './BoostLoader';
import { TopCoursesToImprove } from './TopCoursesToImprove';
import { TRLearningPathsToBoost } from './TRLearningPathsToBoost';
import { TRTrainingSearch } from './TRTrainingSearch';
import { TRTrainingsToBoost } from './TRTrainingsToBoost';
import { useBoostTour } from './useBoostTour';
import { useFeedbackTurn } from './useFeedbackTurn';

/** Milliseconds after the last letter. */
const SEARCH_PAUSE = 700;

/** Milliseconds that the stack needs to offer the slides again. */
const ONBOARDING_PAUSE = 100;

/**
 * Created once at module level, so useSelector gets the same selector at every render.
 */
const isLoadingSelector = createFlagSelector(FLAGS.DATA_LOADING, true);

/** What the platform knows of the learner's search, and whether the lists that are held answer it. */
function useBoostData(search: string) {
  const dispatch = useDispatch();
  // The search that the stored lists answer. It is undefined as long as no answer is held, which
  // differs from '', the answer to an empty search.
  const held = useSelector(searchValueSelector);
  // The search this screen last requested. It is undefined at first, so the first render already
  // counts as loading, before any effect has run.
  const [asked, setAsked] = useState<string>();
  // What nobody has asked for yet has not failed: without its rows the list would begin anew.
  const isLoading = useSelector(isLoadingSelector) || asked !== search;
  // Records the search together with the request. If the loading flag goes down while held still
  // differs, asked equals search and the screen can tell a failure from a request not yet made.
  const load = () => {
    setAsked(search);
    dispatch(getBoostData(search));
  };
  // Example: with lists for "a" held and "ab" searched this is false, and isLoading is true until
  // "ab" has been requested and the flag is down.
  const isAnswered = held === search;

  // Whoever comes back from a boost has another score, and a course that was finished may have questions.
  useLoadingInView(load, [search, useSelector(storedRunsSelector), useValue(standingNews)]);
  // When the network comes back, only an unanswered search is requested again; lists that already
  // fit stay as they are.
  useNetworkReturn(() => {
    if (!isAnswered) load();
  });
  return { load, isLoading, isAnswered, hasNothing: held === undefined };
}

/** Everything that the learner can boost. */
export function BoostScreen() {
  const dispatch = useDispatch();
  // Changes with every letter, while search follows only after 700 ms without a change. Both are
  // needed below: typed tells at once that the learner is writing, search tells what the lists
  // should answer.
  const [typed, setTyped] = useState('');
  // Blanks alone look for nothing.
  const search = useDebounce(typed.trim() && typed, SEARCH_PAUSE);
  const { load, isLoading, isAnswered, hasNothing } = useBoostData(search);
  const courses = useSelector(trainingsToBoostListSelector);
  const courseCount = useSelector(totalTrainingsToBoostSelector);
  const paths = useSelector(learningPathsToBoostListSelector);
  const pathCount = useSelector(totalLearningPathsToBoostSelector);
  const topCourses = useSelector(topTrainingsToBoostListSelector);
  const firstName = useSelector(userFirstnameSelector);

  const box = useRef<View>(null);
  const list = useRef<ListHandle>(null);
  // Feedback and tour depend on this, so neither starts over another page, over old results or
  // during a load.
  const isSettled = useIsFocused() && isAnswered && !isLoading;
  const feedback = useFeedbackTurn(isSettled);
  usePageTitle(t('boost'));
  // The tour runs only on the unfiltered page, as a search may leave out the sections it points
  // to. It gets both refs, the page's box and the list.
  const { findZone, onLastZone } = useBoostTour(isSettled && !search && !feedback.isDue, { box, list });

  const isConnected = useIsConnected();
  // Offers the introductory slides again. The history entry is changed first and the navigation
  // follows 100 ms later, because the stack has to take in the change before it is asked to show
  // them.
  const showSlides = () => {
    // The stack has none then, and would open with them at the next visit.
    if (!isConnected) return ToastsService.showError(t('no_connection'));
    const { BOOST_ONBOARDING } = GENERAL_TARGETS;
    dispatch(changeTargetActionHistory(BOOST_ONBOARDING, ACTION_VIEWED, MODEL_GENERAL, false));
    setTimeout(() => NavigationService.navigate('BoostLaunch', { showOnboarding: true }), ONBOARDING_PAUSE);
  };

  // Only for the very first load. Once something is typed the page itself must stay, since
  // replacing it would remove the search field while the learner writes.
  if (hasNothing && isLoading && !typed) return <BoostLoader />;

  // Adds the totals from the store, not the lengths of the lists, because courses arrive page by
  // page and the list may hold only the first of them.
  const resultCount = courseCount + pathCount;
  // This page has no search field, so it must not replace a search without results: the learner
  // could not change the text any more. Checking typed as well as search covers the pause in which
  // the two differ.
  if (isAnswered && !isLoading && !typed && !search && resultCount === 0) return <BoostEmptyContent />;

  // Those of the search before stand below the loader of the next one.
  const hasLists = isAnswered || (isLoading && !hasNothing);
  // If a search fails, hasLists turns false even when older lists are held. The list then gets
  // NONE, is empty, and shows the failure notice in its place.
  const topZone = findZone('topCourses');
  return (
    <View ref={box} collapsable={false} style={styles.page} testID="boost_screen_container">
      <TRStatusBarSpacer />
      <TRTrainingsToBoost
        listRef={list}
        trainingsToBoost={hasLists ? courses : NONE}
        header={
          <>
            <TRTrainingSearch
              firstName={firstName}
              reduceBottomMargin={search !== ''}
              showOnboardingBoost={showSlides}
              onChangeText={setTyped}
            />
            <View aria-live="polite">
              {search !== '' && isAnswered && (
                <TRSearchResultsHeader
                  searchTerm={search}
                  numberOfResults={resultCount}
                  containerStyle={styles.results}
                />
              )}
            </View>
            {isLoading && <TRLoader />}
            {isAnswered && topCourses.length > 0 && (
              <TRTourGuideZone key={`top ${topZone.zone}`} {...topZone} style={styles.wide}>
                <TopCoursesToImprove topTrainingsToBoost={topCourses} />
              </TRTourGuideZone>
            )}
            {hasLists && pathCount > 0 && (
              <TRLearningPathsToBoost
                learningPaths={paths}
                learningPathsCount={pathCount}
                tourZone={findZone('paths')}
              />
            )}
            {hasLists && courseCount > 0 && (
              <View style={styles.heading}>
                <SectionHeading
                  text={t('courses_to_boost', { coursesCount: courseCount })}
                  testID="boost_courses_to_boost"
                />
              </View>
            )}
          </>
        }
        substitute={hasLists || isLoading ? null : <LoadFailure onRetry={load} testID="boost-load-failure" />}
        tourZone={findZone('courses')}
        onTourZone={onLastZone}
        onRefresh={load}
      />
      <FeedbackRequest about="boost" show={feedback.isAsking} onClose={feedback.end} />
    </View>
  );
}

/**
 * One shared array, so the list does not see new data at each render while there is nothing to
 * show. It is set before the first render, though it stands below the component.
 */
const NONE: never[] = [];

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: defaultColors.foundations.background },
  // The row scrolls from edge to edge.
  wide: { marginHorizontal: -Spacing.PADDING },
  results: { marginBottom: Spacing.VERTICAL_PADDING },
  heading: { marginBottom: Spacing.SMALLER_PADDING },
});
