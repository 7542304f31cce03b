import { StackActions, useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRScrollView } from '@/components/lists/TRScrollView/TRScrollView';
import { TRStatusBarSpacer } from '@/components/pages/TRStatusBarSpacer/TRStatusBarSpacer';
import { t } from '@/i18n/i18n';
import { device } from '@/platform/device';
import { defaultColors } from '@/theme/colors';
import { Spacing } from '@/theme/Spacing';
import { doNothing } from '@/utils/doNothing';
import type { RouteParams } from '@/utils/navigation/routeParams';
import { useBackButton } from '../../Step/useLeaving';
import { CardObjective } from '../progress/CardObjective';
import { formatProgress } from '../progress/objectives';
import { domHooks } from '../toolkit';
import { ChallengeDetails } from './ChallengeDetails';
import { Footer, type FooterDisplay } from './Footer';
import { Header } from './Header';
import { LearningSessionCorrectionScreen } from './LearningSessionCorrectionScreen';
import { useResults } from './useResults';

const CHALLENGE_SCORE = 50;
const FOOTERS = new Map<number, FooterDisplay>([
  [CHALLENGE_SCORE, 'challenge'],
  [100, 'correct'],
  [0, 'incorrect'],
]);

interface LearningSessionResultScreenProps {
  route: { params?: RouteParams['DomoscioLearningSessionResult'] };
}

/** The route "DomoscioLearningSessionResult": how the session went, and each of its questions once more. */
export function LearningSessionResultScreen({ route }: LearningSessionResultScreenProps) {
  const { contentsResults, challenges, challenge_realized: isChallengeResult = false } = route.params ?? {};
  const navigation = useNavigation();
  const { summary, reviews, objectives, skillsCount, isLoading } = useResults(contentsResults);
  const [isCorrectionShown, showCorrection] = useState(false);
  const [areDetailsShown, showDetails] = useState(false);
  const [footerDisplay, setFooterDisplay] = useState<FooterDisplay>('');
  // The session is over: nobody goes back into it.
  useBackButton(doNothing);

  const switchCorrectionDisplay = () => {
    if (isChallengeResult || areDetailsShown) return showDetails(!areDetailsShown);
    showCorrection(!isCorrectionShown);
    return setFooterDisplay('main');
  };
  const updateFooterDisplay = (kind: 'correctionDetails' | 'correction', score?: number) =>
    setFooterDisplay((former) => (kind === 'correctionDetails' ? (FOOTERS.get(score ?? -1) ?? former) : ''));

  const questionsBesides = (all: number, accepted = 0) => Math.max(0, all - accepted);
  const body = () => {
    if (isCorrectionShown)
      return (
        <LearningSessionCorrectionScreen contentsResults={summary.data} updateFooterDisplay={updateFooterDisplay} />
      );
    if (areDetailsShown) return <ChallengeDetails contentsResults={contentsResults ?? []} />;
    return (
      <TRScrollView showsVerticalScrollIndicator={false} testID="domoscio-results">
        <Header
          nbRightAnswers={questionsBesides(domHooks.getNbRightAnswers(summary.data), challenges?.accepted)}
          nbQuestions={questionsBesides(domHooks.getNbQuestions(summary.data), challenges?.all)}
          nbSkippedQuestions={summary.nbSkippedQuestions}
          reviews={reviews}
          displayChallengeResult={isChallengeResult}
          challenges={challenges}
        />
        {objectives.length > 0 && (
          <View style={styles.objectives}>
            <TRStyledText isDomoscio type="s" color={defaultColors.domoscio.text.captionsGrey}>
              {`${t('domoscio.global.objectives', { count: objectives.length })}, ${t('domoscio.global.skills', { count: skillsCount })}`}
            </TRStyledText>
            {objectives.map((objective) => (
              <CardObjective
                key={objective.id}
                name={objective.name}
                isActive={objective.active}
                createdDate={objective.createdDate}
                skills={objective.knowledge_nodes}
                currentProgress={Math.floor(formatProgress(objective.average_memory_level))}
                fromResults
                isExpanded
              />
            ))}
          </View>
        )}
      </TRScrollView>
    );
  };

  return (
    <View style={styles.page}>
      <TRStatusBarSpacer />
      {isLoading ? <TRLoader cover /> : <View style={styles.body}>{body()}</View>}
      {!isLoading && (
        <Footer
          onMySpace={() => navigation.dispatch(StackActions.popTo('DomoscioLandingPage', { reload: true }))}
          switchCorrectionDisplay={switchCorrectionDisplay}
          displayCorrection={isCorrectionShown}
          footerDisplay={footerDisplay}
          displayChallengeDetails={areDetailsShown}
          displayChallengeResult={isChallengeResult}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: defaultColors.domoscio.surface.white },
  body: { flex: 1 },
  objectives: {
    gap: 8,
    padding: device.isTablet() ? Spacing.BIGGER_PADDING : Spacing.NORMAL_PADDING,
    paddingBottom: 60,
  },
});
