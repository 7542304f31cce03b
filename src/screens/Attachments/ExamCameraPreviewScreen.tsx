import { useEffect, useEffectEvent } from 'react';
import { BackHandler } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { TRActionToolBar } from '@/components/buttons/TRActionToolBar/TRActionToolBar';
import { ignoreSecondPress } from '@/components/overlays/Layers/secondPress';
import { TRHeader } from '@/components/pages/TRHeader/TRHeader';
import { t } from '@/i18n/i18n';
import { toCapitals } from '@/i18n/letterCase';
import { COMPLEX_FLAGS } from '@/modules/flags/constants';
import { flagEntrySelector, useLocalFlag } from '@/modules/flags/selectors';
import { cancelUploadTempMedia } from '@/modules/media/actions';
import type { UploadProgress } from '@/modules/media/types';
import { sendExamVideo } from '@/modules/questions/actions';
import { EXAM_VIDEO_LOADING } from '@/modules/questions/constants';
import { answerSelector } from '@/modules/questions/selectors/answers';
import type { RootState } from '@/store/current';
import { NavigationService } from '@/utils/navigation/NavigationService';
import type { RouteParams } from '@/utils/navigation/routeParams';
import { AttachmentPage } from './AttachmentPage';
import { FilmPlayer } from './player';

type Params = RouteParams['ExamCameraPreview'];

/** Shows a film while it goes up. */
export const ExamCameraPreviewScreen = ({ route: { params } }: { route: { params?: Params } }) =>
  params?.video ? <Preview {...params} /> : null;

/** The learner leaves by its own buttons alone. */
function Preview({ video, stepId, answerId }: Params) {
  const dispatch = useDispatch();
  const isLoading = useLocalFlag(EXAM_VIDEO_LOADING);
  const upload = useSelector((state: RootState) =>
    flagEntrySelector<UploadProgress>(state, COMPLEX_FLAGS.FILE_UPLOAD_LOADING, video.fileName),
  );
  const progress = (upload?.value && upload.percentage) || 0;

  const attached = useSelector((state: RootState) => answerSelector(state, stepId, answerId)?.video);
  // A film from the camera is nowhere else: whoever went on would have lost it.
  const hasFailed = !isLoading && attached?.isLoading === false && !attached.isDone;

  const save = () => void dispatch(sendExamVideo(stepId, answerId, video));
  const begin = useEffectEvent(save);
  useEffect(() => {
    begin();
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => true);
    return () => subscription.remove();
  }, []);

  const leave = () => {
    // The buttons stay until the page has gone, and would lead out of the exam as well.
    ignoreSecondPress();
    NavigationService.goBack();
  };
  const cancel = () => {
    dispatch(cancelUploadTempMedia(video.fileName));
    leave();
  };
  return (
    <AttachmentPage testID="exam-camera-preview">
      <TRHeader title={t('exam_camera_preview')} />
      <FilmPlayer uri={video.url ?? video.uri} />
      <TRActionToolBar
        backText={progress > 0 || hasFailed ? toCapitals(t('cancel_upload')) : ''}
        onBackPress={cancel}
        buttonText={t(hasFailed ? 'retry' : 'next')}
        onButtonPress={hasFailed ? save : leave}
        isLoading={isLoading}
        progress={isLoading ? progress : 0}
      />
    </AttachmentPage>
  );
}
