import { formatTrainingPathItem } from '@/modules/dashboard/formatters';
import type { ItemList, TrainingPathItemRecord } from '@/modules/dashboard/types';
import type { PathAnswer, PathsAnswer } from './answers';

/** The order of the ids. Without any, the answer's own. */
export function sortObjectsByIdList(paths: PathAnswer[], ids: PathsAnswer['pathtrainingsIds']): PathAnswer[] {
  if (!ids?.length) return paths;
  const byId = new Map(paths.map((path) => [Number(path.id), path]));
  return ids.flatMap((id) => byId.get(Number(id)) ?? []);
}

/** The paths of a page, in their order. */
export function formatTrainingPaths(answer: PathsAnswer | null): ItemList<TrainingPathItemRecord> {
  const paths = sortObjectsByIdList(Object.values(answer?.pathtrainings ?? {}), answer?.pathtrainingsIds);
  return {
    list: paths.map(({ id }) => Number(id)),
    items: Object.fromEntries(paths.map((path) => [Number(path.id), formatTrainingPathItem(path)])),
  };
}
