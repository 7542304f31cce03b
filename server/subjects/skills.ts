import type { AssessmentAnswer, PageAnswer, SkillAnswer } from '@/modules/skills/answers';
import type { MiddlewareSubject } from '../apis';
import { frontUrlOf } from '../frontUrl';
import { standingIn } from '../learning';
import { COUNT, toCursorPage } from '../paging';
import { refusal } from '../platform';
import type { AssessedSkill, Assessment } from '../scenarios/types';
import type { Caller } from '../sessions';

interface Page {
  size: string;
  after?: string;
}

const PAGE = {
  type: 'object',
  additionalProperties: false,
  properties: { size: COUNT, order: { const: 'desc' }, sort: { const: 'createddate' }, after: { type: 'string' } },
  required: ['size'],
};

/** Of a course that the learner follows. */
const skillsIn = (caller: Caller, courseId: string): AssessedSkill[] =>
  caller.user.skills[standingIn(caller, courseId).course.id] ?? [];

function toAssessment({ company }: Caller, assessment: Assessment, frontUrl: string): AssessmentAnswer {
  const assessor = company.users.find(({ id }) => id === assessment.assessorId)?.profile;
  const picture = assessor?.picture && frontUrl + assessor.picture;
  return {
    id: assessment.id,
    comment: assessment.comment,
    createddate: assessment.date,
    criteriaTitle: assessment.criterion,
    assessorFirstName: assessor?.firstname,
    assessorLastName: assessor?.lastname,
    assessorDisplayName: assessor && `${assessor.firstname} ${assessor.lastname}`,
    assessorImgUrl: picture,
    assessorImgUrlTablet: picture,
  };
}

function toAnswer<Item, Answer>(all: Item[], query: Page, toItem: (item: Item) => Answer): PageAnswer<Answer> {
  const { items, next = '' } = toCursorPage(all, query);
  return { metadata: { next_cursor: next, items_number: all.length }, data: items.map(toItem) };
}

/** What trainers have written about a learner's skills. */
export const skills: MiddlewareSubject = (scope, { callerOf }) => {
  scope.get<{ Params: { course: string }; Querystring: Page }>(
    '/skills/mobile/getSkillsByTraining/:course',
    { schema: { querystring: PAGE } },
    async (request): Promise<PageAnswer<SkillAnswer>> => {
      const caller = callerOf(request);
      const frontUrl = frontUrlOf(caller.company, request);
      return toAnswer(skillsIn(caller, request.params.course), request.query, ({ id, title, assessments }) => ({
        id,
        title,
        description: null,
        nbAssessments: assessments.length,
        lastAssessment: assessments[0] ? toAssessment(caller, assessments[0], frontUrl) : null,
      }));
    },
  );

  scope.get<{ Params: { course: string; skill: string }; Querystring: Page }>(
    '/skills/mobile/getAssessmentsByTrainingAndSkill/:course/:skill',
    { schema: { querystring: PAGE } },
    async (request): Promise<PageAnswer<AssessmentAnswer>> => {
      const caller = callerOf(request);
      const { course, skill } = request.params;
      const found = skillsIn(caller, course).find(({ id }) => id === Number(skill));
      if (!found) throw refusal(404, 'No such skill');
      const frontUrl = frontUrlOf(caller.company, request);
      return toAnswer(found.assessments, request.query, (assessment) => toAssessment(caller, assessment, frontUrl));
    },
  );
};
