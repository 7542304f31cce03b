import { type NavigationProp, StackActions, useFocusEffect, useNavigation } from '@react-navigation/native';
import { useCallback, useEffect, useEffectEvent, useRef, useState } from 'react';
import { useStore } from 'react-redux';
import { useOpening } from '@/components/hooks/useOpening';
import { ignoreSecondPress } from '@/components/overlays/Layers/secondPress';
import { useSinglePress } from '@/components/overlays/Layers/useSinglePress';
import { t } from '@/i18n/i18n';
import { isConnectedSelector, useIsConnected } from '@/modules/connection/selectors';
import type { LearningSessionAnswer, PartnerId } from '@/modules/memorisation/answers';
import { Endpoints } from '@/modules/mobileApi/constants';
import { useApi } from '@/modules/mobileApi/useApi';
import { judge } from '@/modules/outbox/failures';
import { CrashReportService } from '@/services/crashReports/CrashReportService';
import { ToastsService } from '@/services/toasts/ToastsService';
import type { RootState } from '@/store/current';
import { getErrorMessage } from '@/utils/errors';
import { NavigationService } from '@/utils/navigation/NavigationService';
import type { RouteParams } from '@/utils/navigation/routeParams';
import { tellOfAnswer, useDomoscio, useDomoscioDispatch } from '../context/DomoscioProvider';
import { dropReview } from '../context/reducer';
import { canPlay } from '../players/players';
import type { ParseRecord } from '../toolkit/items';
import { gettingQtiInformation } from '../toolkit/qti';
import {
  initLearningSessionState,
  type LearningSessionState,
  prepareContent,
  storeCorrection,
} from '../toolkit/session';
import type { ContentResult, CorrectionRecord, ItemDisplay, SessionContent } from '../toolkit/types';
import { usePendingMemos } from '../usePendingMemos';
import { closeLearningSession, type Report, reportAnswer } from './calls';

interface State extends LearningSessionState {
  /** The places of the questions whose answers have arrived. */
  sent: number[];
  /** The partner does not want the answer to the question shown. */
  isRefused: boolean;
}

type Change = Partial<State> | ((former: State) => Partial<State>);

const OPEN_SESSION = { endpoint: Endpoints.DomoscioPostLearningSession, method: 'POST' };

const ANSWERING: ItemDisplay = { correction: false, history: false };
const SUBMITTED: ItemDisplay = { correction: true, history: true };
const EXPECTED: ItemDisplay = { correction: false, history: true };
const BROKEN: ItemDisplay = { error: true };

const ACCEPTED = 100;

function countChallenge({ challenges }: State, { content_type, score }: ContentResult): State['challenges'] {
  if (content_type !== 'ContentAction') return challenges;
  return { all: challenges.all + 1, accepted: challenges.accepted + Number(score === ACCEPTED) };
}

/** Asks today's questions one after the other, and tells the partner what was answered. */
export function useLearningSession(route: { params?: { contents?: SessionContent[] } }) {
  const navigation = useNavigation<NavigationProp<RouteParams, 'DomoscioLearningSession'>>();
  const showLandingPage = () => navigation.dispatch(StackActions.popTo('DomoscioLandingPage', { reload: true }));
  const { getState } = useStore<RootState>();
  const { reviews, answered } = useDomoscio();
  const dispatch = useDomoscioDispatch();
  // As the partner has planned them before the first answer.
  const [planned, setPlanned] = useState(reviews);
  const { fetchMemos } = usePendingMemos();
  const [state, setState] = useState<State>(() => ({
    ...initLearningSessionState({ route }),
    sent: [],
    isRefused: false,
  }));
  const merge = (change: Change) =>
    setState((former) => ({ ...former, ...(typeof change === 'function' ? change(former) : change) }));

  const { activeContentIndex: index, contents, contentsResults, isLoading, learningSessionId } = state;
  const content = contents[index];

  const { execute } = useApi<LearningSessionAnswer>(OPEN_SESSION);
  const [isOpening, setOpening] = useState(true);
  const open = async (): Promise<PartnerId | null> => {
    const id = (await execute())?.id ?? null;
    merge({ learningSessionId: id });
    return id;
  };
  // The first login to the API would start an effect once more, and open a second session.
  useOpening(() => {
    if (!content) return;
    void open().then(() => setOpening(false));
    // Whoever comes back from a notification has not seen the landing page, which fetches them.
    if (planned.length === 0) void fetchMemos().then((answer = []) => setPlanned(answer));
  });

  const show = useEffectEvent((shown: SessionContent, qti: ParseRecord) =>
    merge((former) => ({
      ...prepareContent(
        former.contents.map((item) => (item === shown ? { ...item, qti } : item)),
        former,
      ),
      isLoading: false,
      ...(!canPlay(qti) && { display: BROKEN }),
    })),
  );
  useEffect(() => {
    if (!isLoading) return;
    if (!content) {
      const extra = { user: 'token not found', parameters: 'parameters not found' };
      CrashReportService.captureActionBreadcrumb('Domoscio Memos not found', { extra });
      return;
    }
    let isShown = true;
    gettingQtiInformation(typeof content.qti === 'string' ? content.qti : '').then((qti) => {
      if (isShown) show(content, qti);
    });
    return () => {
      isShown = false;
    };
  }, [isLoading, content]);

  const leaveEmptySession = useEffectEvent(() => {
    if (contents.length === 0) showLandingPage();
  });
  // Below the results it has to stay.
  useFocusEffect(useCallback(() => leaveEmptySession(), []));

  const isConnected = useIsConnected();
  const [isBusy, setBusy] = useState(false);
  // A second press comes before the first one has been drawn.
  const isHeld = useRef(false);
  const waitForPartner = useSinglePress(isBusy);
  const run = async (work: () => Promise<void>) => {
    if (isHeld.current) return;
    isHeld.current = true;
    waitForPartner();
    setBusy(true);
    try {
      await work();
    } finally {
      isHeld.current = false;
      setBusy(false);
    }
  };

  const latestReport = useRef<Report | undefined>(undefined);
  const getSessionId = async (): Promise<PartnerId> => {
    const id = learningSessionId ?? (await open());
    if (id === null) throw new Error('The partner has opened no session');
    return id;
  };
  const send = (result: ContentResult) =>
    reportAnswer({
      result,
      review: planned.find(({ id }) => id === result.review_id),
      former: latestReport.current,
      getSessionId,
      onSend: (report) => {
        latestReport.current = report;
      },
    });
  const submit = async (result: ContentResult) => {
    try {
      const counted = answered.includes(result.review_id) ? result : await send(result);
      const answer = dropReview(result.review_id);
      dispatch(answer);
      tellOfAnswer(answer);
      // A link or a notification builds this page anew when it leads back.
      const { contents: left = [] } = route.params ?? {};
      navigation.setParams({ contents: left.filter(({ review_id }) => review_id !== result.review_id) });
      merge((former) => ({
        challenges: countChallenge(former, counted),
        // The learner may have gone on answering.
        contentsResults: former.contentsResults.map((item, place) => (place === index ? counted : item)),
        sent: [...former.sent, index],
        valid: true,
        send: true,
        display: SUBMITTED,
      }));
    } catch (error) {
      console.warn('An answer could not be reported:', getErrorMessage(error));
      merge({ isRefused: judge(error) === 'refused' });
      if (!navigation.isFocused()) return;
      // The network may have gone since the press.
      ToastsService.showError(t(isConnectedSelector(getState()) ? 'something_went_wrong' : 'no_connection'));
    }
  };

  /** Nobody has to wait there. The landing page asks what is due as soon as the network is back. */
  const leaveDeadLine = () => {
    const report = latestReport.current;
    // The answer can still arrive, and must not be given twice.
    if (report) dispatch(dropReview(report.result.review_id));
    showLandingPage();
  };
  const leave = () => {
    if (isHeld.current) return isConnected ? undefined : leaveDeadLine();
    if (!state.valid) return showLandingPage();
    return run(async () => {
      try {
        if (learningSessionId !== null) await closeLearningSession(learningSessionId);
        merge({ learningSessionId: null });
      } catch (error) {
        console.warn('The session could not be closed:', getErrorMessage(error));
      }
      // Another page may have taken its place meanwhile.
      if (!navigation.isFocused()) return;
      NavigationService.navigate('DomoscioLearningSessionResult', {
        // What has not arrived counts as skipped.
        contentsResults: contentsResults.map((result, place) =>
          state.sent.includes(place) ? result : { ...result, score: null },
        ),
        challenges: state.challenges,
      });
    });
  };

  const showNext = () => {
    if (isHeld.current) return undefined;
    latestReport.current = undefined;
    if (index >= contents.length - 1) return leave();
    ignoreSecondPress();
    return merge({
      activeContentIndex: index + 1,
      display: ANSWERING,
      canSubmit: false,
      send: false,
      isRefused: false,
      isLoading: true,
      isDisplayFeedback: true,
      feedbackHeight: 0,
    });
  };

  const switchDisplay = (wanted: 'correction' | 'history' | 'next') => {
    if (wanted === 'next') return showNext();
    if (!state.canSubmit) return undefined;
    if (wanted === 'history') return merge({ display: EXPECTED });
    const result = contentsResults[index];
    return state.send || !result ? merge({ display: SUBMITTED }) : run(() => submit(result));
  };

  return {
    state,
    content,
    result: contentsResults[index],
    isBusy,
    canLeave: !isBusy || !isConnected,
    isLoading: isOpening || isLoading,
    switchDisplay,
    leave,
    storeAnswer: (correction: CorrectionRecord, place: number, concept: string | null) =>
      merge((former) => storeCorrection(former, correction, place, concept, '')),
    showFeedback: (isDisplayFeedback: boolean) => merge({ isDisplayFeedback }),
    noteFeedbackHeight: (feedbackHeight: number) => merge({ feedbackHeight }),
  };
}
