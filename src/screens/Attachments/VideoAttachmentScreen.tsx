import { t } from '@/i18n/i18n';
import type { RouteParams } from '@/utils/navigation/routeParams';
import { useHeader } from '@/utils/navigation/screenOptions';
import { AttachmentPage } from './AttachmentPage';
import { FilmPlayer } from './player';

/** A film that somebody has answered with, or one of a text. */
export function VideoAttachmentScreen({ route: { params } }: { route: { params: RouteParams['VideoAttachment'] } }) {
  const { url, title = t('video_answer') } = params;
  useHeader({ title });
  return (
    <AttachmentPage testID="video-attachment">
      <FilmPlayer uri={url} />
    </AttachmentPage>
  );
}
