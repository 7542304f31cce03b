import { View } from 'react-native';
import { Metrics } from '@/theme/Metrics';
import type { RouteParams } from '@/utils/navigation/routeParams';
import { AttachmentPage } from './AttachmentPage';
import { SoundPlayer } from './player';

/** The recording that somebody has answered with. */
export const AudioAttachmentScreen = ({ route }: { route: { params: RouteParams['AudioAttachment'] } }) =>
  route.params.url ? (
    <AttachmentPage testID="audio-attachment">
      <View style={[Metrics.LOGIN_INPUT_WIDTH, { alignSelf: 'center' }]}>
        <SoundPlayer src={route.params.url} />
      </View>
    </AttachmentPage>
  ) : null;
