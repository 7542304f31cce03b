import { LinearGradient } from 'expo-linear-gradient';
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRButton } from '@/components/buttons/TRButton/TRButton';
import { CardTrainingTypes } from '@/components/courses/TRCardTraining/layouts';
import { TRCardTraining } from '@/components/courses/TRCardTraining/TRCardTraining';
import { usePageTitle } from '@/components/hooks/usePageTitle';
import { useStatusBarHeight } from '@/components/pages/TRStatusBarSpacer/useStatusBarHeight';
import { t } from '@/i18n/i18n';
import { BoostResultsBackgroundIllustration } from '@/illustrations/BoostResultsBackgroundIllustration';
import { clearLastBoostInformation } from '@/modules/boost/actions';
import { boostResultsSelector, boostScoresSelector, boostTrainingInfoByIdGenerator } from '@/modules/boost/selectors';
import { useCustomizationColors } from '@/modules/customization/selectors';
import { device } from '@/platform/device';
import { defaultColors } from '@/theme/colors';
import { Spacing } from '@/theme/Spacing';
import { NavigationService } from '@/utils/navigation/NavigationService';
import type { RouteParams } from '@/utils/navigation/routeParams';
import { TRAnimatedProgress } from '../cards/TRAnimatedProgress';
import { RunFooter } from '../RunFooter';
import { SectionHeading } from '../SectionHeading';
import { TRBoostResultsCardInfo } from './TRBoostResultsCardInfo';
import { TRLineChart } from './TRLineChart';

const { boost, foundations } = defaultColors;
const isTablet = device.isTablet();

/** To the left and to the right, partly past the edges. */
const PICTURES = isTablet
  ? [
      { size: 174, place: { top: 60, start: -20 } },
      { size: 310, place: { top: 110, end: -30 } },
    ]
  : [
      { size: 150, place: { top: 20, start: -60 } },
      { size: 310, place: { top: 10, end: -105 } },
    ];

/** The tab may never have been open: its own first page then lies beneath. */
const openBoostHome = () =>
  NavigationService.navigate('Main', {
    screen: 'MyLearningNavigator',
    params: { screen: 'BoostNavigator', initial: false, params: { screen: 'Boost' } },
  });

/** How a run went, beside all others of the course. */
export function BoostResultsScreen({ route }: { route: { params: RouteParams['BoostResults'] } }) {
  const { trainingId } = route.params;
  const dispatch = useDispatch();
  const { primary } = useCustomizationColors();
  // The run is gone from the store before the page has left.
  const [results] = useState(useSelector(boostResultsSelector));
  const [scores] = useState(useSelector(boostScoresSelector));
  const [courseSelector] = useState(() => boostTrainingInfoByIdGenerator(trainingId));
  const course = useSelector(courseSelector);
  const [headingWidth, setHeadingWidth] = useState(300);

  const leave = (open: () => void) => {
    dispatch(clearLastBoostInformation());
    open();
  };
  const highestScore = results.highestScore ?? 0;
  return (
    <View style={styles.page} testID="boost_results_container">
      <ScrollView bounces={false} contentContainerStyle={styles.content}>
        <ScoreHeader
          currentScore={results.currentScore ?? 0}
          lastTryScore={results.scoreSinceLastTry ?? 0}
          highestRecord={highestScore}
          showSinceLastTry={results.showSinceLastTry ?? false}
        />
        <View style={styles.progress}>
          {/* The crown of a perfect score stands above the chart. */}
          <View style={{ width: headingWidth, marginBottom: highestScore === 100 ? 48 : Spacing.PADDING }}>
            <SectionHeading text={t('my_progress')} hasBolt />
          </View>
          <TRLineChart data={scores} onChartWidth={setHeadingWidth} />
        </View>
        {course && (
          <View style={styles.course}>
            <SectionHeading text={t('review_the_course')} />
            <TRCardTraining
              training={course}
              cardType={CardTrainingTypes.CARD_TRAINING_BOOST_SCREEN}
              flexWidth
              onPress={() =>
                leave(() => NavigationService.resetToMainAndNavigate('Training', { trainingId, title: course.title }))
              }
              testID="boost_results_training"
            />
          </View>
        )}
      </ScrollView>
      <RunFooter>
        <TRButton text={t('exit')} color={primary} onPress={() => leave(openBoostHome)} testID="boost_exit_button" />
      </RunFooter>
    </View>
  );
}

type Scores = Parameters<typeof TRBoostResultsCardInfo>[0];

function ScoreHeader(scores: Scores) {
  const paddingTop = useStatusBarHeight() + Spacing.PADDING;
  const { currentScore } = scores;
  const isPerfect = currentScore === 100;
  const title = t(isPerfect ? 'wow_perfect_score' : 'keep_it_up_you_will_get_there');
  usePageTitle(title);
  return (
    <LinearGradient colors={boost.linearGradient} start={START} end={END} style={[styles.header, { paddingTop }]}>
      <TRAnimatedProgress
        percentage={currentScore}
        size={isTablet ? 160 : 128}
        width={6}
        backgroundColor={boost.progressBackground}
      />
      <TRStyledText
        type="lBold"
        role="heading"
        align="center"
        color={foundations.white}
        style={isTablet && styles.large}
      >
        {isPerfect ? title : `\u{1F4AA} ${title}`}
      </TRStyledText>
      <TRBoostResultsCardInfo {...scores} />
      <View aria-hidden style={styles.pictures}>
        {PICTURES.map(({ size, place }) => (
          <View key={size} style={[styles.picture, place]}>
            <BoostResultsBackgroundIllustration width={size} height={size} />
          </View>
        ))}
      </View>
    </LinearGradient>
  );
}

const START = { x: 1, y: 0 };
const END = { x: 0, y: 1 };

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: foundations.background },
  content: { flexGrow: 1 },
  header: { alignItems: 'center', gap: Spacing.NORMAL_PADDING, overflow: 'hidden', padding: Spacing.PADDING },
  large: { fontSize: 28, lineHeight: 36.4 },
  pictures: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  picture: { position: 'absolute' },
  progress: { alignItems: 'center', paddingVertical: Spacing.BIGGER_PADDING },
  course: { gap: Spacing.SMALLER_PADDING, padding: Spacing.PADDING, paddingTop: 0 },
});
