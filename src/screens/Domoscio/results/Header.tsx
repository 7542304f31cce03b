import { StyleSheet, View } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { t } from '@/i18n/i18n';
import { device } from '@/platform/device';
import { defaultColors } from '@/theme/colors';
import { Spacing } from '@/theme/Spacing';
import { domToolkit } from '../toolkit/styles/domToolkit';
import type { NextReviews } from './useResults';

interface HeaderProps {
  nbRightAnswers: number;
  nbQuestions: number;
  nbSkippedQuestions: number;
  /** Absent where nothing could be loaded. */
  reviews?: NextReviews;
  displayChallengeResult: boolean;
  challenges?: { all: number; accepted: number };
}

const { text, surface } = defaultColors.domoscio;

const getTitle = ({ displayChallengeResult, nbSkippedQuestions }: HeaderProps): string => {
  if (displayChallengeResult) return t('domoscio.learning_session_result.objective.congratulations');
  return t(
    nbSkippedQuestions > 0
      ? 'domoscio.learning_session_result.objective.not_reached'
      : 'domoscio.learning_session_result.objective.reached',
  );
};

const getReviewsText = ({ pending, next, daysUntilNextReview }: NextReviews): string => {
  if (pending.length > 0)
    return `${t('domoscio.learning_session_result.reviews', { count: pending.length })} ${t('domoscio.learning_session_result.to_do_today')}`;
  if (next.length === 0) return t('domoscio.learning_session_result.no_upcoming_reviews');
  return `${t('domoscio.learning_session_result.reviews', { count: next.length })} ${t('domoscio.learning_session_result.in_nb_of_days', { count: daysUntilNextReview ?? 0 })}`;
};

/** How the session went. */
export function Header(props: HeaderProps) {
  const { nbRightAnswers, nbQuestions, reviews, displayChallengeResult, challenges } = props;
  const [right, all] = displayChallengeResult ? [1, 1] : [nbRightAnswers, nbQuestions];
  const reviewsCount = reviews ? reviews.pending.length || reviews.next.length : 0;
  return (
    <View style={styles.band}>
      <TRStyledText isDomoscio type="mBold" align="center" role="heading">
        {getTitle(props)}
      </TRStyledText>
      <View style={styles.blocks}>
        {(displayChallengeResult || nbQuestions > 0) && (
          <View style={styles.block} testID="domoscio-results-score">
            <TRStyledText isDomoscio type="bigInfo" align="center">
              <TRStyledText isDomoscio type="bigInfoBold">
                {right}
              </TRStyledText>
              {`/${all}`}
            </TRStyledText>
            <TRStyledText isDomoscio type="s" align="center">
              {displayChallengeResult
                ? t('domoscio.learning_session_result.achieved_challenge')
                : t('domoscio.learning_session_result.right_answers', { count: nbQuestions || 1 })}
            </TRStyledText>
          </View>
        )}
        {challenges && challenges.all > 0 && (
          <View style={styles.block} testID="domoscio-results-challenges">
            <View>
              <TRStyledText isDomoscio type="bigInfo" align="center" style={domToolkit.domText50}>
                <TRStyledText isDomoscio type="bigInfoBold" style={domToolkit.domText50}>
                  {challenges.accepted}
                </TRStyledText>
                {`/${challenges.all}`}
              </TRStyledText>
              <View style={styles.runner}>
                <TRIcon name="fa-solid fa-person-running" size={10} color={text.darkBlue} />
              </View>
            </View>
            <TRStyledText isDomoscio type="s" align="center">
              {t('domoscio.learning_session_result.accepted_challenges', { count: challenges.accepted })}
            </TRStyledText>
          </View>
        )}
        {reviews && (
          <View style={styles.block} testID="domoscio-results-reviews">
            <View style={[domToolkit.domButtonCircleSmall, domToolkit.domFlexPerfect, domToolkit.domBgGreyLt100]}>
              <TRStyledText
                isDomoscio
                type="bigInfo"
                align="center"
                color={text.disabledGrey}
                style={reviewsCount < 100 ? domToolkit.domText33 : domToolkit.domText24}
              >
                {reviewsCount}
              </TRStyledText>
              <TRIcon name="fa-solid fa-clock" size={16} color="#A7A7A7" style={styles.clock} />
            </View>
            <TRStyledText isDomoscio type="s" align="center">
              {getReviewsText(reviews)}
            </TRStyledText>
          </View>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  band: { gap: Spacing.NORMAL_PADDING, padding: Spacing.NORMAL_PADDING, backgroundColor: surface.blue },
  blocks: { flexDirection: 'row', justifyContent: device.isTablet() ? 'space-around' : 'space-between' },
  block: { flex: 1, alignItems: 'center', justifyContent: 'flex-end' },
  runner: {
    position: 'absolute',
    top: 0,
    end: -12,
    alignItems: 'center',
    justifyContent: 'center',
    width: 18,
    height: 18,
    borderRadius: 9,
    backgroundColor: surface.white,
  },
  clock: { position: 'absolute', top: 0, end: -2 },
});
