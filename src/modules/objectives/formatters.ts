import type { FileToDownload } from '@/modules/media/types';
import { toItemList } from '@/utils/itemLists';
import { toWholeNumber } from '@/utils/numbers';
import type { ObjectiveAnswer } from './answers';
import type { ObjectiveRecord } from './types';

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
