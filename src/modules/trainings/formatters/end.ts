/*
 * Shapes the platform's answer at the end of a course into what the end page needs: the course or
 * path that has ended, time and score, the certificate picture and the path's courses. The flags
 * for online and physical become a single way of learning throughout.
 */
import { buildValues } from '@/config/buildValues';
import type { TrainingEndAnswer } from '../answers';
import type { FinishedTrainingData, LearningWay } from '../types';

/**
 * Both flags give blended, one gives its own way, and neither gives undefined.
 */
const toWay = (isOnline: unknown, isPhysical: unknown): LearningWay | undefined => {
  if (isOnline) return isPhysical ? 'blended' : 'elearning';
  return isPhysical ? 'physical' : undefined;
};

/**
 * An icon name wins over a full address. An empty address becomes undefined.
 */
const formatCertificate = ({ certificate }: TrainingEndAnswer): string | undefined =>
  certificate?.iconName ? buildValues.certificatePicturesUrl + certificate.iconName : certificate?.imgUrl || undefined;

/**
 * The physical flag is passed only when the path isn't online, so here just `pathBlended` can make
 * it blended.
 */
function formatPath({ pathDetails }: TrainingEndAnswer): FinishedTrainingData['path'] {
  if (!pathDetails) return undefined;
  const { pathImgUrl, pathTitle, pathBlended, pathOnline, pathPhysical } = pathDetails;
  return {
    imgUrl: pathImgUrl,
    type: pathBlended ? 'blended' : toWay(pathOnline, !pathOnline && pathPhysical),
    title: pathTitle,
  };
}

/** How a course has ended. */
export function formatTrainingFinished(answer: TrainingEndAnswer): FinishedTrainingData {
  const { trainingDetails: details, trainingSubscriptionDetails: subscription, path, nextTraining } = answer;
  // A missing subscription becomes an empty object, which can be taken apart without a check; an
  // empty path becomes undefined.
  return {
    training: details ? { imgUrl: details.imgUrl, type: toWay(details.online, details.physical) } : undefined,
    trainingsubscription: subscription ? { totalTime: subscription.totalTime, score: subscription.score } : {},
    certificateUrl: formatCertificate(answer),
    path: formatPath(answer),
    pathTrainings: path?.length
      ? path.map(({ online, physical, ...training }) => ({
          trainingId: training.trainingId,
          currentTraining: training.currentTraining,
          imgUrl: training.imgUrl,
          trainingTitle: training.trainingTitle,
          progress: training.progress,
          type: toWay(online, physical),
          isBlocked: training.isBlocked,
        }))
      : undefined,
    nextTraining,
  };
}
