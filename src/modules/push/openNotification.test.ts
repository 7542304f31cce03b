import type { PayloadAction } from '@reduxjs/toolkit';
import { watchEvery } from '@/modules/workflows/watchers';
import { AnalyticsService } from '@/services/AnalyticsService';
import { CrashReportService } from '@/services/crashReports/CrashReportService';
import type { NotificationData } from '@/services/notifications/types';
import { startEmptyStore } from '@/store/testStore';
import { holdPage } from '@/utils/leavePage';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { openNotification } from './openNotification';

/** Routes with their parameters, and what the community is asked for. */
let outcomes: unknown[][];

jest
  .spyOn(NavigationService, 'resetToMainAndNavigate')
  .mockImplementation((...[name, params, key]) => void outcomes.push([name, params, key?.replace(/\d+$/, '')]));
jest
  .spyOn(NavigationService, 'navigate')
  .mockImplementation((...[name, params]) => void outcomes.push(params ? [name, params] : [name]));
const warn = jest.spyOn(console, 'warn').mockReturnValue();
const report = jest.spyOn(CrashReportService, 'captureMessage').mockReturnValue();
const logEvent = jest.spyOn(AnalyticsService, 'logEvent').mockReturnValue();

beforeAll(async () => {
  const recordRequest = ({ type, payload }: PayloadAction<unknown>) => void outcomes.push([type, payload]);
  await startEmptyStore([watchEvery((action: { type: string }) => action.type.includes('redirect'), recordRequest)]);
});
beforeEach(() => {
  outcomes = [];
  jest.clearAllMocks();
});

const anew = (name: string, params: object) => [name, params, 'screen-'];
const forum = ['Main', { screen: 'Forum' }];
const step = { trainingId: '151', stepId: '1511', title: 'Basics' };
const talk = { talkId: '12', boardId: '202', entityId: '1' };
const module = { trainingId: 101, trainingTitle: 'First aid', moduleId: 1, moduleTitle: '' };
const courses = JSON.stringify([
  { courseId: 101, courseName: 'First aid' },
  { courseId: 103, courseName: 'Travel rules' },
]);
const REDIRECT = 'community-nav/redirect-user-to';

test.each<[string, object, unknown[]]>([
  [
    'notifyUsersAddedToTraining',
    { title: 'First aid', trainingId: '42' },
    anew('Training', { title: 'First aid', trainingId: 42 }),
  ],
  ['quiz', { ...step, type: 'quiz' }, anew('Step', { ...step, stepType: 'quiz' })],
  [
    'correctedExam',
    { trainingId: '3', stepId: '4', stepTitle: 'Exam', type: 'quiz' },
    anew('Step', { trainingId: 3, stepId: 4, title: 'Exam', stepType: 'exam' }),
  ],
  ['notifyUsersClassroomRegistered', {}, anew('UpcomingSessions', {})],
  ['notifyUserHotEvaluation', { evaluationId: '22' }, anew('EvaluationSummary', { evaluationId: 22 })],
  [
    'notifyPinnedMessageCommunityBoard',
    { title: 'Pinned', messageId: '5' },
    anew('Message', { title: 'Pinned', messageId: 5, isBoard: true }),
  ],
  [
    'userInvitedToSession',
    { itemTitle: 'Lifts', trainingId: '1', sessionId: '6' },
    anew('SessionDetail', { title: 'Lifts', sessionId: 6 }),
  ],
  [
    'notifyUsersSubscribedToPath',
    { itemTitle: 'Start', pathId: '8' },
    anew('TrainingPathDetail', { title: 'Start', id: 8 }),
  ],
  [
    'module_open',
    { modules: JSON.stringify([module, { ...module, moduleId: 0 }]) },
    anew('Training', { title: 'First aid', trainingId: 101 }),
  ],
  ['module_open', { modules: JSON.stringify([module, module]) }, anew('Modules', { modules: [module, module] })],
  ['community_daily', {}, forum],
  ['communityDirectMessage', {}, forum],
  ['communityDirectMessage', { talkId: '15' }, [`${REDIRECT}-direct-message`, { talkId: '15' }]],
  ['notifyMessageReceivedOnCommunity', { ...talk, answeredMessageId: '9' }, [`${REDIRECT}-talk`, talk]],
  [
    'notifyMessageRepliedOnCommunity',
    { ...talk, answeredMessageId: '9' },
    [`${REDIRECT}-talk`, { ...talk, answeredMessageId: '9' }],
  ],
  [
    'courseReminder',
    { trainingSubscriptions: '[{"courseId":"101","courseName":"First aid"}]' },
    anew('Training', { title: 'First aid', trainingId: '101', trainingProgress: 50 }),
  ],
  [
    'courseReminder',
    { trainingSubscriptions: courses, extraData: '{"trainingIds":[101,103]}' },
    ['MyTrainingsReminder', { trainingIds: [101, 103] }],
  ],
  ['courseReminder', { trainingSubscriptions: courses }, ['Notifications']],
  ['courseReminder', { trainingSubscriptions: '{}' }, ['Notifications']],
])('%s %j', (notificationKey, fields, outcome) => {
  openNotification({ notificationKey, type: 'push', ...fields } as NotificationData);
  expect(outcomes).toEqual([outcome]);
  expect(warn).not.toHaveBeenCalled();
});

test.each([
  ['evaluation', {}, 0, 0],
  ['constructor', {}, 0, 0],
  ['quiz', step, 1, 0],
  ['module_open', { modules: '[]' }, 1, 0],
  ['userInvitedToSession', { itemTitle: 'Lifts', sessionId: '6' }, 1, 1],
  ['notifyMessageReceivedOnCommunity', { talkId: '12' }, 1, 1],
])('%s %j opens nothing', (notificationKey, fields, warnings, reports) => {
  openNotification({ notificationKey, ...fields });
  expect([outcomes.length, warn.mock.calls.length, report.mock.calls.length]).toEqual([0, warnings, reports]);
  expect(logEvent).toHaveBeenCalledWith('PushNotificationOpened', { notificationKey });
});

test('text that cannot be read opens nothing, and the page in view is asked before another one comes', () => {
  expect(() => openNotification({ notificationKey: 'module_open', modules: '[' })).toThrow();
  expect(logEvent).not.toHaveBeenCalled();

  const ask = jest.fn();
  const end = holdPage(ask);
  openNotification({ notificationKey: 'registerValidatedUser' });
  expect(ask).not.toHaveBeenCalled();
  openNotification({ notificationKey: 'notifyUsersClassroomRegistered' });
  end();
  expect([ask.mock.calls.length, outcomes]).toEqual([1, []]);
});
