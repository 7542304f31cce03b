import type { BoostTraining } from '@/modules/boost/types';
import { NavigationService } from '@/utils/navigation/NavigationService';

/** Leads to the choice of time for a course. */
export const openConfiguration = ({ trainingId, imgUrl, title, bestScore, questionsToReviewIds }: BoostTraining) =>
  NavigationService.navigate('BoostConfiguration', {
    id: trainingId,
    image: imgUrl,
    title,
    bestScore,
    questions: questionsToReviewIds.length,
  });
