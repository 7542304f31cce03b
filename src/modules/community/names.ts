import { t } from '@/i18n/i18n';
import { TextFormatter } from '@/utils/TextFormatter';
import { isDirectMessage } from './directTalks';

/** The platform's own names are translated, those that people have given stay. */
export const getCommunityEntityName = (title: string): string => t(`boards.${title}`, { defaultValue: title });

const getName = (title: string, isTranslated: boolean, suffix = ''): string => {
  const name = isTranslated ? getCommunityEntityName(title) : title;
  return suffix ? `${name} (${suffix})` : name;
};

export const getCommunityBoardName = getName;

export const getCommunityTalkName = getName;

/** What the app itself says at the top of a talk, if anything. */
export function getTalkSystemMessageByEntity(
  entityId: number,
  isDefaultTalk: boolean,
  talkTitle: string,
  messagesCount: number,
  canPost: boolean,
): string | undefined {
  const name = TextFormatter.wrapText(talkTitle);
  if (isDirectMessage(entityId) && messagesCount === 0) return t('welcome_direct_message', { name });

  const lines = [
    ...(messagesCount === 0 ? [t(isDefaultTalk ? 'welcome_board' : 'welcome_talk', { name })] : []),
    ...(canPost ? [] : [t('board_cant_post')]),
  ];
  return lines.length > 0 ? lines.join('\n') : undefined;
}
