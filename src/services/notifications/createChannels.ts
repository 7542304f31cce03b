import { i18n, type TranslationKey, t } from '@/i18n/i18n';
import { checkLocale } from '@/i18n/locales';
import { getDeviceLanguage } from '@/platform/languages';
import type { Channels } from '@/platform/notifications/types';
import { CHANNEL_TEXTS, DEFAULT_CHANNEL_ID, type GroupId, GroupIds, getGroupIdByChannelId } from './channels';

const GROUP_NAMES: Record<GroupId, TranslationKey> = {
  [GroupIds.TrainingsLearningPaths]: 'push_notification.groups.trainings_learning_paths',
  [GroupIds.ClassroomsSessions]: 'push_notification.groups.classrooms_sessions',
  [GroupIds.Evaluation]: 'push_notification.groups.evaluations',
  [GroupIds.Community]: 'push_notification.groups.community',
};

/** The system's settings show them, in its own language. */
export async function createChannels(channels: Channels): Promise<void> {
  const locale = checkLocale(getDeviceLanguage() ?? i18n.locale);
  await i18n.load(locale);
  for (const [id, name] of Object.entries(GROUP_NAMES)) await channels.createGroup(id, t(name, { locale }));
  for (const [id, stem] of Object.entries(CHANNEL_TEXTS)) {
    await channels.create(id, {
      name: t(`push_notification.channels.${stem}.name`, { locale }),
      description: t(`push_notification.channels.${stem}.description`, { locale }),
      groupId: getGroupIdByChannelId(id),
    });
  }
  await channels.create(DEFAULT_CHANNEL_ID, { name: t('push_notification.channels.default.name', { locale }) });
}
