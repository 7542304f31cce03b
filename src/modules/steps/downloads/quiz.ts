import type { SagaGenerator } from 'typed-redux-saga';
import { downloadAndStoreFiles } from '@/modules/media/sharedDownloadSagas';
import type { FileToDownload } from '@/modules/media/types';
import { QuestionType } from '@/modules/questions/constants';
import type { QuestionRecord } from '@/modules/questions/types';
import { stripQueryString } from '@/utils/addresses';
import type { StepContentAnswer } from '../answers';
import { hasQuestions } from '../readers';
import type { StepType } from '../types';
import type { DownloadKind } from './types';

/** The picture of a hot spot, and those of the cards that are to be matched. */
function listPictures({ questionType, questionanswerId, questionImage, response }: QuestionRecord): FileToDownload[] {
  const fileName = String(questionanswerId);
  if (questionType === QuestionType.ImageHotSpot) return questionImage ? [{ remoteUri: questionImage, fileName }] : [];
  if (questionType !== QuestionType.DragAndDrop || typeof response === 'string') return [];
  const { top, bottom } = response ?? {};
  if (!top || !bottom) return [];
  return [...top, ...bottom].flatMap(({ img }, index) =>
    img ? [{ remoteUri: img, fileName: `${fileName}-${index}` }] : [],
  );
}

/** Nobody can answer without the pictures, so all of them have to arrive. */
export function* handleQuizDownload(
  stepId: number,
  stepType: StepType,
  { questions, originalQuestions }: StepContentAnswer,
  isForced = true,
): SagaGenerator<boolean> {
  const asked = (questions ?? []).flatMap(listPictures);
  const known = new Set(asked.map(({ remoteUri }) => remoteUri && stripQueryString(remoteUri)));
  // The next try can ask what the last one did not.
  const next = (originalQuestions ?? [])
    .flatMap(listPictures)
    .filter(({ remoteUri }) => remoteUri && !known.has(stripQueryString(remoteUri)))
    // A question that is in both lists can have another picture at the same place.
    .map(({ remoteUri, fileName }) => ({ remoteUri, fileName: `${fileName}-next` }));
  const pictures = [...asked, ...next].map(({ remoteUri, fileName }) => ({
    remoteUri,
    fileName: `${stepType}-${stepId}-${fileName}`,
  }));
  if (pictures.length === 0) return true;
  return (yield* downloadAndStoreFiles('images', 'step', pictures, isForced)) === pictures.length;
}

export const quiz: DownloadKind = {
  download: handleQuizDownload,
  listAddresses: (content) =>
    hasQuestions(content)
      ? [...content.questions, ...(content.originalQuestions ?? [])]
          .flatMap(listPictures)
          .map(({ remoteUri }) => remoteUri)
      : [],
};
