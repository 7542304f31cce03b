import type { FileToDownload } from '@/modules/media/types';
import { toItemList } from '@/utils/itemLists';
import { toWholeNumber } from '@/utils/numbers';
import type { LevelsAnswer, ObjectiveAnswer, ObjectiveInfoAnswer, ObjectivesAnswer, PerimeterAnswer } from './answers';
import type {
  ObjectiveDetails,
  ObjectiveLevels,
  ObjectivePerimeter,
  ObjectiveRecord,
  ObjectivesFiltersOptions,
  PerimeterType,
} from './types';

const formatObjective = (objective: ObjectiveAnswer): ObjectiveRecord => ({
  objectiveId: objective.objectiveId,
  title: objective.objectiveTitle,
  imgUrl: objective.objectiveImgUrl,
  startDate: objective.objectiveStartDate,
  endDate: objective.objectiveEndDate,
  progress: objective.objectiveProgress,
  rule: objective.rule,
  detailsState: 'closed',
  points: (objective.objectiveGamification && objective.objectivePoints) || 0,
  objectiveUserId: objective.objectiveUserId,
});

/** Goals in the platform's order, with the pictures to be kept on the device. */
export function formatObjectiveList(objectives: ObjectiveAnswer[] | null | undefined) {
  const answers = objectives ?? [];
  return {
    ...toItemList(answers.map((objective) => [toWholeNumber(objective.objectiveId), formatObjective(objective)])),
    images: answers.flatMap(({ objectiveId, objectiveImgUrl }): FileToDownload[] =>
      objectiveImgUrl ? [{ remoteUri: objectiveImgUrl, fileName: `objective-${toWholeNumber(objectiveId)}` }] : [],
    ),
  };
}

export function formatFiltersOptions({ filters }: ObjectivesAnswer): ObjectivesFiltersOptions {
  const maxPoints = toWholeNumber(filters?.points?.higher);
  return maxPoints > 0 ? { maxPoints } : {};
}

/** One page. An answer that is none counts as the end of the list. */
export function formatObjectives(answer: ObjectivesAnswer) {
  const { metadata, data } = answer;
  if (!metadata || !data) {
    return { ...formatObjectiveList([]), nextCursor: '', numberOfResults: 0, filtersOptions: {} };
  }
  return {
    ...formatObjectiveList(data),
    nextCursor: metadata.next_cursor ?? '',
    numberOfResults: metadata.items_number ?? 0,
    filtersOptions: formatFiltersOptions(answer),
  };
}

export const formatLevels = ({
  currentUserLevel = null,
  currentLevelXp = null,
  objectiveLevels,
}: LevelsAnswer): ObjectiveLevels => ({ currentUserLevel, currentLevelXp, data: objectiveLevels ?? [] });

/** The field that has the title. */
const TITLES = {
  training: 'trainingTitle',
  training_path: 'trainingPathTitle',
  training_category: 'trainingCategoryTitle',
  objective: 'objectiveRecursivePerimeterTitle',
} as const satisfies Record<PerimeterType, keyof PerimeterAnswer>;

const isKnownType = (type: string): type is PerimeterType => Object.hasOwn(TITLES, type);

/** Each once, as it comes first. */
function formatPerimeters(answers: PerimeterAnswer[]): ObjectivePerimeter[] {
  const perimeters = new Map<string, ObjectivePerimeter>();
  for (const answer of answers) {
    const { objectivePerimeterType: type, objectiveTargetId: targetId, objectivePerimeterImgUrl: imageUrl } = answer;
    const key = `${type} ${targetId}`;
    if (!isKnownType(type) || perimeters.has(key)) continue;
    perimeters.set(key, { title: answer[TITLES[type]] ?? '', imageUrl, type, targetId });
  }
  return [...perimeters.values()];
}

export function formatDetails(answer: ObjectiveInfoAnswer): ObjectiveDetails {
  const { objectiveData, trainingsData, objectivesOfObjectiveData, totalRuleValue } = answer;
  const [objective] = objectiveData ?? [];
  return {
    perimeters: formatPerimeters(objective?.perimeters ?? []),
    ruleValue: objective?.objectiveRuleValue || 0,
    completedTrainings: Object.fromEntries(
      (trainingsData ?? []).map(({ trainingId, finishDate, ObjectiveRuleCurrentValue }) => [
        toWholeNumber(trainingId),
        { completedDate: finishDate, currentValue: ObjectiveRuleCurrentValue },
      ]),
    ),
    completedObjectives: Object.fromEntries(
      (objectivesOfObjectiveData ?? []).map(({ objectiveId, objectiveCompletedDate }) => [
        toWholeNumber(objectiveId),
        { completedDate: objectiveCompletedDate },
      ]),
    ),
    totalRuleValue: totalRuleValue ?? 0,
  };
}
