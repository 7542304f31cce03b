import { useDispatch, useSelector } from 'react-redux';
import { useOwnSelector } from '@/components/hooks/useOwnSelector';
import { lateView } from '@/components/questions/lateView';
import type { ExamFilesProps, VideoSource } from '@/components/questions/TRQuestionsOpenQQuestion/ExamFiles';
import { COMPLEX_FLAGS } from '@/modules/flags/constants';
import { flagEntrySelector } from '@/modules/flags/selectors';
import { cancelUploadTempMedia } from '@/modules/media/actions';
import { launchCamera, launchImageLibrary } from '@/modules/media/pickers';
import type { UploadProgress } from '@/modules/media/types';
import { formatFile } from '@/modules/media/uploadFiles';
import { clearAttachment, selectAttachment } from '@/modules/questions/actions';
import { STATE_CORRECTION, VIDEO_RECORDING_MAX_DURATION } from '@/modules/questions/constants';
import { isSent } from '@/modules/questions/isSent';
import { answerAttachmentsGenerator, answerGenerator } from '@/modules/questions/selectors/answers';
import { openQAnswerGenerator, openQCorrectionGenerator } from '@/modules/questions/selectors/openQuestion';
import type { Attachments, QuestionRecord } from '@/modules/questions/types';
import { findRun } from '@/modules/steps/run';
import { openFile } from '@/platform/fileViewer';
import { reportFailure } from '@/services/crashReports/reportFailure';
import { LinkingService } from '@/services/linking/LinkingService';
import type { RootState } from '@/store/current';
import { NavigationService } from '@/utils/navigation/NavigationService';
import type { QuestionContainerProps } from '../types';
import { useStoreAnswerTo } from '../useStoreAnswer';

const TRQuestionsOpenQQuestion = lateView((views) => views.TRQuestionsOpenQQuestion);

const NO_FILES: Attachments = {};

/** What the permission requests are counted under. */
const LOCATION = 'exam_open_question';

const FILM = { displayError: true, mediaType: 'video', durationLimit: VIDEO_RECORDING_MAX_DURATION * 60 } as const;

async function pickVideo(source: VideoSource, { idStep, questionanswerId }: QuestionRecord): Promise<void> {
  const launch = source === 'camera' ? launchCamera : launchImageLibrary;
  const [film] = [(await launch(FILM, LOCATION)) ?? []].flat();
  // The time can run out while somebody chooses.
  if (!film || !findRun(idStep)) return;
  const video = { ...formatFile({ ...film, type: 'video' }), name: film.fileName };
  // The preview uploads it.
  NavigationService.navigate('ExamCameraPreview', { video, stepId: idStep, answerId: questionanswerId });
}

/** A file that was picked on this device is shown from there. */
const open: ExamFilesProps['onOpen'] = ({ uri, url, isLastAnswer }) => {
  if (uri && !isLastAnswer) {
    openFile(uri).catch((error) => reportFailure('The file of an answer could not be shown:', error));
  } else if (url) {
    void LinkingService.openUrl(url);
  }
};

const useUploadProgress = (fileName = '') =>
  useSelector((state: RootState) => {
    const upload = flagEntrySelector<UploadProgress>(state, COMPLEX_FLAGS.FILE_UPLOAD_LOADING, fileName);
    return upload?.value ? upload.percentage : undefined;
  });

export function OpenQQuestionContainer(props: QuestionContainerProps) {
  const { content, stepState } = props;
  const { idStep, questionanswerId } = content;
  const dispatch = useDispatch();
  const attachments = useOwnSelector(answerAttachmentsGenerator, props) ?? NO_FILES;
  const answer = useOwnSelector(openQAnswerGenerator, props);
  const correction = useOwnSelector(openQCorrectionGenerator, props);
  return (
    <TRQuestionsOpenQQuestion
      {...props}
      text={useOwnSelector(answerGenerator<'openchoice'>, props)}
      storeAnswer={useStoreAnswerTo(content)}
      attachments={attachments}
      documentProgress={useUploadProgress(attachments.document?.fileName)}
      answer={isSent(stepState) && answer}
      correction={stepState === STATE_CORRECTION && correction}
      onPickVideo={(source) => void pickVideo(source, content)}
      onPickDocument={() => dispatch(selectAttachment(idStep, questionanswerId))}
      onOpen={open}
      onClear={(kind) => {
        const { fileName } = attachments[kind] ?? {};
        dispatch(clearAttachment(idStep, questionanswerId, kind));
        if (fileName) dispatch(cancelUploadTempMedia(fileName));
      }}
    />
  );
}
