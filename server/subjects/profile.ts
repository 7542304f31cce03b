import type { CustomFieldValueAnswer } from '@/modules/dashboard/answers';
import type { MiddlewareSubject } from '../apis';
import { findBoostables } from '../boosts';
import { completeRecord, frontUrlOf } from '../frontUrl';
import { pathStandingsOf, standingsOf } from '../learning';
import { countNews } from '../notifications';
import { refusal } from '../platform';
import { roleOf } from '../roles';
import type { Caller } from '../sessions';
import { pendingEvaluationsOf } from './evaluations';
import { goalsOf, toStatus } from './objectives';

const QUERY = {
  type: 'object',
  required: ['objectiveTypes[]'],
  properties: {
    'objectiveTypes[]': {
      type: 'array',
      minItems: 4,
      uniqueItems: true,
      items: { enum: ['finished', 'finished_objective', 'timespent_real', 'timespent_eduduration'] },
    },
  },
};

const TIME_ZONES = ['America/Los_Angeles', 'America/New_York', 'Asia/Tokyo', 'Europe/London', 'Europe/Paris', 'UTC'];

const count = (list: string[], status: string): number => list.filter((other) => other === status).length;

function countLearning({ company, user }: Caller) {
  const courses = standingsOf(company, user).map(({ status }) => status);
  const paths = pathStandingsOf(company, user).map(({ status }) => status);
  return {
    nbNotStartedTrainings: count(courses, 'notStarted'),
    nbOnGoingTrainings: count(courses, 'onGoing'),
    nbCompletedTrainings: count(courses, 'finished'),
    nbCompletedTrainingsPath: count(paths, 'finished'),
    nbPendingEvaluations: pendingEvaluationsOf({ company, user }).length,
    nbTotalPaths: paths.length,
  };
}

interface OfUser {
  Params: { user: string };
}

const countGoals = (statuses: string[]) => ({
  nbNotStarted: count(statuses, 'notstarted'),
  nbOngoing: count(statuses, 'ongoing'),
  nbFinished: count(statuses, 'finished'),
  nbTotal: statuses.length,
});

export const profile: MiddlewareSubject = (scope, { callerOf }) => {
  scope.get('/mobiles/getUserProfile', { schema: { querystring: QUERY } }, async (request) => {
    const caller = callerOf(request);
    const { company, user } = caller;
    const frontUrl = frontUrlOf(company, request);
    const { picture, firstAccess, fields: _, ...details } = user.profile;
    const news = countNews(caller);
    return {
      user: {
        id: user.id,
        username: user.username,
        displayName: `${details.firstname} ${details.lastname}`,
        ...details,
        imgUrl: picture && frontUrl + picture,
        partnerId: null,
        roleName: user.role,
        ...roleOf(user),
        domoscioStudentId: user.memorisation?.studentId ?? null,
      },
      certificates: user.certificates.map(({ id, name, image }) => ({ id, name, imgUrl: image && frontUrl + image })),
      groups: company.labels.groups
        .filter(({ id }) => user.groups.includes(id))
        .map(({ title, image }) => ({ name: title, imgUrl: image && frontUrl + image })),
      statistics: countLearning(caller),
      roles: { isLearner: user.role === 'user_company', isAdmin: user.role === 'admin_company' },
      objectives: countGoals(goalsOf(caller).map(toStatus)),
      documents: { nbTotal: user.legalDocuments.length },
      timezones: TIME_ZONES,
      notificationsCount: news.all,
      notificationsInfoCount: news.informations,
      actionshistory: user.actionHistory,
      firstAccess,
      analytics: {
        account: { id: `demo-${company.subdomain}`, subdomain: company.subdomain },
        visitor: { id: `prod-${user.id}` },
      },
      hasTrainingsToBoost: findBoostables(caller).length > 0,
      companyWantsToUsePdfJS: false,
      // Without an answer to the question of cookies this is a list.
      userCookiesPreferences: user.cookiePreferences ?? [],
      appType: company.family,
    };
  });

  scope.get<OfUser>(
    '/customfields/getCustomfieldsForEntity/user/:user',
    async (request): Promise<CustomFieldValueAnswer[]> => {
      const { company, user } = callerOf(request);
      if (request.params.user !== String(user.id)) throw refusal(404, 'Only of the own user');

      const choices = completeRecord(user.profile.fields, frontUrlOf(company, request));
      return company.accountFields.map(({ customfieldId, customfieldLabel }) => ({
        customfieldLabel,
        userChoice: choices[customfieldId] ?? null,
      }));
    },
  );

  scope.get<OfUser>('/customfields/getCustomfieldsForUserAccount/:user', async (request) => {
    const { company, user } = callerOf(request);
    if (request.params.user !== String(user.id)) throw refusal(403, 'Only of the own user');

    const { fields } = user.profile;
    return {
      customfields: company.accountFields.map((field) => ({ ...field, selectedValue: fields[field.customfieldId] })),
    };
  });
};
