import { ScrollView } from 'react-native';
import { TRBackButton } from '@/components/buttons/TRBackButton/TRBackButton';
import { TRHeader } from '@/components/pages/TRHeader/TRHeader';
import { buildValues } from '@/config/buildValues';
import { t } from '@/i18n/i18n';
import type { ScreenProps } from '@/utils/navigation/lazyScreen';
import { NavigationService } from '@/utils/navigation/NavigationService';
import type { RouteName, RouteParams } from '@/utils/navigation/routeParams';
import { RouteRows } from './RouteRows';

/** Where somebody comes by the rows below, some routes have something to show. */
const getParams = (name: string): object | undefined => {
  const { platformUrl } = buildValues;
  const params: Record<string, object | undefined> = {
    News: { url: `${platformUrl}/demo/page` },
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
    Sessions: { trainingId: 102, moduleId: 1022 },
    SessionDetail: { sessionId: 17011 },
    SignAttendanceSheetVerify: {},
    ResourcesFile: { id: 3, type: 'text', title: 'House rules' },
    StepsList: { trainingId: 160, trainingTitle: 'Underground' },
    Thread: { talkId: 32, boardId: 202, entityId: 1, messageId: 32001 },
    MembersList: { talkId: 32, entityId: 1, title: 'Members' },
    CatalogTraining: { trainingId: 2 },
    CatalogDescription: { trainingId: 2 },
    CatalogShareTrainingByEmail: { trainingId: 2 },
    CatalogShareTrainingOnCommunity: { trainingId: 2 },
    Message: { messageId: 1208, title: 'Our stand' },
    EditMessage: { messageId: 32001, talkId: 32 },
    FullScreenImage: { attachments: [{ id: 1, type: 'image', url: `${platformUrl}/pictures/acme/dashboard.png` }] },
    Reviews: { trainingId: 2 },
    AddReview: { trainingId: 2 },
    Assessments: { trainingId: 107, skillId: 301, title: 'Washing hands' },
    Skills: { trainingId: 107 },
    CatalogShareTrainingOnCommunitySelectBoard: { trainingId: 2, message: 'Worth a look' },
    BoostLearningPathChoseTraining: { id: 7, title: 'Management', trainingsId: [145, 146] },
    BoostConfiguration: { id: 107, title: 'Hygiene', questions: 3 },
    BoostIntroduction: { id: 107, title: 'Hygiene', time: 5 },
    BoostFinish: { trainingId: 107 },
    BoostResults: { trainingId: 107 },
    Image: { source: { uri: `${platformUrl}/pictures/acme/dashboard.png` } },
  } satisfies { [Name in RouteName]?: RouteParams[Name] };
  return params[name];
};

/** This page, the one that nobody may leave without a signature, and the one that asks before it is left. */
const WITHOUT_ROW = ['Notifications', 'SignAttendanceSheet', 'BoostQuestion'];

/** Those that are reached by the app itself come first, and have no row. */
function getRouteNames(): string[] {
  const names = NavigationService.navigationRef.getRootState()?.routeNames ?? [];
  return names.slice(names.indexOf('Training')).filter((name) => !WITHOUT_ROW.includes(name));
}

/** Stands in for the notifications, which the app does not have yet. */
export function PlainNotifications({ navigation }: ScreenProps) {
  return (
    <>
      <TRHeader title={t('notifications')} headerLeft={<TRBackButton />} />
      <ScrollView testID="plain-page-Notifications">
        <RouteRows names={getRouteNames()} onPress={(name) => navigation.navigate(name, getParams(name))} />
      </ScrollView>
    </>
  );
}
