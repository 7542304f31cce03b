import type { ObjectiveAnswer } from '@/modules/objectives/answers';
import type { MiddlewareSubject } from '../apis';
import { fromToday } from '../dates';
import { frontUrlOf } from '../frontUrl';
import { COUNT, toPage } from '../paging';
import type { Objective } from '../scenarios/types';
import type { Caller } from '../sessions';

const PROGRESS = '(notstarted|ongoing|finished)';

const QUERY = {
  type: 'object',
  additionalProperties: false,
  required: ['itemsPerPage', 'page', 'order', 'sort', 'progress'],
  properties: {
    itemsPerPage: COUNT,
    page: COUNT,
    order: { const: 'desc' },
    sort: { const: 'progress.subscription' },
    progress: { type: 'string', pattern: `^${PROGRESS}(\\.${PROGRESS})*$` },
  },
};

interface Query {
  itemsPerPage: string;
  page: string;
  progress: string;
}

interface Goal {
  objective: Objective;
  /** In percent. */
  progress: number;
}

/** Those of the user, as long as the company has any. */
function goalsOf({ company, user }: Caller): Goal[] {
  if (!company.settings.objectives?.activated) return [];
  return (company.objectives ?? []).flatMap((objective) => {
    const progress = user.objectives?.[objective.id];
    return progress === undefined ? [] : [{ objective, progress }];
  });
}

/** By how far a user is, in percent. */
export function toStatus(progress: number): string {
  if (progress === 0) return 'notstarted';
  return progress === 100 ? 'finished' : 'ongoing';
}

const toAnswer = ({ objective, progress }: Goal, { user }: Caller, frontUrl: string): ObjectiveAnswer => ({
  objectiveId: objective.id,
  objectiveTitle: objective.title,
  objectiveImgUrl: objective.image && frontUrl + objective.image,
  objectiveStartDate: fromToday(objective.startsIn, '00:00:00'),
  objectiveEndDate: fromToday(objective.endsIn, '23:59:59'),
  objectiveProgress: progress,
  objectivePoints: objective.points,
  objectiveGamification: objective.points > 0,
  rule: objective.rule,
  objectiveUserId: user.id,
});

/** What a learner is to reach. */
export const objectives: MiddlewareSubject = (scope, { callerOf }) => {
  scope.get<{ Querystring: Query }>(
    '/objectives/getMyObjectives',
    { schema: { querystring: QUERY } },
    async (request): Promise<{ objectives: ObjectiveAnswer[] }> => {
      const caller = callerOf(request);
      const { itemsPerPage: limit, page, progress } = request.query;
      const found = goalsOf(caller)
        .filter((goal) => progress.split('.').includes(toStatus(goal.progress)))
        .sort((a, b) => b.progress - a.progress);
      const frontUrl = frontUrlOf(caller.company, request);
      return { objectives: toPage(found, { page, limit }).items.map((goal) => toAnswer(goal, caller, frontUrl)) };
    },
  );
};
