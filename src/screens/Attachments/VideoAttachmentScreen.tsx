import type { RouteParams } from '@/utils/navigation/routeParams';
import { AttachmentPage } from './AttachmentPage';
import { AttachmentPlayer } from './player';

/** The film that somebody has answered with. */
export const VideoAttachmentScreen = ({ route }: { route: { params: RouteParams['VideoAttachment'] } }) => (
  <AttachmentPage testID="video-attachment">
    <AttachmentPlayer uri={route.params.url} containerStyle={{ flex: 1 }} />
  </AttachmentPage>
);
