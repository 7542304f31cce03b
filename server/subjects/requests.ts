import type { MiddlewareSubject } from '../apis';
import { mayAnswer } from '../notifications';
import { type Platform, refusal } from '../platform';
import { pushTo } from '../push';
import type { AccessRequest, Company, User } from '../scenarios/types';
import type { Caller } from '../sessions';

interface Answer {
  Params: { id: string; action: 'accepted' | 'validated' | 'refused' };
}

const GRANT_OR_REFUSE = { type: 'object', properties: { action: { enum: ['validated', 'refused'] } } };
const ACCEPT_OR_REFUSE = { type: 'object', properties: { action: { enum: ['accepted', 'refused'] } } };

const findUser = ({ users }: Company, request: AccessRequest): User | undefined =>
  users.find(({ id }) => id === request.userId);

/** The user follows the course from now on, and hears of it. */
function grantRegistration(platform: Platform, { company, user }: Caller, courseId: number | undefined): void {
  const subscription = user.subscriptions.find((known) => known.courseId === courseId);
  delete subscription?.isPending;
  void pushTo(
    platform,
    { company, user },
    {
      title: 'Your registration is granted',
      body: company.courses.find(({ id }) => id === courseId)?.title ?? '',
      data: { notificationKey: 'registerValidatedUser' },
    },
  );
}

function decideRegistration(company: Company, request: AccessRequest, isGranted: boolean, platform: Platform): void {
  const user = findUser(company, request);
  if (!user) return;
  if (isGranted) grantRegistration(platform, { company, user }, request.courseId);
  else user.subscriptions = user.subscriptions.filter(({ courseId }) => courseId !== request.courseId);
}

/** Whoever is not let in stays outside. */
function decideAccount(company: Company, request: AccessRequest, isGranted: boolean): void {
  if (isGranted) delete findUser(company, request)?.refusal;
}

function decidePublication({ courses }: Company, { courseId }: AccessRequest, isGranted: boolean): void {
  const course = courses.find(({ id }) => id === courseId);
  if (course) course.isOffered = isGranted;
}

/** The answer counts once. Its sender may repeat it, as browsers do with a request that was cut. */
function answer(
  { company, user }: Caller,
  definition: number,
  { id, action }: Answer['Params'],
  decide: (company: Company, request: AccessRequest, isGranted: boolean, platform: Platform) => void,
  platform: Platform,
): object {
  const notification = company.notifications.find(
    (known) => known.definition === definition && String(known.request?.id) === id,
  );
  const request = notification?.request;
  if (!request || !mayAnswer(user)) throw refusal(404, 'The user has no such request');
  if (request.status === action && request.answeredBy === user.id) return {};
  if (request.status !== 'none') throw refusal(403, 'The request was answered already');

  Object.assign(request, { status: action, answeredBy: user.id });
  decide(company, request, action !== 'refused', platform);
  return {};
}

/** What managers decide about others. */
export const requests: MiddlewareSubject = (scope, { callerOf }, platform) => {
  scope.get<Answer>(
    '/trainings/TrainingAdministration/trainingsubscriptionStateAction/:id/:action',
    { schema: { params: GRANT_OR_REFUSE } },
    async (request) => answer(callerOf(request), 25, request.params, decideRegistration, platform),
  );

  scope.get<Answer>(
    '/users/UserAdministration/joinCompany/:id/:action',
    { schema: { params: ACCEPT_OR_REFUSE } },
    async (request) => answer(callerOf(request), 61, request.params, decideAccount, platform),
  );

  scope.put<Answer>(
    '/trainings/TrainingAdministration/trainingStateAction/:id/:action',
    { schema: { params: GRANT_OR_REFUSE } },
    async (request) => answer(callerOf(request), 68, request.params, decidePublication, platform),
  );
};
