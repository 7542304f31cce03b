import { entriesOf } from '@/utils/records';

/** Every kind of notification, by the `notificationKey` that the platform gives it. */
export const ChannelIds = {
  RegisterValidatedUser: 'registerValidatedUser',
  NotifyUsersAddedToTraining: 'notifyUsersAddedToTraining',
  NotifyUsersSubscribedToPath: 'notifyUsersSubscribedToPath',
  CorrectedExam: 'correctedExam',
  TrainingReminder: 'courseReminder',
  SessionInvitation: 'sessionInvitation',
  UserInvitedToSessionGroup: 'userInvitedToSessionGroup',
  UserInvitedToSession: 'userInvitedToSession',
  NotifyUsersClassroomRegistered: 'notifyUsersClassroomRegistered',
  Evaluation: 'evaluation',
  NotifyUserColdEvaluation: 'notifyUserColdEvaluation',
  NotifyUserHotEvaluation: 'notifyUserHotEvaluation',
  PinnedMessage: 'pinnedMessage',
  NotifyPinnedMessageCommunityBoard: 'notifyPinnedMessageCommunityBoard',
  NotifyPinnedMessageCommunityTalk: 'notifyPinnedMessageCommunityTalk',
  CommunityDailyEmail: 'communityDailyEmail',
  CommunityDirectMessage: 'communityDirectMessage',
  NotifyMessageReceivedOnCommunity: 'notifyMessageReceivedOnCommunity',
  NotifyMessageRepliedOnCommunity: 'notifyMessageRepliedOnCommunity',
  ScormSync: 'scormSync',
  RandomQuiz: 'randomquiz',
  Quiz: 'quiz',
  Exam: 'exam',
  Survey: 'survey',
  ModuleOpen: 'module_open',
  CommunityDaily: 'community_daily',
} as const;

export type NotificationKind = (typeof ChannelIds)[keyof typeof ChannelIds];

export const GroupIds = {
  TrainingsLearningPaths: 'trainingsLearningPathsGroup',
  ClassroomsSessions: 'classroomsSessionsGroup',
  Evaluation: 'evaluationGroup',
  Community: 'communityGroup',
} as const;

export type GroupId = (typeof GroupIds)[keyof typeof GroupIds];

export const groupedChannels: Record<GroupId, readonly NotificationKind[]> = {
  [GroupIds.TrainingsLearningPaths]: [
    ChannelIds.RegisterValidatedUser,
    ChannelIds.NotifyUsersAddedToTraining,
    ChannelIds.NotifyUsersSubscribedToPath,
    ChannelIds.CorrectedExam,
    ChannelIds.TrainingReminder,
  ],
  [GroupIds.ClassroomsSessions]: [
    ChannelIds.SessionInvitation,
    ChannelIds.UserInvitedToSessionGroup,
    ChannelIds.UserInvitedToSession,
    ChannelIds.NotifyUsersClassroomRegistered,
  ],
  [GroupIds.Evaluation]: [
    ChannelIds.Evaluation,
    ChannelIds.NotifyUserColdEvaluation,
    ChannelIds.NotifyUserHotEvaluation,
  ],
  [GroupIds.Community]: [
    ChannelIds.PinnedMessage,
    ChannelIds.NotifyPinnedMessageCommunityBoard,
    ChannelIds.NotifyPinnedMessageCommunityTalk,
    ChannelIds.CommunityDailyEmail,
    ChannelIds.CommunityDirectMessage,
    ChannelIds.NotifyMessageReceivedOnCommunity,
    ChannelIds.NotifyMessageRepliedOnCommunity,
  ],
};

/** Of a kind, or of a channel, which has the name of a kind. */
export const getGroupIdByChannelId = (channelId: unknown): string | undefined =>
  entriesOf(groupedChannels).find(([, kinds]) => Array.isArray(kinds) && kinds.includes(channelId))?.[0];

export const DEFAULT_CHANNEL_ID = 'DEFAULT_ANDROID_CHANNEL_ID';

/** The channels that there are, with the names of their texts. */
export const CHANNEL_TEXTS = {
  [ChannelIds.RegisterValidatedUser]: 'register_validated_user',
  [ChannelIds.NotifyUsersAddedToTraining]: 'notify_users_added_to_training',
  [ChannelIds.NotifyUsersSubscribedToPath]: 'notify_users_subscribed_to_path',
  [ChannelIds.CorrectedExam]: 'corrected_exam',
  [ChannelIds.TrainingReminder]: 'training_reminder',
  [ChannelIds.SessionInvitation]: 'session_invitation',
  [ChannelIds.NotifyUsersClassroomRegistered]: 'notify_users_classroom_registered',
  [ChannelIds.Evaluation]: 'evaluation',
  [ChannelIds.PinnedMessage]: 'pinned_message',
  [ChannelIds.CommunityDailyEmail]: 'community_talk_email',
  [ChannelIds.CommunityDirectMessage]: 'community_direct_message',
  [ChannelIds.NotifyMessageReceivedOnCommunity]: 'notify_message_received_on_community',
  [ChannelIds.NotifyMessageRepliedOnCommunity]: 'notify_message_replied_on_community',
} as const;

/** Where a notification goes. Android drops what names a channel that was never created. */
export function chooseChannel({ notificationGroupKey, notificationKey }: Record<string, unknown>): string {
  const channelId = String(notificationGroupKey || notificationKey);
  return Object.hasOwn(CHANNEL_TEXTS, channelId) ? channelId : DEFAULT_CHANNEL_ID;
}
