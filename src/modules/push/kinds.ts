import type { UnknownAction } from '@reduxjs/toolkit';
import { redirectUserToDM, redirectUserToTalk } from '@/modules/community/navigation/actions';
import { visitCommunity } from '@/modules/community/navigation/visitCommunity';
import { ChannelIds, type NotificationKind } from '@/services/notifications/channels';
import { NavigationService } from '@/utils/navigation/NavigationService';
import type { OpenedModule } from '@/utils/navigation/routeParams';
import { isObject } from '@/utils/records';

/** What the kinds read. Everything has come from outside. */
interface Fields {
  [field: string]: unknown;
  /** Of the page, which is a new one each time. */
  key: string;
}

/** To a page, or to a talk by an action: the community itself leads there. */
type Way = (() => void) | UnknownAction;

/** What a press on a notification opens: nothing, if neither `open` nor `findWay` does. */
export interface Kind {
  /** Fields that have to be there. */
  needs?: readonly string[];
  /** What is said where one is missing. */
  complaint?: string;
  /** A report reaches the makers as well. */
  isReported?: boolean;
  /** Shows a page in the place of the one in view. */
  open?: (fields: Fields) => void;
  /** For fields that have to be read first, and may name nothing that can be opened. */
  findWay?: (fields: Fields) => Way | undefined;
}

const text = (value: unknown): string => String(value ?? '');
/** Whatever follows the digits is left out. */
const wholeNumber = (value: unknown): number => Number.parseInt(text(value), 10);
/** Ids that the page takes in either form. */
const asReceived = (value: unknown): number | string => (typeof value === 'number' ? value : text(value));

const course: Kind = {
  needs: ['title', 'trainingId'],
  complaint: 'Invalid notification data for training',
  open: ({ title, trainingId, key }) =>
    NavigationService.resetToMainAndNavigate(
      'Training',
      { title: text(title), trainingId: wholeNumber(trainingId) },
      key,
    ),
};

const step: Kind = {
  needs: ['trainingId', 'stepId', 'title', 'type'],
  complaint: 'Invalid notification data for step',
  open: ({ trainingId, stepId, title, type, key }) => {
    const ids = { trainingId: asReceived(trainingId), stepId: asReceived(stepId) };
    NavigationService.resetToMainAndNavigate('Step', { ...ids, title: text(title), stepType: text(type) }, key);
  },
};

const evaluation: Kind = {
  needs: ['evaluationId'],
  complaint: 'Invalid notification data for evaluation',
  open: ({ evaluationId, key }) =>
    NavigationService.resetToMainAndNavigate('EvaluationSummary', { evaluationId: wholeNumber(evaluationId) }, key),
};

const createPinned = (isBoard: boolean): Kind => ({
  needs: ['title', 'messageId'],
  complaint: 'Invalid notification data for pinned message',
  open: ({ title, messageId, key }) =>
    NavigationService.resetToMainAndNavigate(
      'Message',
      { title: text(title), messageId: wholeNumber(messageId), isBoard },
      key,
    ),
});

const createInvitation = (complaint: string): Kind => ({
  needs: ['itemTitle', 'trainingId', 'sessionId'],
  complaint,
  isReported: true,
  open: ({ itemTitle, sessionId, key }) =>
    NavigationService.resetToMainAndNavigate(
      'SessionDetail',
      { title: text(itemTitle), sessionId: Number(sessionId) },
      key,
    ),
});

const openCommunity = ({ key }: Fields): void =>
  visitCommunity(() => NavigationService.navigate('Main', { screen: 'Forum' }, false, key));

const createMessage = (kind: NotificationKind, isAnswer: boolean): Kind => ({
  needs: ['talkId', 'boardId', 'entityId'],
  complaint: `Invalid notification data for ${kind}`,
  isReported: true,
  findWay: ({ talkId, boardId, entityId, answeredMessageId }) =>
    redirectUserToTalk(
      text(talkId),
      text(boardId),
      text(entityId),
      isAnswer && answeredMessageId ? text(answeredMessageId) : undefined,
    ),
});

const isModule = (entry: unknown): entry is OpenedModule =>
  isObject(entry) &&
  'trainingId' in entry &&
  'moduleId' in entry &&
  'trainingTitle' in entry &&
  'moduleTitle' in entry &&
  Boolean(Number(entry.trainingId) && Number(entry.moduleId));

/** Modules of one course or more that have just opened. */
function openModules({ modules: listed, key }: Fields): Way | undefined {
  const entries: unknown = JSON.parse(text(listed));
  const modules = (Array.isArray(entries) ? entries : [])
    .filter(isModule)
    .map(({ trainingId, trainingTitle, moduleId, moduleTitle }) => ({
      trainingId,
      trainingTitle,
      moduleId,
      moduleTitle,
    }));
  const [module, ...others] = modules;
  if (!module) {
    console.warn('No module for notification module open');
    return undefined;
  }
  if (others.length > 0) return () => NavigationService.resetToMainAndNavigate('Modules', { modules }, key);
  const { trainingTitle: title, trainingId } = module;
  return () => NavigationService.resetToMainAndNavigate('Training', { title, trainingId }, key);
}

/** Half of a course done: it opens with its steps. */
const HALF = 50;

/** Courses that wait for their learner. One that is not named as it should be is found behind the bell. */
function openReminder({ trainingSubscriptions, extraData, key }: Fields): Way {
  const subscriptions: unknown = JSON.parse(text(trainingSubscriptions));
  const [first, ...others]: unknown[] = Array.isArray(subscriptions) ? subscriptions : [];
  if (others.length > 0 && extraData) {
    const extra: unknown = JSON.parse(text(extraData));
    const trainingIds = isObject(extra) && 'trainingIds' in extra ? extra.trainingIds : undefined;
    if (Array.isArray(trainingIds)) return () => NavigationService.navigate('MyTrainingsReminder', { trainingIds });
  }
  if (others.length === 0 && isObject(first) && 'courseId' in first && first.courseId) {
    const title = 'courseName' in first ? text(first.courseName) : '';
    const params = { title, trainingId: asReceived(first.courseId), trainingProgress: HALF };
    return () => NavigationService.resetToMainAndNavigate('Training', params, key);
  }
  return () => NavigationService.navigate('Notifications');
}

/** A new kind takes a line here, and one among the names of the kinds. */
export const KINDS: Record<NotificationKind, Kind> = {
  [ChannelIds.RegisterValidatedUser]: {},
  [ChannelIds.NotifyUsersAddedToTraining]: course,
  [ChannelIds.NotifyUsersSubscribedToPath]: {
    needs: ['itemTitle', 'pathId'],
    complaint: 'Invalid notification data for notifyUsersSubscribedToPath',
    isReported: true,
    open: ({ itemTitle, pathId, key }) =>
      NavigationService.resetToMainAndNavigate(
        'TrainingPathDetail',
        { title: text(itemTitle), id: Number(pathId) },
        key,
      ),
  },
  [ChannelIds.CorrectedExam]: {
    needs: ['trainingId', 'stepId', 'stepTitle'],
    complaint: 'Invalid notification data for corrected exam',
    open: ({ trainingId, stepId, stepTitle, key }) => {
      const ids = { trainingId: wholeNumber(trainingId), stepId: wholeNumber(stepId) };
      NavigationService.resetToMainAndNavigate('Step', { ...ids, title: text(stepTitle), stepType: 'exam' }, key);
    },
  },
  [ChannelIds.TrainingReminder]: {
    needs: ['trainingSubscriptions'],
    complaint: 'Invalid notification data for courseReminder',
    isReported: true,
    findWay: openReminder,
  },
  [ChannelIds.SessionInvitation]: {},
  [ChannelIds.UserInvitedToSessionGroup]: createInvitation('Invalid notification data userInvitedToSessionGroup'),
  [ChannelIds.UserInvitedToSession]: createInvitation('Invalid notification data for userInvitedToSession'),
  [ChannelIds.NotifyUsersClassroomRegistered]: {
    open: ({ key }) => NavigationService.resetToMainAndNavigate('UpcomingSessions', {}, key),
  },
  [ChannelIds.Evaluation]: {},
  [ChannelIds.NotifyUserColdEvaluation]: evaluation,
  [ChannelIds.NotifyUserHotEvaluation]: evaluation,
  [ChannelIds.PinnedMessage]: {},
  [ChannelIds.NotifyPinnedMessageCommunityBoard]: createPinned(true),
  [ChannelIds.NotifyPinnedMessageCommunityTalk]: createPinned(false),
  [ChannelIds.CommunityDailyEmail]: { open: openCommunity },
  [ChannelIds.CommunityDirectMessage]: {
    findWay: (fields) => (fields.talkId ? redirectUserToDM(text(fields.talkId)) : () => openCommunity(fields)),
  },
  [ChannelIds.NotifyMessageReceivedOnCommunity]: createMessage(ChannelIds.NotifyMessageReceivedOnCommunity, false),
  [ChannelIds.NotifyMessageRepliedOnCommunity]: createMessage(ChannelIds.NotifyMessageRepliedOnCommunity, true),
  [ChannelIds.ScormSync]: course,
  [ChannelIds.RandomQuiz]: step,
  [ChannelIds.Quiz]: step,
  [ChannelIds.Exam]: step,
  [ChannelIds.Survey]: step,
  [ChannelIds.ModuleOpen]: {
    needs: ['modules'],
    complaint: 'Invalid notification data for module open',
    findWay: openModules,
  },
  [ChannelIds.CommunityDaily]: { open: openCommunity },
};
