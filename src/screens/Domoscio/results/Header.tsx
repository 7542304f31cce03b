import type { ReactNode } from 'react';
import { StyleSheet, type TextStyle, View } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { usePageTitle } from '@/components/hooks/usePageTitle';
import { t } from '@/i18n/i18n';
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

interface BlockProps {
  caption: string;
  testID: string;
  children: ReactNode;
}

/** Its figure is as high as that of the others, so that all captions begin on one line. */
const Block = ({ caption, testID, children }: BlockProps) => (
  <View style={styles.block} testID={testID}>
    <View style={styles.figure}>{children}</View>
    <TRStyledText isDomoscio type="s" align="center">
      {caption}
    </TRStyledText>
  </View>
);

/** So many signs fit in a third of a small phone. */
const WIDEST = 3;

/** "4/5". */
function Share({ count, all, style }: { count: number; all: number; style?: TextStyle }) {
  const look = `${count}/${all}`.length > WIDEST ? domToolkit.domText33 : style;
  return (
    <TRStyledText isDomoscio type="bigInfo" align="center" style={look}>
      <TRStyledText isDomoscio type="bigInfoBold" style={look}>
        {count}
      </TRStyledText>
      {`/${all}`}
    </TRStyledText>
  );
}

/** How the session went. */
export function Header(props: HeaderProps) {
  const { nbRightAnswers, nbQuestions, reviews, displayChallengeResult, challenges } = props;
  const reviewsCount = reviews ? reviews.pending.length || reviews.next.length : 0;
  const title = getTitle(props);
  usePageTitle(title);
  return (
    <View style={styles.band}>
      <TRStyledText isDomoscio type="mBold" align="center" role="heading">
        {title}
      </TRStyledText>
      <View style={styles.blocks}>
        {(displayChallengeResult || nbQuestions > 0) && (
          <Block
            caption={
              displayChallengeResult
                ? t('domoscio.learning_session_result.achieved_challenge')
                : t('domoscio.learning_session_result.right_answers', { count: nbQuestions || 1 })
            }
            testID="domoscio-results-score"
          >
            {displayChallengeResult ? <Share count={1} all={1} /> : <Share count={nbRightAnswers} all={nbQuestions} />}
          </Block>
        )}
        {challenges && challenges.all > 0 && (
          <Block
            caption={t('domoscio.learning_session_result.accepted_challenges', { count: challenges.accepted })}
            testID="domoscio-results-challenges"
          >
            <Share count={challenges.accepted} all={challenges.all} style={domToolkit.domText50} />
            <View style={styles.runner}>
              <TRIcon name="fa-solid fa-person-running" size={14} color={text.darkBlue} />
            </View>
          </Block>
        )}
        {reviews && (
          <Block caption={getReviewsText(reviews)} testID="domoscio-results-reviews">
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
            </View>
            <TRIcon name="fa-solid fa-clock" size={16} color="#A7A7A7" style={styles.clock} />
          </Block>
        )}
      </View>
    </View>
  );
}

const RUNNER_SIZE = 24;
const { width, margin } = domToolkit.domButtonCircleSmall;

const styles = StyleSheet.create({
  band: { gap: Spacing.NORMAL_PADDING, padding: Spacing.NORMAL_PADDING, backgroundColor: surface.blue },
  blocks: { flexDirection: 'row', gap: Spacing.SMALLER_PADDING },
  block: { flex: 1, alignItems: 'center' },
  figure: { alignItems: 'center', justifyContent: 'center', height: width + 2 * margin },
  runner: {
    position: 'absolute',
    top: 0,
    // Beside the last figure.
    end: 6 - RUNNER_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    width: RUNNER_SIZE,
    height: RUNNER_SIZE,
    borderRadius: RUNNER_SIZE / 2,
    backgroundColor: surface.white,
  },
  clock: { position: 'absolute', top: margin, end: margin - 2 },
});
