/*
 * Draws a learning path that is already loaded: a fixed header, then a scrolling area with the
 * learner's result card and a card for each course. Pulling down dispatches a refresh, and its
 * progress comes back through a flag in the store, not through local state. Tapping a course opens
 * it and hands over what is already known about it, so that its page can start before its own data
 * arrives.
 */
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useDispatch } from 'react-redux';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { CardTrainingTypes } from '@/components/courses/TRCardTraining/layouts';
import { TRCardTraining } from '@/components/courses/TRCardTraining/TRCardTraining';
import { TRTrainingHeader } from '@/components/courses/TRTrainingHeader/TRTrainingHeader';
import { TRRefreshControl } from '@/components/lists/TRRefreshControl/TRRefreshControl';
import { TRScrollView } from '@/components/lists/TRScrollView/TRScrollView';
import { TRStatusBarSpacer } from '@/components/pages/TRStatusBarSpacer/TRStatusBarSpacer';
import { t } from '@/i18n/i18n';
import { toCapitals } from '@/i18n/letterCase';
import type { TrainingPathCardView } from '@/modules/dashboard/types';
import { useLocalFlag } from '@/modules/flags/selectors';
import { refreshPath } from '@/modules/paths/actions';
import { getPathFlag } from '@/modules/paths/constants';
import { device } from '@/platform/device';
import { useIsLandscape } from '@/platform/orientation/useScreenOrientation';
import { defaultColors } from '@/theme/colors';
import { Spacing } from '@/theme/Spacing';
import { NavigationService } from '@/utils/navigation/NavigationService';

const isTablet = device.isTablet();

/**
 * Chosen once when the module loads, since a device does not change between phone and tablet while
 * the app runs.
 */
const CARD_TYPES = isTablet
  ? {
      path: CardTrainingTypes.CARD_TRAINING_MY_LEARNING_PATHS_TABLET,
      course: CardTrainingTypes.CARD_TRAINING_MY_TRAININGS_TABLET,
    }
  : {
      path: CardTrainingTypes.CARD_TRAINING_MY_LEARNING_PATHS,
      course: CardTrainingTypes.CARD_TRAINING_MY_TRAININGS,
    };

const Title = ({ text, testID }: { text: string; testID?: string }) => (
  <TRStyledText type="title2" role="heading" numberOfLines={1} testID={testID}>
    {toCapitals(text)}
  </TRStyledText>
);

/** What a path is, how far the learner has got in it, and its courses. */
export function PathPage({ path }: { path: TrainingPathCardView }) {
  const dispatch = useDispatch();
  // The flag belongs to this path's id, so refreshing another path does not start the spinner
  // here.
  const isRefreshing = useLocalFlag(getPathFlag(path.id, 'REFRESHING'));
  const isLandscape = useIsLandscape();
  const { left, right } = useSafeAreaInsets();
  // Held sideways, a phone can have a notch at the left or right edge, and the margins keep the
  // cards clear of it. In portrait the value is false, which a style array skips.
  const margins = isLandscape && { marginStart: left, marginEnd: right };

  // Spreading false adds nothing, so on phones the image has no imageSize key at all.
  const header = {
    title: path.title,
    subtitle: path.type,
    image: { uri: path.image, ...(isTablet && { imageSize: 64 }) },
    // There is no next step to go on with: each course has its own.
    isFinished: true,
  };
  // The header stands outside the scroll view and stays in place while the cards move. The path's
  // own card gets no onPress, as its page is already open. A course is opened with its progress,
  // because usePosition picks the first tab from a given trainingProgress before it looks at the
  // store. A progress of 0 counts as given there, since ?? skips just null and undefined.
  return (
    <>
      <TRStatusBarSpacer color={defaultColors.foundations.white} />
      <TRTrainingHeader trainingData={header} testID="learning-path-detail-screen-main-container-header" />
      <TRScrollView
        contentContainerStyle={[styles.content, margins]}
        refreshControl={<TRRefreshControl refreshing={isRefreshing} onRefresh={() => dispatch(refreshPath(path.id))} />}
        testID="training-path-detail-list-scroll-view"
      >
        <View style={styles.block} testID="learning-path-detail-screen-my-results">
          <Title text={t('my_results')} />
          <TRCardTraining training={path} cardType={CARD_TYPES.path} flexWidth testID="learning-paths-list-item" />
        </View>
        <View style={styles.block}>
          <Title
            text={t('totalNbTrainings', { count: path.trainings.length })}
            testID="learning-path-detail-screen-courses"
          />
          {path.trainings.map((training) => (
            <TRCardTraining
              key={training.id}
              training={training}
              cardType={CARD_TYPES.course}
              flexWidth
              onPress={() =>
                NavigationService.navigate('Training', {
                  title: training.title,
                  trainingId: training.id,
                  trainingProgress: training.progress,
                })
              }
              testID="path_training_card_related_training"
            />
          ))}
        </View>
      </TRScrollView>
    </>
  );
}

/**
 * The content gap separates the results from the courses, while the block gap separates a heading
 * from its cards and one card from the next.
 */
const styles = StyleSheet.create({
  content: { padding: Spacing.PADDING, gap: Spacing.VERTICAL_PADDING },
  block: { gap: isTablet ? Spacing.NORMAL_PADDING : Spacing.SMALLER_PADDING },
});
