import { device } from '@/platform/device';
import { CrashReportService } from '@/services/crashReports/CrashReportService';
import type {
  FileAnswer,
  MessageAnswer,
  MessagesAnswer,
  ReactionAnswer,
  SingleMessageAnswer,
  TrainingShareAnswer,
} from '../answers';
import type {
  CommunityMessage,
  CommunityReaction,
  MessageFile,
  MessageReactions,
  SingleMessage,
  TalkRights,
  TrainingShare,
} from '../types';

export interface MessagesPage extends TalkRights {
  /** The oldest first. */
  list: number[];
  items: Record<string, CommunityMessage>;
  allReactions: CommunityReaction[];
  numTalkPinnedMessages?: number;
}

/** With the picture for this device. */
export const formatTrainingData = (answer: TrainingShareAnswer | null | undefined): TrainingShare | null =>
  answer
    ? {
        title: answer.trainingTitle ?? '',
        imageUrl: (device.isTablet() ? answer.trainingImgUrlTablet : answer.trainingImgUrlMobile) ?? '',
        type: answer.type ?? '',
        id: answer.trainingId,
      }
    : null;

const formatFile = (answer: FileAnswer): MessageFile =>
  answer.type === 'image'
    ? {
        id: answer.id,
        type: 'image',
        smallSizeUrl: answer.small_size_url ?? '',
        mediumSizeUrl: answer.medium_size_url ?? '',
        largeSizeUrl: answer.large_size_url ?? '',
        fullSizeUrl: answer.full_size_url ?? '',
      }
    : { id: answer.id, type: answer.type, url: answer.url ?? '' };

const formatReactions = (answer: MessageAnswer['usersReactions']): MessageReactions => ({
  items: Object.fromEntries(
    (answer ?? []).map((reaction) => [
      reaction.community_reaction_id,
      { ...reaction, reactionsUsers: reaction.reactionsUsers ?? undefined },
    ]),
  ),
  list: (answer ?? []).map((reaction) => Number(reaction.community_reaction_id)),
});

const formatAuthor = ({
  iduser,
  username,
  firstname,
  lastname,
  picture,
  displayname,
}: MessageAnswer | SingleMessageAnswer) => ({
  iduser,
  username,
  firstname: firstname ?? '',
  lastname: lastname ?? '',
  picture: picture ?? '',
  displayname,
});

function formatAnswered({ answeredMessageId, answeredMessage }: MessageAnswer): CommunityMessage['answeredMessage'] {
  if (!answeredMessageId || !answeredMessage) return null;
  if (answeredMessage.disabled) return { id: Number(answeredMessageId), isRemoved: true };
  return formatMessage(answeredMessage);
}

export function formatMessage(answer: MessageAnswer): CommunityMessage {
  const training = formatTrainingData(answer.trainingData);
  return {
    ...formatAuthor(answer),
    id: answer.id,
    date: answer.createdate ?? answer.createddate ?? '',
    content: answer.content,
    canDeleteMessage: Boolean(answer.canDeleteMessage),
    canAnswerMessage: Boolean(answer.canAnswerMessage),
    canEditMessage: !training && Boolean(answer.canEditMessage),
    canPinMessage: Boolean(answer.canPinMessage),
    training,
    isPinned: Boolean(answer.ispinned),
    answeredMessageId: answer.answeredMessageId ? Number(answer.answeredMessageId) : undefined,
    answeredMessage: formatAnswered(answer),
    updatedate: answer.updatedate ?? undefined,
    files: Object.fromEntries((answer.files ?? []).map((file) => [file.id, formatFile(file)])),
    usersReactions: formatReactions(answer.usersReactions),
    threadMessages: answer.threadMessages?.map(Number),
    disabled: Boolean(answer.disabled),
  };
}

/** One that cannot be turned into its emoji leaves those behind it without, too. */
function formatAllReactions(answer: MessagesAnswer['allReactions']): CommunityReaction[] {
  const reactions: ReactionAnswer[] = Object.values(answer ?? {});
  const emojis: string[] = [];
  try {
    for (const { code_char } of reactions) {
      if (!code_char) CrashReportService.captureMessage('No code_char provided');
      emojis.push(String.fromCodePoint(code_char ?? Number.NaN));
    }
  } catch {
    CrashReportService.captureMessage('Failed on convert string to emoji String.fromCodePoint');
  }
  return reactions.map((reaction, index) => ({ ...reaction, emoji: emojis[index] }));
}

export function formatMessages(answer: MessagesAnswer): MessagesPage {
  const messages = answer.talkMessages ?? [];
  return {
    list: messages.map(({ id }) => Number(id)),
    items: Object.fromEntries(messages.map((message) => [message.id, formatMessage(message)])),
    canPostMessage: answer.canPostMessageOnSelectedTalk,
    canDeleteTalk: answer.canDeleteSelectedTalk,
    canReactMessageOnSelectedTalk: answer.canReactMessageOnSelectedTalk,
    allReactions: formatAllReactions(answer.allReactions),
    numTalkPinnedMessages: answer.numTalkPinnedMessages,
  };
}

/** One message alone, with the place that it stands in. */
export const formatSingleMessage = (answer: SingleMessageAnswer): SingleMessage => ({
  ...formatAuthor(answer),
  entityId: Number(answer.idforumentity),
  boardId: Number(answer.idforumcategory),
  talkId: Number(answer.idforumtopic),
  date: answer.createdate,
  content: answer.content,
  training: formatTrainingData(answer.trainingData),
  isPinned: Boolean(answer.ispinned),
});
