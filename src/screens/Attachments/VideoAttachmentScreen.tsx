import type { RouteParams } from '@/utils/navigation/routeParams';
import { AttachmentPage } from './AttachmentPage';
import { FilmPlayer } from './player';

/** The film that somebody has answered with. */
export const VideoAttachmentScreen = ({ route }: { route: { params: RouteParams['VideoAttachment'] } }) => (
  <AttachmentPage testID="video-attachment">
    <FilmPlayer uri={route.params.url} />
  </AttachmentPage>
);
