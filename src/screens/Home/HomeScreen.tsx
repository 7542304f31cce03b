import { useEffect } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRStatusBarSpacer } from '@/components/pages/TRStatusBarSpacer/TRStatusBarSpacer';
import { buildValues } from '@/config/buildValues';
import { t } from '@/i18n/i18n';
import { loadSections } from '@/modules/dashboard/actions';
import { userSelector } from '@/modules/profile/selectors';
import { RouteRows } from '@/screens/PlainPage/RouteRows';
import { EVENTS, EventBus } from '@/services/EventBus';
import { Metrics } from '@/theme/Metrics';
import type { ScreenProps } from '@/utils/navigation/lazyScreen';
import { NavigationService } from '@/utils/navigation/NavigationService';
import type { RouteName, RouteParams } from '@/utils/navigation/routeParams';

/** Where somebody comes by the rows below, some routes have something to show. */
const getParams = (name: string): object | undefined => {
  const { platformUrl } = buildValues;
  const params: Record<string, object | undefined> = {
    WebView: { uri: `${platformUrl}/demo/page`, title: 'Demo', useCookies: true },
    FullScreenVideo: { url: `${platformUrl}/demo/film.mp4` },
    Training: { trainingId: 105 },
    TrainingPathDetail: { id: 12 },
    MyTrainingsReminder: { trainingIds: [101, 103] },
    Step: { trainingId: 109, stepId: 1091, title: 'Chair', stepType: 'text' },
    Modules: {
      modules: [
        { trainingId: 101, trainingTitle: 'First aid', moduleId: 1011, moduleTitle: 'Basics' },
        { trainingId: 108, trainingTitle: 'Ladders', moduleId: 1081, moduleTitle: 'Up and down' },
      ],
    },
    Questions: { trainingId: 151, stepId: 1511, stepType: 'quiz', title: 'Basics', state: 'user' },
    VideoAttachment: { url: `${platformUrl}/demo/film.mp4` },
    AudioAttachment: { url: `${platformUrl}/demo/talk.mp3` },
    DocumentAttachment: { boxId: 7001 },
    EvaluationSummary: { evaluationId: 21 },
    EvaluationQuestions: { evaluationId: 21, title: 'How was it?', state: 'in_progress' },
    TrainingEnd: { trainingId: 107, title: 'Hygiene' },
    StepsList: { trainingId: 160, trainingTitle: 'Underground' },
    CatalogTraining: { trainingId: 2 },
    CatalogDescription: { trainingId: 2 },
    CatalogShareTrainingByEmail: { trainingId: 2 },
    CatalogShareTrainingOnCommunity: { trainingId: 2 },
    Reviews: { trainingId: 2 },
    AddReview: { trainingId: 2 },
    CatalogShareTrainingOnCommunitySelectBoard: { trainingId: 2, message: 'Worth a look' },
    Image: { source: { uri: `${platformUrl}/pictures/acme/dashboard.png` } },
  } satisfies { [Name in RouteName]?: RouteParams[Name] };
  return params[name];
};

/** Those that are reached by the app itself come first, and have no row. */
function getRouteNames(): string[] {
  const names = NavigationService.navigationRef.getRootState()?.routeNames ?? [];
  return names.slice(names.indexOf('Training'));
}

export function HomeScreen({ navigation }: ScreenProps) {
  const dispatch = useDispatch();
  const { displayName = '' } = useSelector(userSelector);

  useEffect(() => void dispatch(loadSections()), [dispatch]);

  useEffect(() => {
    // The tabs around this screen have to be drawn first.
    const timer = setTimeout(() => EventBus.emit(EVENTS.START_TOUR_GUIDE_MAIN), Metrics.NAVIGATION_TRANSITION_DURATION);
    return () => clearTimeout(timer);
  }, []);

  return (
    <ScrollView testID="home-screen">
      <TRStatusBarSpacer />
      <TRStyledText type="xlBold" role="heading" style={styles.greeting}>
        {t('sprint_greetings', { username: displayName })}
      </TRStyledText>
      <RouteRows names={getRouteNames()} onPress={(name) => navigation.navigate(name, getParams(name))} />
    </ScrollView>
  );
}

const styles = StyleSheet.create({ greeting: { padding: Metrics.PAGE_PADDING } });
