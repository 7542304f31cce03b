import { TrainingListTypes } from '@/modules/catalog/constants';

interface Part<Key extends string> {
  key: Key;
  isAvailable: boolean;
}

/** Numbers what is there, so that a tour has no gaps. */
export function getNumberOfStepsAccordingToAvailableData<Key extends string>(
  parts?: readonly Part<Key>[] | null,
  start = 0,
): { [Name in Key]?: number } {
  const available = (parts ?? []).filter(({ isAvailable }) => isAvailable);
  const numbers: { [Name in Key]?: number } = {};
  available.forEach(({ key }, index) => {
    numbers[key] = start + index + 1;
  });
  return numbers;
}

/** The catalogue's lists that have anything to show, as they follow each other on its page. */
export function getCatalogTourStepsOrder(
  recommended: number,
  fresh: number,
  ofMyGroups: number,
  favorites: number,
  all: number,
) {
  const lists = [
    [TrainingListTypes.recommendedTrainings, recommended],
    [TrainingListTypes.newTrainings, fresh],
    [TrainingListTypes.myGroupsTrainings, ofMyGroups],
    [TrainingListTypes.myFavorites, favorites],
    [TrainingListTypes.trainings, all],
  ] as const;
  return lists.filter(([, count]) => count > 0).map(([name]) => name);
}
