import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { cardButtonStyles } from '@/components/cards/TRCard/cardButtonStyles';
import { useNetworkReturn } from '@/components/hooks/useNetworkReturn';
import { useOpening } from '@/components/hooks/useOpening';
import { TRImage } from '@/components/media/TRImage/TRImage';
import { TRStatusBarSpacer } from '@/components/pages/TRStatusBarSpacer/TRStatusBarSpacer';
import { t } from '@/i18n/i18n';
import { toCapitals } from '@/i18n/letterCase';
import { BoostFinishIllustration } from '@/illustrations/BoostFinishIllustration';
import { fetchBoostCreation } from '@/modules/boost/actions';
import { bestScoresSelector, runSelector, totalBoostQuestionsSelector } from '@/modules/boost/selectors';
import { device } from '@/platform/device';
import type { RootState } from '@/store/current';
import { defaultColors } from '@/theme/colors';
import type { IconName } from '@/theme/icons/names';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';
import { NavigationService } from '@/utils/navigation/NavigationService';
import type { RouteParams } from '@/utils/navigation/routeParams';
import { TRBoostConfigurationHeader } from '../configuration/TRBoostConfigurationHeader';
import { TRCountdown } from './TRCountdown';
import { usePreparedRun } from './usePreparedRun';

interface IntroductionRoute {
  key: string;
  params: RouteParams['BoostIntroduction'];
}

/** In seconds. */
const COUNTDOWN = 3;

const isTablet = device.isTablet();

/** Begins a run, and tells whether it has its questions. */
function useCreation({ key, params: { id, time } }: IntroductionRoute): boolean {
  const dispatch = useDispatch();
  const run = useSelector(runSelector);
  const [former] = useState(run);
  const hasQuestions = useSelector(totalBoostQuestionsSelector) > 0;
  const hasBegun = run !== former;

  const create = () => dispatch(fetchBoostCreation(id, time, key));
  useOpening(create);
  useNetworkReturn(() => {
    if (!hasBegun) create();
  });
  return hasBegun && hasQuestions;
}

/** Counts down to the first question, and meanwhile gets everything that the run needs. */
export function BoostIntroductionScreen({ route }: { route: IntroductionRoute }) {
  const { id, title = '', image, time, bestScore } = route.params;
  const isReady = useCreation(route);
  usePreparedRun();
  const newestScore = useSelector((state: RootState) => bestScoresSelector(state)[id]);
  if (!isReady) {
    return (
      <View style={styles.waiting} testID="boost_introduction_loader">
        <TRStatusBarSpacer />
        <TRBoostConfigurationHeader image={image} title={title} />
        <TRLoader />
      </View>
    );
  }

  // The page before may have opened before the last run.
  const scores = [bestScore, newestScore].filter((score) => typeof score === 'number');
  const begin = () => NavigationService.replaceRoute(route.key, 'BoostQuestion', { id, title });
  return (
    <ScrollView bounces={false} contentContainerStyle={styles.page} testID="boost_introduction_container">
      <View style={styles.centred}>
        <BoostFinishIllustration width={90} height={90} />
        <View style={styles.line} accessible role="heading" aria-label={t('boost_starts_in')}>
          <TRStyledText type="lBold" style={styles.large}>{`${t('boost_starts_in')} `}</TRStyledText>
          <TRCountdown timeToCountdown={COUNTDOWN} textType="lBold" textStyles={styles.large} onTimeoutFinish={begin} />
          <TRStyledText type="lBold" style={styles.large}>
            ...
          </TRStyledText>
        </View>
        <TRStyledText align="center">{t('we_are_preparing_your_question_mix')}</TRStyledText>
      </View>
      <View style={[cardButtonStyles.card, styles.card, styles.centred]}>
        <TRImage
          source={{ uri: image ?? '' }}
          width={isTablet ? 56 : 48}
          height={isTablet ? 56 : 48}
          borderRadius={Spacing.BORDER_RADIUS}
          placeholderIconName="fa-solid fa-graduation-cap"
          shouldDisplayPlaceholderOnError
        />
        <TRStyledText type={isTablet ? 'lBold' : 'mBold'} align="center">
          {title}
        </TRStyledText>
      </View>
      <View style={styles.figures}>
        <Figure
          label={t('best_score_simple')}
          icon="fa-solid fa-crown"
          value={scores.length > 0 ? `${Math.max(...scores)}%` : '-'}
        />
        <Figure label={t('quizz_time')} value={t('time.n_min', { minutes: time })} />
      </View>
    </ScrollView>
  );
}

const Figure = ({ label, value, icon }: { label: string; value: string; icon?: IconName }) => (
  <View style={[cardButtonStyles.card, styles.card, styles.figure]}>
    <TRStyledText type="sBold" align="center" color={defaultColors.grey.medium}>
      {toCapitals(label)}
    </TRStyledText>
    <View style={styles.line}>
      {icon && <TRIcon name={icon} size={16} style={styles.icon} />}
      <TRStyledText type={isTablet ? 'lSemiBold' : 'mSemiBold'}>{value}</TRStyledText>
    </View>
  </View>
);

const FONT_SIZE = isTablet ? 28 : 22;

const styles = StyleSheet.create({
  waiting: { flex: 1, backgroundColor: defaultColors.foundations.background },
  page: {
    flexGrow: 1,
    justifyContent: 'center',
    gap: Spacing.SMALLER_PADDING,
    padding: Spacing.PADDING,
    backgroundColor: defaultColors.foundations.background,
  },
  centred: { alignItems: 'center', gap: Spacing.NORMAL_PADDING },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  large: { fontSize: FONT_SIZE, lineHeight: 1.3 * FONT_SIZE },
  card: { padding: Spacing.NORMAL_PADDING, marginTop: Spacing.BIGGER_PADDING },
  figures: { flexDirection: 'row', gap: Spacing.SMALLER_PADDING },
  figure: { flex: 1, gap: Spacing.SMALLER_PADDING, marginTop: 0 },
  icon: { marginEnd: Metrics.GRIDx1 },
});
