import type { PathAnswer, PathsAnswer } from '@/modules/paths/answers';
import { cacheImage } from '@/platform/pictures';
import type { DashboardTrainingRecord, ItemList, TrainingPathItemRecord } from './types';

export interface DashboardTrainingAnswer {
  id: number;
  title: string;
  type: string;
  imageUrl?: string | null;
  /** In minutes. */
  duration?: number | null;
  progress?: number | null;
  score?: number | null;
  locked?: boolean | null;
  nextStep?: unknown;
}

/** Cards draw their pictures from the cache, and do not wait for them. */
function cache(picture: string | null | undefined): string | null {
  if (!picture) return null;
  cacheImage(picture);
  return picture;
}

export const formatTrainingMigrated = (training: DashboardTrainingAnswer): DashboardTrainingRecord => ({
  id: training.id,
  title: training.title,
  type: training.type,
  image: cache(training.imageUrl),
  educationalTime: training.duration ?? null,
  progress: training.progress ?? 0,
  score: training.score ?? null,
  disabled: training.locked ?? false,
  nextStep: training.nextStep,
});

export const formatTrainingsMigrated = (trainings: DashboardTrainingAnswer[]): ItemList<DashboardTrainingRecord> => ({
  list: trainings.map(({ id }) => id),
  items: Object.fromEntries(trainings.map((training) => [training.id, formatTrainingMigrated(training)])),
});

export const formatTrainingPathItem = (path: PathAnswer): TrainingPathItemRecord => ({
  trainingPathProgress: path.progress || 0,
  trainingPathTimeSpent: path.totaltime || 0,
  trainingPathTitle: path.name || '',
  trainingPathDuration: path.pathtrainingDuration || 0,
  trainingPathRegisteredUsersCount: path.nbRegisteredUsers || 0,
  trainingPathScore: path.score || 0,
  trainingPathImageUrl: cache(path.imageUrl),
  trainingPathType: path.type,
  trainingPathCommentsCount: path.nbComments || 0,
  trainings: (path.trainings ?? []).map((training) =>
    formatTrainingMigrated({
      id: training.trainingId,
      title: training.trainingTitle,
      duration: training.trainingDuration,
      progress: training.trainingsubscriptionProgress,
      imageUrl: training.imageUrl,
      type: training.type,
      locked: training.blocked,
      score: training.trainingsubscriptionScore,
    }),
  ),
});

/** By rising id, whatever order the answer names. */
export function formatTrainingPaths(answer: PathsAnswer | null | undefined): ItemList<TrainingPathItemRecord> {
  const paths = Object.values(answer?.pathtrainings ?? {}).map(
    (path) => [Number.parseInt(String(path.id), 10), formatTrainingPathItem(path)] as const,
  );
  return { list: paths.map(([id]) => id), items: Object.fromEntries(paths) };
}
